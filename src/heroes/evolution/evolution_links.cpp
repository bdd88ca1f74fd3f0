/*
 * Opens the window that tells what a hero or a leader would be in the tapped form of his tree. The
 * place in the tree gives grade and stars, while the type comes from whichever panel is open.
 * Name, picture and colour are shown for both, then the ways part: a leader gets the text of his
 * skill, a hero the fusion and his passives.
 */
#include "heroes/evolution/evolution_links.h"

#include "engine/words.h"
#include "heroes/hero_look.h"
#include "heroes/hero_records.h"
#include "heroes/leader.h"
#include "heroes/leader_skill.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "start/bundle_holder.h"

OPERATIONS(EvolutionLinks, OpenFusionPanel)

static void show_skill_of_leader(const EvolutionLinks& form, int type, const Game_Control& menu) {
    // The skill is told for the grade and stars of the tapped form, not for those that the leader
    // has now.
    const ToldSkill skill = tell_skill(at(menu.AllUnits_Evol, type), type, form.Grade, form.Star);
    menu.Text_level_skill_leader->text = skill.text;
    menu.Text_level_skill_leader->colour = skill.ready ? menu.selectUnit_color_normal : menu.color_soon_text;
    menu.ramka_skill_leader_evolution->show(skill.ready);
    menu.ramka_skill_leader_evolution->picture = skill.picture;
    menu.Text_passive_leader_name_evolution->text = skill.name;
    menu.Panel_Fuse_Info->play();
}

// Shows what the hero or leader whose panel is open would be in this form.
void EvolutionLinks::OpenFusionPanel() {
    Game_Control& menu = *Game_Control::GC;
    // If the hero's panel isn't shown, the type is taken from the selected leader, so one of the
    // two must be selected before a place is tapped.
    const bool of_hero = menu.Panel_Info_Hero->shown();
    const int type = of_hero ? Unit::SelectedUnit->Type : Leader::SelectedLeaderType;
    const std::string form = form_name(type, Grade);
    SelectedSlotEvolution = this;
    menu.Full_Image_Unit_Fuse->picture = bundle_picture(form);
    menu.Text_Name_Unit_Evol->text = localized("name_" + form);
    menu.grade_back_evol_name->colour = menu.grade_back_colour(Star);
    menu.info_right_fusion_hero->show(of_hero);
    menu.info_right_fusion_leader->show(!of_hero);
    menu.Show_window_evolution_info();
    for (auto& tab : {menu.Button_Show_evol_info, menu.Button_Show_evol}) tab->show(of_hero);
    if (!of_hero) return show_skill_of_leader(*this, type, menu);
    // Only heroes get here, as fusion has no meaning for a leader. A form out of reach can be
    // looked at, but its tab is dimmed and takes no touches.
    const bool within_reach = prepare_fusion(*this);
    menu.Button_Show_evol->takes_touches = within_reach;
    menu.Button_Show_evol->opacity = within_reach ? 1 : 0.4f;
    LoadData::LD->GetPassive(passives_of(type, Grade, Star), true);
}
