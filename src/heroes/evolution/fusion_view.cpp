// The tab on which a hero is fused: what that asks for, and who of the roster can be used up for it.
#include "heroes/evolution/fusion_view.h"

#include "formations/formations.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/evolution/fusion.h"
#include "heroes/evolution/fusion_slots.h"
#include "heroes/hero_look.h"
#include "items/inventory.h"
#include "menu/control_panel.h"
#include "menu/int_to_text.h"
#include "menu/list_reveal.h"
#include "story/story.h"

using Links = EvolutionLinks;

OPERATIONS(EvolutionLinks, FusionSort)
OPERATIONS(Game_Control, Show_window_evolution_info, Show_window_evolution)

namespace {

// Filters a copy of the list, so the inventory itself keeps its other items.
std::vector<Ref<Item>> lost_souls() {
    std::vector<Ref<Item>> souls = Inventory::Inv->All_Inventory_cons;
    std::erase_if(souls, [](auto& card) { return !card->is_lostSoul; });
    return souls;
}

void show_evolving(const Fusion& fusion, const Game_Control& menu) {
    const Unit& hero = *Unit::SelectedUnit;
    Links& slot = *at(menu.Icon_Unit_Evol_info, 0);
    const bool grown = hero.Level >= fusion.level;
    // Set directly and not through AddUnitInEvolutionSlot: he counts as a card for the gold
    // chance, but not among the units to be used up, and he gets no SelectedFusionSlot.
    slot.TargetUnit = Unit::SelectedUnit;
    dress(card_of(slot), hero.Type, hero.Grade, hero.isGold, hero.Skin);
    slot.Text_Level->text = std::to_string(hero.Level) + "/" + std::to_string(fusion.level);
    slot.Text_Level->colour = grown ? white : menu.color_red;
    menu.Text_evol_notEnoughtLevel->show(!grown);
}

}  // namespace

// Tells whether the hero can evolve to the form that was pressed. If not, it leaves before the
// requirements and the slots are touched.
bool prepare_fusion(const Links& form) {
    const Game_Control& menu = *Game_Control::GC;
    const Unit& hero = *Unit::SelectedUnit;
    Links::fusion_have_unit = 0;
    // The last place of the tree stands for all forms with red stars.
    const int grade = form.Star < 5 ? form.Grade : hero.Grade + 3;
    const std::vector<int> possible = next_grades(hero.Type, hero.Grade);
    if (std::ranges::find(possible, grade) == possible.end()) return false;

    const Fusion& fusion = fusion_of(hero.Star);
    // These shared values must be set before the two calls at the end, which read them.
    Links::need_fusion_unit = fusion_materials;
    Links::need_fusion_level = fusion.level;
    Links::need_fusion_souls = fusion.souls;
    Links::TargetEvolGrade = grade;
    const int souls = Inventory::Inv->Souls;
    menu.Text_cost_souls->text = std::to_string(fusion.souls);
    menu.Text_have_souls->text = "/ " + IntToText::CheckNumber(souls, true);
    menu.mark_price(menu.Text_cost_souls, fusion.souls, souls);

    show_evolving(fusion, menu);
    // Starts at 1, because show_evolving has just filled slot 0.
    for (std::size_t i = 1; i < menu.Icon_Unit_Evol_info.size(); ++i) show_empty(*menu.Icon_Unit_Evol_info[i]);
    // Dressed without gold; show_gold_chance then gilds the card if the result is certain.
    dress(card_of(*menu.EvolutionTarget), hero.Type, grade, false);
    show_gold_chance();
    check_fusion_start();
    return true;
}

