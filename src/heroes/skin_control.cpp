#include "heroes/skin_control.h"

#include "engine/words.h"
#include "heroes/hero_look.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

void Skin_Control::show_offer(int place) const {
    const int type = Sale_type[place], grade = Sale_grade[place], look = sum(Sale_Number[place], 1);
    dress({.picture = at(Sale_Skin_Image, place), .pictures = ""}, type, grade, false, look);
    dress({.picture = at(icon_sale_skin, place), .pictures = "a_"}, type, grade, false, look);
    const std::string name = localized("name_" + form_name(type, grade));
    at(Text_Skin_Sale_Name, place)->text = name;
    at(Text_info_skin_sale, place)->text =
        localized("skin_bonus_stats_1", name, 5) + "\n" + localized("skin_bonus_stats_2", 2);
}

// Each offer has its bought mark or its purchase button.
void Skin_Control::ShowSkinsSale() {
    Ref<Node> bought[] = {Galka_Skin_1, Galka_Skin_2, Galka_Skin_3};
    Ref<Node> purchase[] = {Button_Purchase_skin_Akcia_1, Button_Purchase_skin_Akcia_2, Button_Purchase_skin_Akcia_3};
    for (int i = 0; i < 3; ++i) {
        if (Sale_type[i]) show_offer(i);
        bought[i]->show(Sale_Sold[i] != 0);
        purchase[i]->show(Sale_Sold[i] == 0);
    }
}

// Offers the selected hero's skins: to wear, to buy, or worn already.
void Skin_Control::ShowButtons() {}

// Shows the selected hero's skins and what they add to the stats.
void Skin_Control::ShowPowerText() {}

// Nothing of the hero panel's effects stays over the skins.
static void end_effects() {
    const Game_Control& menu = *Game_Control::GC;
    const Skin_Control& skins = *Skin_Control::SC;
    Nodes flashes = menu.Particles_Lvl_Up_Hero;
    for (const auto& flash : {skins.Particle_SelectSkin_1, skins.Particle_SelectSkin_2, skins.Particle_SelectSkin_3,
                              skins.Particle_SelectSkin_4})
        flashes.push_back(flash);
    for (auto& flash : flashes) {
        flash->stop_clip();
        flash->hide();
    }
    menu.Effect_StatChange_DarkBack->stop_clip();
    menu.Effect_StatChange_DarkBack->opacity = 0;
}

static bool open_skins(Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    end_effects();
    Skin_Control::SC->ShowPowerText();
    Skin_Control::SC->ShowButtons();
    menu.Button_Back_Skins->show();
    menu.Panel_Info_Hero->play("hero_close_anim");
    return true;
}
static void leave_skins() {
    Game_Control::GC->Button_Back_Skins->hide();
    Game_Control::GC->Panel_Info_Hero->play();
}

// The time until there are other offers runs while they are on screen.
[[maybe_unused]] static const bool prepared = [] {
    panel_preparations()["Panel_Skin_Sale"] = [](Control_Panel&) {
        return Game_Control::GC->SwitchStoreSkins(true), true;
    };
    panel_endings()["Panel_Skin_Sale"] = [] { Game_Control::GC->SwitchStoreSkins(false); };
    panel_preparations()["Panel_Skins"] = open_skins;
    panel_endings()["Panel_Skins"] = leave_skins;
    return true;
}();
