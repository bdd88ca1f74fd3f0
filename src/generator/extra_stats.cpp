/*
 * Carries a slot's extra stats to the sliders and back, all by way of the extra_stats table.
 * Opening chooses the slot that the other two steps need; moving a slider changes only the texts,
 * and accepting writes the values to the slot, then stores those of every slot.
 */
#include "generator/extra_stats.h"

#include "engine/numbers.h"
#include "engine/platform.h"

OPERATIONS(Control_Heroes, OpenPanelStats, ChangeSliders, AcceptStatsChange)

void Control_Heroes::OpenPanelStats(Ref<Node> target) {
    SelectedUnitSlot = target->get_in_parents<Unit>();
    Panel_Stats->show();
    Panel_Stats->animator->unscaled = true;  // a battle may be paused behind it
    Panel_Stats->play("open_panel");
    for (auto& stat : extra_stats) (this->*stat.slider)->slider->set((*SelectedUnitSlot).*stat.value);
    ChangeSliders();
}

void Control_Heroes::ChangeSliders() {
    for (auto& stat : extra_stats) (this->*stat.total)->text = formatted("{0}%", (this->*stat.slider)->slider->value());
}

void Control_Heroes::AcceptStatsChange() {
    for (auto& stat : extra_stats) (*SelectedUnitSlot).*stat.value = to_int((this->*stat.slider)->slider->value());
    for (std::size_t slot = 0; slot < AllUnitsPreview.size(); ++slot)
        for (auto& stat : extra_stats)
            platform.settings.set(slot_key(slot) + stat.stored, (*AllUnitsPreview[slot]).*stat.value);
}
