/*
 * Shows the looks a hero can wear and the skins on sale, and puts a chosen look on. Opening the
 * window fills the pictures, texts and bonus first and then the buttons, both for the selected
 * hero. A choice goes to the server, and only a good reply changes the hero, his card and his
 * slots in formations. Looks count from 0 for his own, while ownership counts from 0 for the skin
 * that victories earn, so look 1 is owned skin 0; offers number the bought skins 1 and 2.
 */
#include "heroes/skin_control.h"

#include "engine/words.h"
#include "heroes/evolution/form_skins.h"
#include "heroes/hero_look.h"
#include "heroes/roster.h"
#include "heroes/shown_stats.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "settings/composed_texts.h"
#include "settings/music.h"
#include "shop/iap_control.h"

OPERATIONS(Skin_Control, M_SelectSkin, ShowInfoSkin)

namespace {

struct LookCard {
    Ref<Node> picture, worn, choose;
    Ref<Node> flash, picture_in_flash, sparks;  // when it is put on
};

// Gathers the scene's separate nodes by look, so that index 0 to 3 means the same look everywhere.
// The flashes and sparks are named from 1, so look 0 has SelectUnitAnim_1.
std::array<LookCard, 4> looks_in(const Skin_Control& w) {
    return {{{w.Skin_Scroll_0, w.Text_Selected_0, w.Button_Select_Skin_0, w.SelectUnitAnim_1, w.Skin_Anim_0,
              w.Particle_SelectSkin_1},
             {w.Skin_Scroll_1, w.Text_Selected_1, w.Button_Select_Skin_1, w.SelectUnitAnim_2, w.Skin_Anim_1,
              w.Particle_SelectSkin_2},
             {w.Skin_Scroll_2, w.Text_Selected_2, w.Button_Select_Skin_2, w.SelectUnitAnim_3, w.Skin_Anim_2,
              w.Particle_SelectSkin_3},
             {w.Skin_Scroll_3, w.Text_Selected_3, w.Button_Select_Skin_3, w.SelectUnitAnim_4, w.Skin_Anim_3,
              w.Particle_SelectSkin_4}}};
}

void show_looks(const Skin_Control& window, const Unit& hero) {
    const Ref<Node> avatars[] = {{}, window.skin_info_image_1, window.skin_info_image_2, window.skin_info_image_3};
    const auto looks = looks_in(window);
    for (int i = 0; i < std::ssize(looks); ++i) {
        // The same picture goes on the card and into its flash, so that the two match when the
        // look is put on.
        looks[i].picture->picture = looks[i].picture_in_flash->picture = picture_of("", hero.Type, hero.Grade, i);
        avatars[i]->picture = picture_of("a_", hero.Type, hero.Grade, i);
    }
}

void show_progress(const Skin_Control& window, int victories, bool owned) {
    window.Slider_Skin_free_open->show(!owned);
    // The cast keeps the fraction: halfway to the skin the slider gets 0.5, where whole numbers
    // would give 0.
    window.Slider_Skin_free_open->slider->set(float(victories) / free_skin_progress);
    window.Text_skin_progress->text = formatted("{0} / {1}", victories, free_skin_progress);
}

std::string gift_to_own(const std::string& hero_name) {
    return localized("skin_bonus_stats_1", hero_name, bonus_of_own_skin[0]);
}
std::string gifts_of_bought(const std::string& hero_name) {
    return gift_to_own(hero_name) + "\n" + localized("skin_bonus_stats_2", bonus_of_any_skin);
}

// Its place among today's offers.
std::optional<int> place_in_sale(const Unit& hero, int skin) {
    // Type, grade and skin must all match, because an offer is for one form of one type. The skin
    // here is 1 or 2, as in Sale_Number, and not the look, which is one higher.
    const Skin_Control& sale = *Skin_Control::SC;
    for (int i = 0; i < 3; ++i)
        if (sale.Sale_type[i] == hero.Type && sale.Sale_grade[i] == hero.Grade && sale.Sale_Number[i] == skin) return i;
    return {};
}

// A skin that isn't owned has its price, or a lower one today.
void offer(const Unit& hero, int skin, bool owned, Ref<Node> purchase, Ref<Node> cheap_purchase) {
    // An owned skin isn't looked up, so both buttons hide. For one that isn't owned exactly one
    // shows: the cheap one if it is among the offers, else the usual one.
    const auto place = owned ? std::nullopt : place_in_sale(hero, skin);
    if (place) IAP_Control::SelectedSlotPurchaseSkinFromHeroPanel = *place;
    purchase->show(!owned && !place);
    cheap_purchase->show(bool(place));
}

// Nothing of the hero panel's effects stays over the skins.
void end_effects() {
    // The sparks are added to a copy, so the panel's own list of effects doesn't grow with each
    // opening.
    Nodes flashes = Game_Control::GC->Particles_Lvl_Up_Hero;
    for (const LookCard& look : looks_in(*Skin_Control::SC)) flashes.push_back(look.sparks);
    for (auto& flash : flashes) {
        flash->stop_clip();
        flash->hide();
    }
    end_stat_changes();
}

bool open_skins(Control_Panel&) {
    const Game_Control& menu = *Game_Control::GC;
    // Effects end before the window is filled, as its own sparks are among those that are hidden.
    end_effects();
    Skin_Control::SC->ShowPowerText();
    Skin_Control::SC->ShowButtons();
    menu.Button_Back_Skins->show();
    menu.Panel_Info_Hero->play("hero_close_anim");
    return true;
}
void leave_skins() {
    Game_Control::GC->Button_Back_Skins->hide();
    Game_Control::GC->Panel_Info_Hero->play();
}

// The time until there are other offers runs while they are on screen.
ENGINE_AT_START({
    panel_preparations()["Panel_Skin_Sale"] = [](Control_Panel&) {
        return Game_Control::GC->SwitchStoreSkins(true), true;
    };
    panel_endings()["Panel_Skin_Sale"] = [] { Game_Control::GC->SwitchStoreSkins(false); };
    panel_preparations()["Panel_Skins"] = open_skins;
    panel_endings()["Panel_Skins"] = leave_skins;
    composed_texts().push_back([] { Skin_Control::SC->ShowSkinsSale(); });
})

}  // namespace

