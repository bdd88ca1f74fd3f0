/*
 * Keeps the slots of a fusion, the cards in the roster and the shared counts in step. A hero and
 * his slot point at each other, and both links are set and cleared together. Adding one first
 * empties the selected slot, then fills it; removing one gives the slot its empty look again.
 * Either way the count of placed units changes first, and then the start button and the gold
 * chance are worked out anew.
 */
#include "heroes/evolution/fusion_slots.h"

#include "engine/words.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/evolution/fusion.h"
#include "heroes/hero_look.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "shop/iap_control.h"
#include "story/story.h"

using Links = EvolutionLinks;

// A slot holds a hero or a soul; an empty one counts as not gold.
static bool holds_gold(const Links& slot) {
    return slot.TargetUnit ? slot.TargetUnit->isGold : slot.usedSoul && slot.usedSoul->is_goldUnit;
}

void show_gold_chance() {
    const Game_Control& menu = *Game_Control::GC;
    // The first slot holds the evolving hero himself, so up to four cards can be gold with three
    // materials.
    Links::gold_card =
        int(std::ranges::count_if(menu.Icon_Unit_Evol_info, [](auto& slot) { return holds_gold(*slot); }));
    menu.Text_change_gold_evolution->text =
        localized("changeEvolutionGold",
                  gold_chance(Links::need_fusion_unit, Links::gold_card, IAP_Control::IAPC->bonus_goldUnit));
    // More gold cards than materials means that the hero and all he uses up are gold, and then the
    // result is certain.
    gild(card_of(*menu.EvolutionTarget), Links::gold_card > Links::need_fusion_unit);
}

void check_fusion_start() {
    const Game_Control& menu = *Game_Control::GC;
    const bool complete = Unit::SelectedUnit->Level >= Links::need_fusion_level &&
                          Links::fusion_have_unit == Links::need_fusion_unit &&
                          Inventory::Inv->Souls >= Links::need_fusion_souls;
    enable(menu.Button_Start_Evolution, complete, menu.Button_small, menu.Button_small_black);
}

// A slot that asks for a certain hero shows him in grey.
void show_empty(const Links& slot) {
    const Game_Control& menu = *Game_Control::GC;
    const Unit& hero = *Unit::SelectedUnit;
    const Fusion& fusion = fusion_of(hero.Star);
    const bool bound = slot.NumberSlot == bound_slot, certain = bound && fusion.kin != Fusion::own_class;
    // Dressed as the evolving hero first. What follows replaces his stars and colours with those
    // of the material, and takes the portrait away unless the slot wants his very type.
    dress(card_of(slot), hero.Type, hero.Grade, false);
    slot.GradeEllipse->colour = menu.grade_colour(fusion.material);
    slot.BackEllipse->colour = menu.color_1grade_back;
    show_stars(slot.Stars_icon, fusion.material, menu.Star_unit_outline[fusion.material - 6]);
    slot.icon_class->show(bound);
    slot.Knight_Icon->show(!certain);
    slot.Text_Level->text = "1";

    const Ref<Node> portrait = slot.Full_Image_Unit_Evolution;
    if (!certain) portrait->picture = menu.Sprite_Empty;
    portrait->material = certain ? menu.Grayscale : "";
    portrait->resize({188, 188});  // a soul's is smaller
    portrait->position = {};
}

void empty(Links& slot) {
    // The hero clears both links himself and redraws the slot.
    if (slot.TargetUnit) slot.TargetUnit->RemoveUnitFromEvolutionSlot();
    if (!slot.usedSoul) return;
    // The soul's call isn't told the slot, so the selection is pointed at it beforehand, and it
    // stays there afterwards.
    Links::SelectedSlotFusion = &slot;
    slot.usedSoul->RemoveItemFromEvolutionSlot();
}

void Unit::AddUnitInEvolutionSlot() {
    const Game_Control& menu = *Game_Control::GC;
    Links& slot = *Links::SelectedSlotFusion;
    // Whoever was there is given back first, so a replacement takes the count from 3 to 2 and back
    // to 3.
    empty(slot);

    Galka->show();
    Image_sprite->colour = menu.Inactive_button;
    SelectedFusionSlot = &slot;
    slot.TargetUnit = this;
    dress(card_of(slot), Type, Grade, isGold, Skin);
    // show_empty may have left the portrait grey.
    slot.Full_Image_Unit_Evolution->material.clear();
    slot.Text_Level->text = std::to_string(Level);
    slot.Knight_Icon->hide();

    ++Links::fusion_have_unit;
    check_fusion_start();
    show_gold_chance();
    Story::move_on({{37, 38}, {39, 40}, {41, 42}});
}

void Unit::RemoveUnitFromEvolutionSlot() {
    // Works on the slot that the hero is in, which needn't be the selected one. The reference is
    // taken before his link to it is cleared.
    Links& slot = *SelectedFusionSlot;
    // Has to be empty before show_gold_chance counts the cards below.
    slot.TargetUnit = {};
    SelectedFusionSlot = {};
    Galka->hide();
    Image_sprite->colour = Game_Control::GC->selectUnit_color_normal;
    show_empty(slot);

    --Links::fusion_have_unit;
    check_fusion_start();
    show_gold_chance();
}
