// What a tap on a hero's card does: it opens his panel, or gives him to the formation or fusion that is being set up.
#include "engine/words.h"
#include "formations/formations.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_look.h"
#include "heroes/level_up.h"
#include "heroes/mastery_control.h"
#include "heroes/shown_stats.h"
#include "items/hero_equipment.h"
#include "menu/control_panel.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/send_data.h"
#include "start/bundle_holder.h"

OPERATIONS(Control_Panel, Back_From_Info_Unit)

namespace {

// Only the picture is handed to dress, with the empty prefix for full size. The panel's class
// icons, stars and gold circle are nodes of their own, which show_rank fills.
void show_portrait(const Unit& hero, const Game_Control& menu) {
    dress({.picture = menu.Full_Image_Unit, .pictures = ""}, hero.Type, hero.Grade, hero.isGold, hero.Skin);
    menu.Text_Name_Unit->text = localized("name_" + form_name(hero.Type, hero.Grade));

    const auto type = at(menu.AllUnits_Evol, hero.Type);
    // The type may have no entry, so that is tested before skin_ready is read.
    const bool has_skins = hero.Star >= 4 && type && type->skin_ready;
    for (const auto& button : {menu.Button_Skins, menu.Button_Skins_2, menu.Button_Skins_3}) button->show(has_skins);
}

void show_rank(const Unit& hero, const Game_Control& menu) {
    menu.Icon_Class_Unit_Info->picture = menu.Icon_Class_Fusion_Info->picture =
        menu.Class_Units_Image[hero.Class_int - 1];
    // The colours behind the name stop at the fifth: a hero of 8 stars has that of 5. Without
    // stars the former colour stays.
    if (hero.Star > 0) menu.grade_back_text_name->colour = menu.grade_colour(std::min(hero.Star, 5));
    show_stars(menu.Star_Unit_Info, hero.Star, menu.Star_unit[hero.Star - 6]);
    menu.GoldCircle->show(hero.isGold);
    for (const auto& stat :
         {menu.Text_Info_Unit_HP, menu.Text_Info_Unit_Damage, menu.Text_Info_Unit_Defense, menu.Text_Info_Unit_Speed})
        stat->colour = hero.isGold ? menu.color_gold_stats : menu.color_have_art_bonus_upgrade;
}

void show_passives(const Unit& hero, const Game_Control& menu) {
    // Icons keep the places of their passives, and gaps aren't closed: with the types 7, 0, 3 the
    // first and third icons are shown.
    for (std::size_t i = 0; i < hero.Pas_type.size(); ++i) {
        const Ref<Node> icon = at(menu.ramka_skill, std::int64_t(i));
        icon->show(hero.Pas_type[i] != 0);
        icon->picture = bundle_picture("passive_" + std::to_string(hero.Pas_type[i]));
    }
}

// Tells how many forms there are at the hero's stars, between which he may change.
void show_evolution_switch(const Unit& hero, const Game_Control& menu) {
    // An empty link means that the type has no such form. At 3 stars, form 4 alone gives icon 1,
    // forms 4 and 5 together give icon 2, and without form 4 no icon is shown.
    const auto has_form = [&](int form) { return !hero.Full_link[form].empty(); };
    // Equal to no index, so the loop at the end hides every icon.
    constexpr int none = -1;
    int icon = none;
    if (hero.Star == 2 && has_form(2)) icon = 0;
    if (hero.Star == 3 && has_form(4)) icon = has_form(5) ? 2 : 1;
    if (hero.Star == 4) icon = has_form(8) ? 4 : 3;
    if (hero.Star >= 5) icon = 5;
    for (int i = 0; i < std::ssize(menu.icon_switch_evol); ++i) menu.icon_switch_evol[i]->show(i == icon);
}

// False: he can't be given away, and the player has been told why.
bool tap_in_fusion(Unit& hero) {
    // The mark on the card decides whether he is refused; isBlock only chooses between the message
    // for a locked hero and the other one.
    if (hero.Block_double->shown()) {
        ErrorList::CheckError(hero.isBlock ? "Error: 10002" : "Error: 040");
        return false;
    }
    // A second tap takes back the first: a hero who is in a slot leaves it.
    if (hero.SelectedFusionSlot) {
        hero.RemoveUnitFromEvolutionSlot();
    } else {
        hero.AddUnitInEvolutionSlot();
    }
    return true;
}

}  // namespace

void show_hero_panel(Unit& hero) {
    Game_Control& menu = *Game_Control::GC;
    end_stat_changes();
    // Set before the parts of the panel are filled, since the evolution tab and the lock read
    // SelectedUnit instead of being given a hero.
    Unit::SelectedUnit = &hero;
    Unit::SelectedUnitStars = hero.Star;
    Unit::SelectedUnitClass = hero.Class;
    Unit::SelectedUnitType = hero.Type;
    // Whoever compares the equipment of his heroes stays with it.
    if (!menu.Panel_Artefact_left->shown() && !menu.Panel_Artefact_powerful_left->shown()) menu.SwitchInfoHeroes(1);
    menu.Panel_Info_Hero->show();
    menu.Panel_Info_Hero->position = {};
    // The roster's canvas is off for as long as the panel is open; Back_From_Info_Unit turns it on
    // again.
    LoadData::LD->Canvas_Army->canvas_on = false;

    show_portrait(hero, menu);
    show_rank(hero, menu);
    hero.MaxLevel = level_cap(hero.Grade);
    forget_lost_levels();
    show_level(hero);
    hero.ShowArtefact();
    hero.ShowArtefactSpecial();
    hero.StatCheckMax(false);
    mark_better_artefacts(hero);
    show_passives(hero, menu);
    show_mastery(hero);
    show_evolution_switch(hero, menu);
}

// The mode in which the list was opened decides what a tap means. "Heroes" shows the panel,
// "Fusion" puts him in a slot or takes him out, and tap_in_formation is called in every mode
// unless the fusion has refused him.
void Unit::OpenPanelUnit() {
    if (Control_Panel::ignores_presses()) return;
    Game_Control& menu = *Game_Control::GC;
    for (auto& burst : menu.Particles_Lvl_Up_Hero) burst->hide();
    const std::string& mode = Game_Control::selected_position_setup_army;
    if (mode == "Heroes") show_hero_panel(*this);
    // A refused hero ends the tap here, before the formation, the lock and the click sound.
    if (mode == "Fusion" && !tap_in_fusion(*this)) return;
    tap_in_formation(*this);
    // Works on Unit::SelectedUnit, not on the tapped hero, and does nothing while none is
    // selected.
    menu.ShowBlockUnit();
    menu.Sound_Click->sound->play();
}

void Control_Panel::Back_From_Info_Unit() {
    const Game_Control& menu = *Game_Control::GC;
    menu.Panel_Info_Hero->hide();
    // Hidden separately, because the leader panel uses this same evolution panel for its own tab.
    menu.Panel_evolution_left->hide();
    LoadData::LD->Canvas_Army->canvas_on = true;
    // If afterUpgradeUnitSaveArena is set, the arena's defenders are saved as the panel closes.
    if (SendData::SD->afterUpgradeUnitSaveArena) SendData::SD->M_SaveArenaDefenders();
}