void Skin_Control::show_offer(int place) const {
    // Offers number the bought skins from 1, and look 1 is the earned one, so offer 1 is pictured
    // as look 2 and offer 2 as look 3.
    const int type = Sale_type[place], grade = Sale_grade[place], look = sum(Sale_Number[place], 1);
    if (form_skins(grade)) {
        at(Sale_Skin_Image, place)->picture = picture_of("", type, grade, look);
        at(icon_sale_skin, place)->picture = at(skin_info_image_sale, place)->picture =
            picture_of("a_", type, grade, look);
    }
    const std::string name = localized("name_" + form_name(type, grade));
    at(Text_Skin_Sale_Name, place)->text = name;
    at(Text_info_skin_sale, place)->text = gifts_of_bought(name);
}

// Each offer has its bought mark or its purchase button.
void Skin_Control::ShowSkinsSale() {
    Ref<Node> bought[] = {Galka_Skin_1, Galka_Skin_2, Galka_Skin_3};
    Ref<Node> purchase[] = {Button_Purchase_skin_Akcia_1, Button_Purchase_skin_Akcia_2, Button_Purchase_skin_Akcia_3};
    for (int i = 0; i < 3; ++i) {
        // Type 0 means no offer, and there is no hero to name or picture for it.
        if (Sale_type[i]) show_offer(i);
        bought[i]->show(Sale_Sold[i] != 0);
        purchase[i]->show(Sale_Sold[i] == 0);
    }
}

