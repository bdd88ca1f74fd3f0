// The sun of a hero type: each try to raise it takes a sun out of the bag, and the best level that it ever had opens
// the places of mastery.
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "heroes/mastery_control.h"
#include "heroes/unit.h"
#include "items/item_list.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "settings/music.h"

namespace {

// Bounds what an answer may claim, and ends the offer of another try in SunOpenWindow.
constexpr int highest_sun = 10;

// The pictures are indexed by level from 0. A level outside the list hides them all.
void show_stage(const Nodes& stages, int level) {
    for (int i = 0; i < std::ssize(stages); ++i) stages[i]->show(i == level);
}

ENGINE_AT_START({
    panel_preparations()["Panel_Sun"] = [](Control_Panel&) { return Mastery_Control::MC->SunOpenWindow(), true; };
})

struct SunLevels {
    int now = 0, best = 0;
};

// The answer holds the current level, then the best one. An unreadable answer gives nothing, and
// so does an impossible pair, such as a current level of 6 with a best of 5.
std::optional<SunLevels> read_sun(const std::string& answer) {
    SunLevels sun;
    if (!take_fields(split(answer, mark::dash), {{0, sun.now}, {1, sun.best}})) return {};
    const bool possible = sun.now >= 0 && sun.now <= sun.best && sun.best <= highest_sun;
    return possible ? std::optional(sun) : std::nullopt;
}

void tell_outcome(const Mastery_Control& window, bool success) {
    if (success) {
        Game_Control::GC->play_sound(MenuSound::gained);
        window.Sun_Upgrade_success->play();
    } else {
        Music::play_sound(window.sound_fail_sun_upgrade);
        window.Sun_Upgrade_fail->play();
    }
}

}  // namespace

// Places count from 1 and the table from 0, so place 1 reads entry 0.
int Slot_Mastery::sun_need() const { return at(experience().mastery_sun, number - 1); }

void Mastery_Control::SunOpenWindow() {
    const Mastery_Unit& type = *mastery_of(*Unit::SelectedUnit);
    const int best = type.Sun_Level_Max, now = type.Sun_Level_Current;
    // One sun is the price of a try. The best level decides, not the current one: once 10 has been
    // reached, no price is passed, even if the sun has dropped since.
    NextStep{Text_Need_Upgrade_Sun, Text_Have_Sun_root, Button_Upgrade_Sun}.show(
        best < highest_sun ? std::optional(1) : std::nullopt, Inventory::Inv->Sun);
    Text_best_progress->text = localized("SunBestResult", best);
    Text_current_progress->text = localized("SunCurrentResult", now);
    // The chance depends on the current level, so it changes after a drop, while the best level
    // stays.
    Text_Sun_Chance->text = localized("upgradeArtChance", at(experience().sun_chance, now));
    show_stage(Sun_Stage_best, best);
    show_stage(Sun_Stage_current, now);
}

// On the hero panel: its picture, and a lock on each place that it hasn't opened.
void Mastery_Control::CheckSun() {
    const int best = mastery_of(*Unit::SelectedUnit)->Sun_Level_Max;
    for (auto& place : All_Slots_Mastery) {
        Picture& icon = place->Mastery_bonus_icon->picture;
        // Only a lock is replaced by the empty picture. A place that is open already keeps its
        // icon, or each check would wipe the bonus shown there.
        if (best < place->sun_need()) {
            icon = lock_black_spite;
        } else if (icon == lock_black_spite) {
            icon = Game_Control::GC->Sprite_Empty;
        }
    }
    Text_SunLevel_root->text = localized("Lvl_unit", best);
    show_stage(Sun_Stage_root, best);
}

Task<> Mastery_Control::UpgradeSunRequest() {
    // Held across the wait, so that the answer goes to the type it was asked for even if another
    // hero is selected meanwhile.
    const Ref<Mastery_Unit> type = mastery_of(*Unit::SelectedUnit);
    Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatSetUrl, session_form("m_Upgrade_Sun").add("TypeUnit", Unit::SelectedUnit->Type));
    const auto sun = reply ? read_sun(reply.text) : std::nullopt;
    // After a failed request or an unusable answer the levels, the suns and the window stay as
    // they were.
    if (!sun) co_return;
    // Must run before the new level is stored, because it compares with the old one: from 4 to 5
    // is a success, from 4 to 3 a failure.
    tell_outcome(*this, sun->now >= type->Sun_Level_Current);
    type->Sun_Level_Current = sun->now;
    type->Sun_Level_Max = sun->best;
    // A failed try costs a sun as well.
    set_owned("Sun", std::max(0, Inventory::Inv->Sun - 1));
    SunOpenWindow();
    CheckSun();
}
