/*
 * Fills the part of the hero panel that tells what a leader makes of one skill. show_led_skill
 * first decides what is visible at all, then has the text written and the row of leader portraits
 * dressed. All of it goes straight into the widgets of Game_Control::GC, which must exist.
 */
#include "skills/led_skill.h"

#include "engine/words.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/leader.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "skills/passive_text.h"

static void tell_led_skill(const Unit& hero, int skill_number) {
    const auto skills = read_passives(led_passives_of(hero.Type, hero.Grade, hero.Star));
    const WrittenPassive skill = at(skills, skill_number);
    if (skill.values.empty()) return;  // the last text stays
    const auto value = [&](int place) { return at(skill.values, place); };
    Game_Control::GC->Text_passive_leader_upgrade_info->text =
        localized("PassiveInfo_" + std::to_string(skill.type), value(0), value(1), value(2), value(3), value(4));
}

// Leaders of one to five stars, on the way to his own form. A hero's newest skills come first, and take the most stars.
static void show_leaders_who_improve_it(const Unit& hero, int skill_number) {
    const auto& portraits = Game_Control::GC->Leader_info_skill_hero_preview;
    const int own_form = std::max(form_index(hero.Grade), first_final_form), last = std::ssize(portraits) - 1;
    const std::vector<int> way_back = path_to_form(evolution_trees().at(hero_record(hero.Type).tree), own_form);
    for (int i = 0; i <= last; ++i) {
        // The row fills from its end. With five portraits last is 4: skill 0 shows just portrait
        // 4, and skill 2 shows portraits 2, 3 and 4.
        portraits[i]->node()->show(i >= last - skill_number);
        // The last portrait is his own form. Before it the path is read backwards: with five
        // portraits, portrait 3 takes entry 0 of way_back and portrait 0 takes entry 3.
        const int grade = i == last ? own_form + 3 : at(way_back, last - 1 - i);  // his form with another star
        dress(card_of(*portraits[i]), hero.Type, grade, false);
    }
}

void show_led_skill(const Unit& hero, int skill_number) {
    const Game_Control& menu = *Game_Control::GC;
    // He needs more than three stars and a hero's type, and the player must have a leader, though
    // not necessarily one of this type.
    const bool can_be_led = hero.Star > 3 && is_hero(hero.Type), is_led = can_be_led && !menu.All_Player_Leader.empty();
    at(menu.objects_leader_upgrade, 0)->show(can_be_led);
    at(menu.objects_leader_upgrade, 1)->show(is_led);
    menu.Text_passive_leader_info->text = localized(is_led ? "Text_passive_leader_info" : "Text_passive_Noleader_info");
    // The text and portraits of the hero shown before stay as they were; the switches above have
    // been set by then.
    if (!is_led) return;
    tell_led_skill(hero, skill_number);
    show_leaders_who_improve_it(hero, skill_number);
}
