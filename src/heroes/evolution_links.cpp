/*
 * Previews the selected hero in the form of one place in the tree. The place gives the grade and
 * stars, the hero his type and form names.
 */
#include "heroes/evolution_links.h"

#include "engine/words.h"
#include "heroes/hero_records.h"
#include "heroes/unit.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "start/bundle_holder.h"

OPERATIONS(EvolutionLinks, OpenFusionPanel)

// Shows what the selected hero would be in this form.
void EvolutionLinks::OpenFusionPanel() {
    const Game_Control& menu = *Game_Control::GC;
    const Unit& hero = *Unit::SelectedUnit;
    // The place for red stars has a grade of 9 to 11, which folds back to forms 6 to 8.
    const std::string form = at(hero.Full_link, form_index(Grade));
    SelectedSlotEvolution = this;
    menu.Full_Image_Unit_Fuse->picture = bundle_picture(form);
    menu.Text_Name_Unit_Evol->text = localized("name_" + form);
    menu.grade_back_evol_name->colour = menu.grade_back_colour(Star);
    LoadData::LD->GetPassive(passives_of(hero.Type, Grade, Star), true);
}
