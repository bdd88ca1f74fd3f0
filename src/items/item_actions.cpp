// Taps on the cards of the bag and the store, and what they mean while something else is chosen there.
#include "heroes/evolution/evolution_links.h"
#include "heroes/evolution/fusion_slots.h"
#include "heroes/unit.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"

OPERATIONS(Item, OpenStoreInfo, OpenCollectionAdd)

void Item::OpenStoreInfo() {
    // A sold offer no longer opens.
    if (Control_Panel::ignores_presses() || is_sold != 0) return;
    const Ref<Control_Panel> opener = node()->get<Control_Panel>();
    opener->Target = Game_Control::GC->Panel_Info_Bag;
    opener->OpenPanel();
}

// Moves souls between the stack and the fusion, so the two counts go opposite ways: with by at -1,
// a stack of 1 drops to 0 and is hidden, and fusion_have_unit rises by 1. The card is hidden, not
// destroyed, so that taking the soul back can show it again.
static void change_count(Item& stack, int by) {
    stack.Count += by;
    EvolutionLinks::fusion_have_unit -= by;
    stack.Text_Count->text = std::to_string(stack.Count);
    stack.node()->show(stack.Count > 0);
}

// Dresses the slot from the soul's card; only the background is fixed, to the colour of grade 5.
static void show_soul(const Item& soul, EvolutionLinks& slot) {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<Node> portrait = slot.Full_Image_Unit_Evolution;
    portrait->picture = soul.Sprite_Item->picture;
    portrait->material = "";
    portrait->resize({115, 130});
    portrait->position = {0, 6};
    slot.BackEllipse->colour = menu.color_5grade_back;
    slot.Knight_Icon->hide();
    slot.GoldRamka->show(soul.is_goldUnit);
    slot.RamkaEllipse->picture = soul.RamkaEllipse->picture;
    slot.icon_class->show(soul.art_class_bonus != 0);
    slot.icon_class->picture = menu.Class_Units_Image_small[soul.art_class_bonus - 1];
}

// A lost soul stands in for a hero.
void Item::AddItemInEvolutionSlot() {
    if (Count < 1) return;
    EvolutionLinks& slot = *EvolutionLinks::SelectedSlotFusion;
    // Whatever the slot held is cleared before the soul goes in.
    empty(slot);
    slot.usedSoul = this;
    show_soul(*this, slot);
    change_count(*this, -1);
    show_gold_chance();
    check_fusion_start();
}

// Call it only on the soul that the selected slot holds, as tap_soul does: nothing here checks it,
// and this stack gets the one back.
void Item::RemoveItemFromEvolutionSlot() {
    EvolutionLinks& slot = *EvolutionLinks::SelectedSlotFusion;
    slot.usedSoul = {};
    show_empty(slot);
    change_count(*this, 1);
    show_gold_chance();
    check_fusion_start();
}