void Links::FusionSort() {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<Unit> evolving = Unit::SelectedUnit;
    const HeroForm form{evolving->Type, evolving->Grade};
    const bool bound = NumberSlot == bound_slot;
    // A hero pressed in the list from now on goes into this slot.
    SelectedSlotFusion = this;
    menu.Selected_Fusion_Unit->show();
    lay_behind(menu.Selected_Fusion_Unit, node(), {0, -120});

    for (auto& hero : menu.All_Player_Units) {
        // Somebody placed in another slot is hidden, so he can't be used twice. The one in this
        // slot stays visible and can be taken out again.
        const bool free = !hero->SelectedFusionSlot || hero->SelectedFusionSlot == this;
        // Few can fill the bound slot: there the player sees those whom he has locked, too.
        const bool offered = free && hero != evolving && (bound || !hero->isBlock);
        hero->node()->show(offered && can_be_fused(form, {hero->Type, hero->Grade}, bound));
    }
    const std::vector<Ref<Item>> souls = lost_souls();
    // Souls pass the same rules by their class, and a card with none left isn't offered.
    for (auto& soul : souls) soul->node()->show(soul->Count > 0 && can_be_fused(form, soul->art_class_bonus, bound));
    // The player may have left their own list before they had faded in.
    set_opacity(menu.All_Player_Units, 1);
    set_opacity(souls, 1);
    Story::move_on({{36, 37}, {38, 39}, {40, 41}});
}

static void open_tab(const FusionView& view, bool fusion) {
    view.Panel_Fuse->show(fusion);
    Game_Control::GC->Panel_Fuse_Info->show(!fusion);
    for (auto& [tab, open] : {std::pair(view.Button_Show_evol, fusion), {view.Button_Show_evol_info, !fusion}}) {
        // The open tab takes no touches, so pressing it can't open it again.
        tab->takes_touches = !open;
        tab->scale = open ? Vec3(1.1f, 1.1f) : Vec3(0.85f, 0.85f);
    }
}

void FusionView::Show_window_evolution_info() { open_tab(*this, false); }

void FusionView::Show_window_evolution() {
    Story::move_on({{35, 36}});
    // The roster moves over before the tab is shown, so its cards are already hidden under the new
    // parent.
    FromSelectUnitToFusion();
    open_tab(*this, true);
}

// Nobody is offered before a slot is chosen.
void FusionView::FromSelectUnitToFusion() {
    // Sets the mode and tells the old one in one step. If the cards are here already, a second run
    // would hide those that a slot is offering.
    if (std::exchange(Game_Control::selected_position_setup_army, "Fusion") == "Fusion") return;
    for (auto& hero : Game_Control::GC->All_Player_Units) {
        hero->node()->hide();
        hero->node()->set_parent(Content_Fusion);
        hero->Red_Point->image_on = false;
        // Heroes who are locked or placed in the arena are marked by a cover, which is taken off
        // on the way back.
        if (hero->isBlock || hero->SelectedArenaSlot) cover(*hero, true);
    }
    for (auto& soul : lost_souls()) {
        soul->node()->hide();
        soul->node()->set_parent(Content_Fusion);
    }
}

// Undoes FromSelectUnitToFusion: the slots are emptied, and the cards of heroes and souls go back
// to their own lists.
void FusionView::FromFusionToSelectUnit() {
    Game_Control& menu = *Game_Control::GC;
    Story::move_on({{36, 35}, {37, 35}, {38, 35}, {39, 35}, {40, 35}, {41, 35}, {42, 35}});
    Game_Control::selected_position_setup_army = "Heroes";
    Selected_Fusion_Unit->hide();
    // Emptied while the links between slots and heroes still stand, so that marks and counts are
    // put right, too.
    for (std::size_t i = 1; i < Icon_Unit_Evol_info.size(); ++i) empty(*Icon_Unit_Evol_info[i]);
    // The evolving hero was never given a SelectedFusionSlot, which the usual removal follows, so
    // his slot is just cleared.
    at(Icon_Unit_Evol_info, 0)->TargetUnit = {};

    for (auto& hero : menu.All_Player_Units) {
        hero->node()->set_parent(menu.Content_Army);
        hero->Red_Point->image_on = true;
        if (hero->Block_double->shown()) cover(*hero, false);
    }
    for (auto& soul : lost_souls()) {
        soul->node()->set_parent(menu.Content_inventory);
        soul->node()->show();
    }
    // Souls may have been left half faded in, as in FusionSort.
    set_opacity(lost_souls(), 1);
    menu.SortUnitsInArmy("AllFromFusion");
}

// Its cards come back as soon as the window closes, and with them whatever was placed.
ENGINE_AT_START(panel_endings()["Panel_Evolution_Info"] = [] {
    // The mode tells whether the cards were moved at all; if only the tree was looked at, there is
    // nothing to bring back.
    if (Game_Control::selected_position_setup_army == "Fusion") Game_Control::GC->FromFusionToSelectUnit();
};)
