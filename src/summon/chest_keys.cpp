/*
 * Sets which chest buttons can be pressed, going by the keys in the inventory and the free silver
 * summon. offer_free_summon stores the flag before it runs CheckChestKey, because the check reads
 * that flag back from the menu.
 */
#include "summon/chest_keys.h"

#include "engine/label.h"
#include "items/inventory.h"
#include "menu/game_control.h"

void ChestButtons::wake_by_keys(int chest) const {
    constexpr int silver = 1;
    const int keys = at(Inventory::Inv->Keys, chest);
    // The free summon stands for one key only. With no silver keys and freeSummon at 1, the button
    // for one works and the button for ten does not.
    enable(one, keys >= 1 || (chest == silver && Game_Control::GC->freeSummon == 1));
    enable(ten, keys >= 10);
}

void Game_Control::CheckChestKey() {
    const ChestButtons chests[] = {{Button_Summon_bronze_x1, Button_Summon_bronze_x10},
                                   {Button_Summon_silver_x1, Button_Summon_silver_x10},
                                   {Button_Summon_gold_x1, Button_Summon_gold_x10}};
    for (int i = 0; i < 3; ++i) chests[i].wake_by_keys(i);
}

void offer_free_summon(bool free) {
    Game_Control& menu = *Game_Control::GC;
    menu.freeSummon = free;
    for (const Ref<Node>& text : {menu.Text_silver_chest, menu.Text_silver_chestSummon})
        if (Label* label = text->get<Label>()) label->show_key(free ? "Free" : "openx1");
    menu.RedPoint_FreeSummon->show(free);
    menu.Red_Point_SummonRoot->show(free);
    menu.CheckChestKey();
}
