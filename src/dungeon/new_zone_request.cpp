// A lamp on a beaten cell shows the cells around it, and sometimes a part of a gem.
#include "collection/collection.h"
#include "dungeon/dungeon_control.h"
#include "engine/words.h"
#include "heroes/hero_stat_calculator.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "settings/music.h"
#include "start/bundle_holder.h"
#include "story/story.h"

OPERATIONS(SendData, M_NewZoneDungeon)

namespace {

constexpr int parts_of_a_gem = Collection::parts_of_gem;

// Depths count from 1 and gems from 0: with n parts to a gem, depths 1 to n belong to gem 0 and
// depth n + 1 begins gem 1.
int gem_at(int depth) { return (depth - 1) / parts_of_a_gem; }

// Parts strengthen all heroes, so their power is counted anew.
void collect_gem_part(int depth) {
    constexpr int last_stat = 4;
    Collection& book = *Collection::CO;
    // Entry 0 of the list stands for no depth, and a depth beyond the list has no part; both leave
    // the book as it is.
    if (depth < 1 || depth >= std::ssize(book.collect_gem_height)) return;
    book.collect_gem_height[depth] = true;
    book.count_gems();

    // The parts of one gem lie side by side. The 1 skips the unused entry 0, so the range starts
    // at the gem's shallowest depth.
    const auto first = book.collect_gem_height.begin() + 1 + gem_at(depth) * parts_of_a_gem;
    const auto missing = std::count(first, first + parts_of_a_gem, false);
    // Stats are numbered from 1, a fixed count of gems to each; the gems beyond that all fall to
    // the last stat.
    const std::string stat = std::to_string(std::min(gem_at(depth) / Collection::gems_of_stat + 1, last_stat));
    DungeonControl::DC->Text_Gem_Congratulation_Bonus->text =
        missing ? localized("Collection_gem_info_needMore_" + stat, missing) : localized("Collection_gem_info_" + stat);

    // The heroes come first, because the formation's power is counted after their new stats.
    for (auto& hero : Game_Control::GC->All_Player_Units) HeroStatCalculator::calculate_own(hero);
    Game_Control::GC->PowerFormation();
}

void open_zone(const std::string& answer) {
    constexpr double too_short = 10;  // seconds: there is no income to take yet
    DungeonControl& dungeon = *DungeonControl::DC;
    if (dungeon.time_dungeon_afk < too_short)
        for (auto& sign : {dungeon.ButtonGetAuto, dungeon.icon_getdung}) sign->material = Game_Control::GC->Grayscale;
    if (const Ref<Control_Panel> closing = dungeon.Button_Close_Dungeon_Afk_info) closing->close();
    // From now on a tap on this cell only selects it. The mark is set before the zone is opened
    // and the reward is calculated.
    dungeon.Array_afkSetup[DungeonControl::Selected_Dungeon_Slot_X_Array][DungeonControl::Selected_Dungeon_Slot_Y] =
        true;
    dungeon.NewZoneOpen(answer);
    dungeon.StartCalculationReward();
    if (dungeon.earns()) {
        dungeon._showTimerAfk = true;
        // While the gem's panel is open this one stays hidden; CloseRewardGemAnim shows it later.
        dungeon.Panel_Auto_Info->show(!dungeon.Panel_rewardDungeonGem->active());
    }
    // The lamp is taken off before the lamps are drawn again, so that the new count shows.
    --dungeon.Dungeon_Try;
    dungeon.show_lamps();
    Story::end_dungeon_visit();
}

// With the seconds gathered for the next lamp.
void refuse(const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    // If the second field is a time, only the first is passed on as the error; otherwise the whole
    // answer is.
    const bool timed = take_fields(fields, {{1, DungeonControl::DC->TimeRestore}});
    ErrorList::CheckError(timed ? std::string(fields[0]) : answer);
}

Form ask_for_zone() {
    return session_form("m_NewZoneDungeon_0437")
        .add("width", DungeonControl::Selected_Dungeon_Slot_X)
        .add("height", DungeonControl::Selected_Dungeon_Slot_Y);
}

Task<> take_zone(std::string answer) {
    DungeonControl& dungeon = *DungeonControl::DC;
    const Fields income = split(before_last(answer, mark::barred_circle).value_or(""), mark::dash);
    take_fields(income, {{0, dungeon.time_dungeon_afk}, {1, dungeon.time_dungeon_afk_max}});
    // A third field other than "0" tells of a gem's part. Its panel must be shown before
    // open_zone, which asks whether it is active.
    if (income.size() > 2 && income[2] != "0") {
        collect_gem_part(DungeonControl::Selected_Dungeon_Slot_Y);
        co_await SendData::SD->SaveArenaDefenders();
        dungeon.Panel_Auto_Info->hide();
        // Hidden so long as the gem is shown; closing its panel brings the button back.
        dungeon.Button_Back_Underground->hide();
        dungeon.VisualGetRewardGem();
    }
    open_zone(answer);
}

}  // namespace

void SendData::M_NewZoneDungeon() {
    if (!Control_Panel::ignores_presses()) start(NewZoneDungeon());
}

Task<> SendData::NewZoneDungeon() {
    const Blocked blocked;
    const Pressed pressed(DungeonControl::DC->Button_AfkEnable);
    const Reply reply = co_await ask(ServerUrls::StatSetUrl, ask_for_zone());
    // The zone is opened only on a good reply. A refusal and a reply that neither arrived nor was
    // lost are reported separately below.
    if (reply) co_await take_zone(reply.text);
    if (reply.is_error()) refuse(reply.text);
    if (!reply.arrived && !reply.lost) ErrorList::CheckError("Error: no_answer");
    co_await seconds(0.2);
}

void DungeonControl::VisualGetRewardGem() {
    // Pictures are numbered from 1, gems from 0.
    icon_rewardGem->picture = bundle_picture("gem_big_" + std::to_string(gem_at(Selected_Dungeon_Slot_Y) + 1));
    icon_rewardGem->material = Game_Control::GC->Grayscale;
    Panel_rewardDungeonGem->show();
    Music::play_sound(Sound_NewGem);
    Panel_rewardDungeonGem->play();
}

void DungeonControl::CloseRewardGemAnim() {
    Panel_Auto_Info->show();
    Button_Back_Underground->show();
}
ENGINE_AT_START(panel_endings()["Panel_rewardDungeonGem"] = [] { DungeonControl::DC->CloseRewardGemAnim(); };)
