// The held level-up button: each level is paid for and shown at once, and the server hears of them together.
#include "heroes/level_up.h"

#include "engine/numbers.h"
#include "engine/touch.h"
#include "engine/words.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/shown_stats.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/send_data.h"
#include "settings/music.h"

bool LevelUpButton::pressed(const Touch&) {
    Game_Control::GC->Lvl_Up_Unit_Start();
    return true;
}
void LevelUpButton::released(const Touch&) { Game_Control::GC->Lvl_Up_Unit_End(); }
void LevelUpButton::left(const Touch&) { Game_Control::GC->Lvl_Up_Unit_Left(); }

// The tap that ended the waiting is repeated once the sending is over, so whatever it opens comes
// after the levels were sent.
static Task<> send_levels_and_tap(Vec2 place) {
    co_await SendData::SD->UpgradeHeroes();
    fingers.tap(place);
}

bool LevelsWait::tapped(const Touch& touch) {
    // The flag is cleared as it is read, so a second tap can't send the same levels again. The
    // place is passed by value, as the task may outlive the touch.
    if (std::exchange(Game_Control::GC->_unit_lvl_up_end, false)) SendData::SD->start(send_levels_and_tap(touch.place));
    return true;
}

void begin_level_up(Unit& hero) {
    Game_Control& menu = *Game_Control::GC;
    Inventory& bag = *Inventory::Inv;
    // The count belongs to one hero, so for another one it starts anew.
    if (menu.levelled_hero != &hero) menu.HowManyLvlUp = 0;
    menu.levelled_hero = &hero;
    // Bottles are copied from the bag only when no bought levels are waiting. With 100 in the bag
    // and 30 spent on an unsent level, the next press goes on with 70; a new copy would give the
    // 30 back.
    if (menu.HowManyLvlUp == 0) bag.Temp_HeroesBottle = bag.Exp_heroes_bottle;
    hero.CheckHowManyBottleNeed(hero.Level + menu.HowManyLvlUp, menu.HowManyLvlUp > 0);
}

// Pays from Temp_HeroesBottle and raises HowManyLvlUp, while the hero's own level and the bag stay
// as they are. begin_level_up must have run for this hero, since it sets up both numbers.
bool buy_level(Unit& hero) {
    Game_Control& menu = *Game_Control::GC;
    int& bottles = Inventory::Inv->Temp_HeroesBottle;
    const int price = next_level_price();
    // Bought levels count towards the limit: level 18 with 2 bought is full at a MaxLevel of 20.
    if (hero.Level + menu.HowManyLvlUp >= hero.MaxLevel || bottles < price) return false;
    bottles -= price;
    ++menu.HowManyLvlUp;
    hero.CheckHowManyBottleNeed(hero.Level + menu.HowManyLvlUp, true);
    return true;
}

// True while the button is held, and after its release until the sending begins.
bool levels_are_to_be_sent() { return Game_Control::GC->_unit_lvl_up || Game_Control::GC->_unit_lvl_up_end; }

void forget_lost_levels() {
    // As long as levels are to be sent, the count is the only record of how many, so it must not
    // be cleared.
    if (!levels_are_to_be_sent()) Game_Control::GC->HowManyLvlUp = 0;
}

void Game_Control::Lvl_Up_Unit_Start() {
    Unit& hero = *Unit::SelectedUnit;
    Left_Line_Unit_Block->show();
    timer_lvlUpRepeat = 0.5f;
    _unit_lvl_up = true;
    // A new press takes back the sending that was due, so its levels join the earlier ones in one
    // request.
    _unit_lvl_up_end = false;

    begin_level_up(hero);
    // The first level is bought at once, without waiting for the repeat timer.
    CheckCanUpgradeHero();
}

void Game_Control::Lvl_Up_Unit_End() {
    // The hold may be over already, because the last level was reached or the finger left the
    // button before it was lifted. The timer must not start a second time then.
    if (!_unit_lvl_up) return;
    timer_lvlUpSend = 0.9f;
    // The levels aren't sent yet: they wait for the timer, for a tap elsewhere or for another
    // press.
    _unit_lvl_up_end = true;
    _unit_lvl_up = false;
}

