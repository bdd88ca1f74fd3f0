/*
 * Turns the server's records into hero cards and keeps what is shown of them up to date. A new
 * hero is filled from his record first, then dressed and given what his type has, and only then
 * entered in his type's list and the roster. The other functions work on heroes already there, and
 * reach their places in formations through the same table of formations.
 */
#include "heroes/roster.h"

#include "engine/platform.h"
#include "formations/formations.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/hero_stat_calculator.h"
#include "heroes/mastery_control.h"
#include "heroes/skin_control.h"
#include "menu/game_control.h"
#include "skills/passive_text.h"

// What all heroes of his type have.
static void take_type(Unit& hero) {
    const HeroRecord& record = hero_record(hero.Type);
    hero.Class = record.hero_class.name;
    hero.Class_int = record.hero_class.number;
    hero.Full_link = record.forms;
    // The passives hang on grade and stars, so both must be set before this is called.
    if (auto type = at(Game_Control::GC->AllUnits_Evol, hero.Type))
        take_passives(hero, at(type->Passive, passive_entry(hero.Grade, hero.Star)));
}

Ref<Unit> add_to_roster(const RosterHero& record) {
    Game_Control& menu = *Game_Control::GC;
    const Ref<Node> card = copy(menu.Unit_Prefab, menu.Content_Army);
    Unit& hero = *Ref<Unit>(card->get<Unit>());
    hero.Unit_ID = record.id;
    // The lock comes from the settings and not from the record; a hero without an entry is
    // unlocked.
    hero.isBlock = platform.settings.get(lock_key(hero), false);
    hero.Type = record.type;
    hero.Grade = record.grade;
    hero.Star = star_count(record.grade);
    hero.MaxLevel = level_cap(record.grade);
    // A level of 0 becomes 1, and 45 under a cap of 40 becomes 40. The cap depends on the grade
    // and must be at least 1, or the clamp is undefined.
    hero.Level = std::clamp(record.level, 1, hero.MaxLevel);
    hero.Text_Level->text = std::to_string(hero.Level);
    hero.Exp = std::max(record.exp, 0);
    hero.isGold = record.gold;
    hero.Skin = record.skin;
    hero.HP_Basic = record.hp;
    hero.Damage_Basic = record.damage;
    hero.Defense_Basic = record.defense;
    hero.Speed_Basic = record.speed;
    hero.Accuracy = record.accuracy;
    dress(card_of(hero), record.type, record.grade, record.gold, record.skin);
    take_type(hero);

    if (record.grade >= first_final_form) Skin_Control::SC->Button_Skin_Sale->show();
    if (auto mastery = mastery_of(hero)) mastery->Units.push_back(&hero);
    menu.All_Player_Units.push_back(&hero);
    Unit::SelectedUnit = &hero;
    return &hero;
}

void renew_stats(const std::vector<Ref<Unit>>& heroes) {
    for (auto& hero : heroes) HeroStatCalculator::calculate_own(hero);
    // The formations are counted after the heroes' own values are renewed. The panel follows last,
    // and only if the selected hero is among those changed.
    Game_Control::GC->PowerFormation();
    if (std::ranges::find(heroes, Unit::SelectedUnit) != heroes.end()) Unit::SelectedUnit->StatCheckMax(false);
}

void show_new_look(const Unit& hero) {
    // One look for card and slots alike, read from the hero, so his new form or skin must be
    // stored before the call.
    const auto wear = [&](const HeroCard& card) { dress(card, hero.Type, hero.Grade, hero.isGold, hero.Skin); };
    wear(card_of(hero));
    for (const Formation& formation : formations)
        if (const Ref<Slot> place = hero.*formation.slot_of_hero) wear(card_of(*place));
}

void show_roster_size() {
    Game_Control& menu = *Game_Control::GC;
    menu.Text_Have_Unit->text =
        std::to_string(menu.All_Player_Units.size()) + "/" + std::to_string(Game_Control::Max_Unit);
}