void Skin_Control::ShowButtons() {
    const Unit& hero = *Unit::SelectedUnit;
    const auto looks = looks_in(*this);
    for (int i = 0; i < std::ssize(looks); ++i) looks[i].worn->show(i == hero.Skin);
    // His own look needs no owning, so it can be chosen whenever he wears another.
    Button_Select_Skin_0->show(hero.Skin != 0);

    // A form without skins ends here, with the worn marks and the button of look 0 already set.
    const FormSkins* skins = form_skins(hero.Grade);
    if (!skins) return;
    const EvolutionInfoTree& type = *at(Game_Control::GC->AllUnits_Evol, hero.Type);
    const auto owned = [&](int skin) { return type.*skins->is_owned[skin]; };
    // Look i is owned skin i - 1. If he wears look 2 and owns all three skins, looks 1 and 3 can
    // be chosen here.
    for (int i = 1; i < std::ssize(looks); ++i) looks[i].choose->show(i != hero.Skin && owned(i - 1));
    offer(hero, 1, owned(1), Button_Purchase_skin_1, Button_Purchase_skin_1_sale);
    offer(hero, 2, owned(2), Button_Purchase_skin_2, Button_Purchase_skin_2_sale);
}

void Skin_Control::ShowPowerText() {
    const Unit& hero = *Unit::SelectedUnit;
    // Two parts are added up: what all bought skins give to everyone, and below what this form's
    // owned skins give. With 3 bought skins at 2 per cent each the first part is 6, even for a
    // form that has no skins. A sum of 0 leaves the text empty.
    int bonus = bonus_of_any_skin * Skin_global_power;
    if (const FormSkins* skins = form_skins(hero.Grade)) {
        const EvolutionInfoTree& type = *at(Game_Control::GC->AllUnits_Evol, hero.Type);
        show_looks(*this, hero);
        show_progress(*this, type.*skins->progress, type.*skins->is_owned[0]);
        for (std::size_t i = 0; i < bonus_of_own_skin.size(); ++i)
            if (type.*skins->is_owned[i]) bonus += bonus_of_own_skin[i];
    }
    const std::string name = localized("name_" + form_name(hero.Type, hero.Grade));
    Text_Bonus_Skins_Root->text = bonus ? localized("skin_bonus_stats_1", name, bonus) : "";
    Text_info_skin_1->text = gift_to_own(name);
    Text_info_skin_2->text = Text_info_skin_3->text = gifts_of_bought(name);
}

void Skin_Control::ShowInfoSkin() { ErrorList::CheckError("Error: 25250"); }

void Skin_Control::M_SelectSkin(int value) {
    // A press that comes while presses are ignored starts no request at all.
    if (!Control_Panel::ignores_presses()) start(SelectSkinRequest(value));
}

Task<> Skin_Control::SelectSkinRequest(int value) {
    Blocked blocked;
    // Kept before the wait, so the look goes to the hero it was asked for, even if another is
    // selected when the reply comes.
    const Ref<Unit> hero = Unit::SelectedUnit;
    const Reply reply = co_await post(
        ServerUrls::SkinsUrl, session_form("m_selectskin").add("targetId", hero->Unit_ID).add("skin_target", value));
    if (reply) put_on(*hero, value);
    // Runs after a failed reply, too, and Blocked lasts until it is over.
    co_await seconds(0.1);
}

void Skin_Control::put_on(Unit& hero, int look) {
    Music::play_sound(node());
    // Stored first, because both show_new_look and ShowButtons read it from the hero.
    hero.Skin = look;
    show_new_look(hero);
    // His card and formations are right by now; the rest is the window of the selected hero, which
    // must not show another's look.
    if (Unit::SelectedUnit != &hero) return;
    const LookCard chosen = at(looks_in(*this), look);
    // Taken from the window's card, which ShowPowerText must have filled for this hero before.
    Game_Control::GC->Full_Image_Unit->picture = chosen.picture->picture;
    chosen.sparks->show();
    chosen.flash->play();
    ShowButtons();
}
