// Tells the server of the levels that were bought on the hero panel, and gives them to the hero when it agrees.
#include "collection/collection.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/level_up.h"
#include "heroes/shown_stats.h"
#include "items/item_list.h"
#include "menu/card_lists.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "quests/quest_numbers.h"
#include "story/story.h"

namespace {

// However the request ends, another hero can be chosen again.
struct HeroesLocked {
    ~HeroesLocked() {
        if (Game_Control::GC) Game_Control::GC->Left_Line_Unit_Block->hide();
    }
};

// The stats of the level that he really has, and on the panel in place of what was promised.
void show_real_level(Ref<Unit> hero) {
    const Game_Control& menu = *Game_Control::GC;
    HeroStatCalculator::calculate_own(hero);
    if (hero != Unit::SelectedUnit) return;
    show_stats(shown_stats(*hero));
    menu.Text_Info_Unit_Power->text = IntToText::CheckNumber(hero->power);
    show_level(*hero);
}

void sort_roster(Game_Control& menu) {
    sort_cards(menu.All_Player_Units,
               [](const Unit& hero) { return std::tuple(hero.Star, hero.Level, hero.Type, hero.Grade); });
    menu.List_Units_ForFastSwitch = shown_cards(menu.All_Player_Units);
    put_cards_first(menu.List_Units_ForFastSwitch);
}

}  // namespace

void set_level(Ref<Unit> hero, int level, int exp) {
    Game_Control& menu = *Game_Control::GC;
    hero->Level = std::clamp(level, 1, hero->MaxLevel);
    hero->Text_Level->text = std::to_string(hero->Level);
    hero->Exp = std::max(exp, 0);
    show_real_level(hero);
    sort_roster(menu);
    menu.PowerFormation();
    Collection::CO->CheckRedButtonUnits();
    SendData::SD->afterUpgradeUnitSaveArena = true;
}

namespace {

struct Levelled {
    int bottles = 0, level = 0, exp = 0;
};

std::optional<Levelled> read_levels(const std::string& answer) {
    Levelled now;
    if (!take_fields(split(answer, mark::dash), {{0, now.bottles}, {1, now.level}, {2, now.exp}})) return {};
    return now;
}

void take_levels(Ref<Unit> hero, const Levelled& now) {
    Game_Control& menu = *Game_Control::GC;
    set_owned("Exp_h", now.bottles);
    set_level(hero, now.level, now.exp);

    menu.QuestCheckDaily(quest::hero_levels, menu.HowManyLvlUp);
    menu.QuestCheckWeekly(quest::hero_levels, menu.HowManyLvlUp);
    menu.QuestCheckAchievementSort();
    Story::move_on({{12, 13}});
    if (hero->Level == hero->MaxLevel) Story::move_on({{34, 35}});
}

Task<> send_levels(bool all_at_once) {
    Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    HeroesLocked locked;
    const Ref<Unit> hero = menu.levelled_hero;
    const Form form = session_form("m_UpgradeHero", {{"Unit_ID", hero->Unit_ID}, {"LvlUp", menu.HowManyLvlUp}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // Levels that got lost on their way stay bought, and another press sends them again.
    if (!reply.arrived) co_return wake_level_up_buttons(true);

    const auto now = read_levels(reply.text);
    if (now && all_at_once) menu.ShowEffectLvlUpHeroes();  // the held button has shown each level
    if (now) {
        take_levels(hero, *now);
    } else {
        show_real_level(hero);
    }
    menu.HowManyLvlUp = 0;
}

}  // namespace

Task<> SendData::UpgradeHeroes() { return send_levels(false); }
Task<> SendData::FastUpgradeHeroRequest() { return send_levels(true); }

// All levels that the bottles pay for.
void SendData::StartFastLvlUp() {
    if (Control_Panel::ignores_presses()) return;
    Game_Control& menu = *Game_Control::GC;
    Unit& hero = *Unit::SelectedUnit;
    menu._unit_lvl_up = menu._unit_lvl_up_end = false;
    menu.HowManyLvlUp = 0;
    begin_level_up(hero);
    while (buy_level(hero)) {}
    if (menu.HowManyLvlUp > 0) start(FastUpgradeHeroRequest());
}

OPERATIONS(SendData, StartFastLvlUp)
