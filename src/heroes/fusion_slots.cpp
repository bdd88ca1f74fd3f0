/*
 * Puts heroes into the slots of a fusion and takes them out, keeping the shared count of filled
 * slots in step. The slot and the hero point at each other, so either can undo the placement.
 * After each change the start button is checked and the gold cards are counted again, which also
 * decides whether the result is shown in gold.
 */
#include "heroes/fusion_slots.h"

#include "engine/words.h"
#include "heroes/evolution_links.h"
#include "heroes/unit_breath_randomizer.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "shop/iap_control.h"
#include "story/story.h"

using Links = EvolutionLinks;

// Each gold card adds an equal share, the evolving hero's included, hence the plus one. With three
// needed, two gold cards and a bonus of 5, it is 5 + 2 * 25 = 55. With two needed, three cards
// would only make 99, so that case is set to 100.
static int gold_chance() {
    const int needed = Links::need_fusion_unit;
    if (needed == 2 && Links::gold_card == 3) return 100;
    const int from_a_card = needed == 2 ? 33 : 100 / (needed + 1);
    return std::min(100, IAP_Control::IAPC->bonus_goldUnit + from_a_card * Links::gold_card);
}

void show_gold_chance() {
    const Game_Control& menu = *Game_Control::GC;
    Links::gold_card = 0;
    // Counted afresh, so the order in which cards came and went doesn't matter. A gold frame
    // counts only while its slot holds a hero or a soul.
    for (auto& slot : menu.Icon_Unit_Evol_info)
        if (slot->GoldRamka->shown()) Links::gold_card += bool(slot->TargetUnit) + bool(slot->usedSoul);
    menu.Text_change_gold_evolution->text = localized("changeEvolutionGold", gold_chance());
    // More gold cards than the needed ones means that the evolving hero is gold too, so the result
    // is certain to be.
    menu.EvolutionTarget->GoldRamka->show(Links::gold_card > Links::need_fusion_unit);
}

void check_fusion_start() {
    const Game_Control& menu = *Game_Control::GC;
    const bool complete = Unit::SelectedUnit->Level >= Links::need_fusion_level &&
                          Links::fusion_have_unit == Links::need_fusion_unit &&
                          Inventory::Inv->Souls >= Links::need_fusion_souls;
    enable(menu.Button_Start_Evolution, complete, menu.Button_small, menu.Button_small_black);
}

static void show_gold(const Links& slot, bool gold) {
    const Game_Control& menu = *Game_Control::GC;
    slot.GoldRamka->show(gold);
    slot.RamkaEllipse->picture = gold ? menu.Gold_unit_sprite : menu.NotGold_unit_sprite;
    let_breathe(slot.Full_Image_Unit_Evolution, gold);
}

// Expects the receiving slot to have been chosen beforehand.
void Unit::AddUnitInEvolutionSlot() {
    const Game_Control& menu = *Game_Control::GC;
    Links& slot = *Links::SelectedSlotFusion;
    // The former occupant must leave first: his removal lowers the count and resets the slot's
    // look, which would spoil the new hero's if done later. Replacing one of two goes from 2 to 1
    // and back to 2.
    if (slot.TargetUnit) slot.TargetUnit->RemoveUnitFromEvolutionSlot();
    if (slot.usedSoul) slot.usedSoul->RemoveItemFromEvolutionSlot();

    Galka->show();
    Image_sprite->colour = menu.Inactive_button;
    SelectedFusionSlot = &slot;
    slot.TargetUnit = this;
    slot.Text_Level->text = std::to_string(Level);
    slot.BackEllipse->colour = menu.grade_back_colour(std::clamp(SelectedUnit->Star, 1, 5));
    slot.Knight_Icon->hide();

    const Ref<Node> portrait = slot.Full_Image_Unit_Evolution;
    portrait->resize({188, 188});  // a soul's is smaller
    portrait->position = {};
    portrait->picture = Image_sprite->picture;
    portrait->material = isGold && Game_Control::ShowGoldUnitAnim ? menu.UI_Breathing : "";
    portrait->show();
    show_gold(slot, isGold);

    ++Links::fusion_have_unit;
    check_fusion_start();
    show_gold_chance();
    // Reads the target's gold frame, so it has to follow the new count of gold cards.
    let_breathe(menu.EvolutionTarget->Full_Image_Unit_Evolution, menu.EvolutionTarget->GoldRamka->shown());
    Story::move_on({{37, 38}, {39, 40}, {41, 42}});
}

// The first slots keep a grey picture of the hero that they ask for.
static bool asks_for_a_certain_hero(const Links& slot) {
    // The stars are those of the evolving hero in slot 0.
    const int star = at(Game_Control::GC->Icon_Unit_Evol_info, 0)->Star;
    return slot.NumberSlot == 1 || (slot.NumberSlot == 2 && (star == 4 || star == 6 || star == 8));
}

void Unit::RemoveUnitFromEvolutionSlot() {
    const Game_Control& menu = *Game_Control::GC;
    // Held as a reference because the hero's own link to the slot is cleared two steps on.
    Links& slot = *SelectedFusionSlot;
    slot.TargetUnit = {};
    SelectedFusionSlot = {};
    Galka->hide();
    Image_sprite->colour = menu.selectUnit_color_normal;

    slot.BackEllipse->colour = menu.color_1grade_back;
    // Such a slot keeps its picture and only turns grey, to go on showing who is wanted. The
    // others become blank with an icon.
    if (asks_for_a_certain_hero(slot)) {
        slot.Full_Image_Unit_Evolution->material = menu.Grayscale;
    } else {
        slot.Knight_Icon->show();
        slot.Full_Image_Unit_Evolution->picture = menu.Sprite_Empty;
    }
    if (slot.NumberSlot > 1) slot.Text_Level->text = "1";
    show_gold(slot, false);

    // Lowered before the check, which compares it with the number needed.
    --Links::fusion_have_unit;
    check_fusion_start();
    show_gold_chance();
}
