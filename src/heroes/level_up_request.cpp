// Tells the server of the levels that were bought on the hero panel, and gives them to the hero when it agrees.
#include "engine/numbers.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/level_up.h"
#include "heroes/shown_stats.h"
#include "items/collection.h"
#include "items/inventory.h"
#include "load/load_data.h"
#include "load/send_data.h"
#include "load/take_fields.h"
#include "meta/story.h"
#include "net/server_urls.h"
#include "state/card_lists.h"
#include "state/game_control.h"
#include "state/int_to_text.h"
#include "ui/control_panel.h"

namespace {

// However the request ends, another hero can be chosen again.
struct HeroesLocked {
    ~HeroesLocked() {
        if (Game_Control::GC) Game_Control::GC->Left_Line_Unit_Block->hide();
    }
};

Task<Reply> send_levels(Ref<Unit> hero) {
    return post(
        ServerUrls::StatSetUrl,
        session_form("m_UpgradeHero").add("Unit_ID", hero->Unit_ID).add("LvlUp", Game_Control::GC->HowManyLvlUp));
}

// The stats of the level that he really has, and on the panel in place of what was promised.
void show_real_level(Ref<Unit> hero) {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<Unit> selected = std::exchange(Unit::SelectedUnit, hero);
    HeroStatCalculator::Calculate_Max_Stats(hero->Star, false, false, 0, true, hero->Level);
    Unit::SelectedUnit = selected;
    if (hero != selected) return;
    show_stats(shown_stats(*hero));
    menu.Text_Info_Unit_Power->text = IntToText::CheckNumber(hero->power);
    menu.Text_Exp_h_heroesInfo->text = "/ " + IntToText::CheckNumber(Inventory::Inv->Exp_heroes_bottle, true);
    show_level(*hero);
}

void sort_roster(Game_Control& menu) {
    sort_cards(menu.All_Player_Units,
               [](const Unit& hero) { return std::tuple(hero.Star, hero.Level, hero.Type, hero.Grade); });
    menu.List_Units_ForFastSwitch = shown_cards(menu.All_Player_Units);
    put_cards_first(menu.List_Units_ForFastSwitch);
}

// False: the answer can't be read.
bool take_levels(Ref<Unit> hero, const std::string& answer) {
    Game_Control& menu = *Game_Control::GC;
    int bottles = 0, level = 0, exp = 0;
    if (!take_fields(split(answer, mark::dash), {{0, bottles}, {1, level}, {2, exp}})) return false;

    LoadData::LD->GetInventory("Exp_h—" + std::to_string(bottles), false);
    hero->Level = std::min(level, hero->MaxLevel);
    hero->Text_Level->text = std::to_string(hero->Level);
    hero->Exp = exp;
    show_real_level(hero);
    sort_roster(menu);
    menu.PowerFormation();
    Collection::CO->CheckRedButtonUnits();
    SendData::SD->afterUpgradeUnitSaveArena = true;

    constexpr int levels_quest = 5;
    menu.QuestCheckDaily(levels_quest, menu.HowManyLvlUp);
    menu.QuestCheckWeekly(levels_quest, menu.HowManyLvlUp);
    menu.QuestCheckAchievementSort();
    Story::move_on({{12, 13}});
    if (hero->Level == hero->MaxLevel) Story::move_on({{34, 35}});
    return true;
}

}  // namespace

Task<> SendData::UpgradeHeroes() {
    Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    HeroesLocked locked;
    const Ref<Unit> hero = menu.levelled_hero;
    const Reply reply = co_await send_levels(hero);
    if (!reply.arrived) co_return;
    if (!reply || !take_levels(hero, reply.text)) show_real_level(hero);
    menu.HowManyLvlUp = 0;
}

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

Task<> SendData::FastUpgradeHeroRequest() {
    Game_Control& menu = *Game_Control::GC;
    Blocked blocked;
    HeroesLocked locked;
    const Ref<Unit> hero = menu.levelled_hero;
    const Reply reply = co_await send_levels(hero);
    if (!reply) co_return;
    menu.ShowEffectLvlUpHeroes();
    take_levels(hero, reply.text);
    menu.HowManyLvlUp = 0;
}

OPERATIONS(SendData, StartFastLvlUp)