// A finger that slides off the button counts as lifted.
void Game_Control::Lvl_Up_Unit_Left() { Lvl_Up_Unit_End(); }

static void show_gains(Node& popup) {
    constexpr float four_lines = 280;
    // If the popup still plays from the level before, it gets the simple effect instead of the
    // full one.
    popup.play(popup.playing() ? "artefact_effect_equip_simple" : "artefact_effect_equip");
    popup.opacity = 0;
    popup.resize({popup.size().x, four_lines});
}

void Game_Control::CheckCanUpgradeHero() {
    Unit& hero = *Unit::SelectedUnit;
    // Whoever goes on pressing would put off for ever what waits to be sent once more.
    if (!buy_level(hero)) return wake_level_up_buttons(false);
    // Shows the level with those bought but not yet sent, and the bottles left after paying for
    // them.
    const int bottles = Inventory::Inv->Temp_HeroesBottle, level = hero.Level + HowManyLvlUp;
    Text_Exp_h_heroesInfo->text = "/ " + IntToText::CheckNumber(bottles, true);
    Text_Info_level_unit->text = formatted("{0}/{1}", level, hero.MaxLevel);
    ShowEffectLvlUpHeroes();

    if (level < hero.MaxLevel) {
        // The buttons stay awake only if the bottles left pay for one more level.
        wake_level_up_buttons(bottles >= next_level_price());
    } else {
        // No more levels can follow, so they are sent right away. The flags are cleared first;
        // otherwise the release of the button or the next tap would send them once more.
        _unit_lvl_up = _unit_lvl_up_end = false;
        timer_lvlUpSend = 0;
        SendData::SD->start(SendData::SD->UpgradeHeroes());
    }
    show_gains(*Effect_StatChange_DarkBack);
}

// Goes round the list: of three places, 2 is followed by 0. An empty list gives 0.
static int next_place(int place, const Nodes& list) { return place + 1 < std::ssize(list) ? place + 1 : 0; }

void Game_Control::ShowEffectLvlUpHeroes() {
    currentAudioLvlUp = next_place(currentAudioLvlUp, SoundLvl_up_heroes_source);
    Music::play_sound(at(SoundLvl_up_heroes_source, currentAudioLvlUp));
    const Ref<Node> burst = at(Particles_Lvl_Up_Hero, current_lvlUp_effect);
    burst->show();
    burst->particles->play();
    burst->play();
    // Bursts take turns, so quick levels don't restart the one that has just begun.
    current_lvlUp_effect = next_place(current_lvlUp_effect, Particles_Lvl_Up_Hero);

    const Unit& hero = *Unit::SelectedUnit;
    // HowManyLvlUp is at least 1 here, as buy_level has just raised it. With 0 the results would
    // go into the hero's own stats and the preview read below would be out of date.
    HeroStatCalculator::Calculate_Max_Stats(hero.Star, false, false, HowManyLvlUp, true, hero.Level);
    const ShownStats now = with_artefacts(
        hero, {Unit::Temp_Upgrade_HP, Unit::Temp_Upgrade_Damage, Unit::Temp_Upgrade_Defense, Unit::Temp_Upgrade_Speed});
    Text_StatChange_Effect->text.clear();
    for (const ShownStat& stat : shown_stat_rows) {
        // The loop must run before show_stats, while last_shown still holds the old numbers: 500
        // shown before and 520 now tell a gain of 20.
        this->*stat.before_level_up = this->*stat.last_shown;
        Text_StatChange_Effect->text += localized(std::string("art_change_stat_info_") + stat.name + "_plus",
                                                  IntToText::CheckNumber(now.*stat.value - this->*stat.last_shown));
    }
    show_stats(now);
    Text_Info_Unit_Power->text = IntToText::CheckNumber(power_of(now));
}
