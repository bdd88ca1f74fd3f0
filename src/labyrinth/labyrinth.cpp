#include "labyrinth/labyrinth.h"

#include "menu/shared_look.h"
#include "player/energy_control.h"
#include "story/tutorial.h"

MEMBERS(Zone_Labyrinth, Near_map)
MEMBERS(Labyrinth, Array_Map_Lab, ZoneLab)

static void offer(Ref<Node> button) {
    enable(button, true);
    button->button_on = true;
}

void Labyrinth::show_energy() {
    constexpr int price_before_first = 19;
    Text_Have_Energy_Lab->text =
        std::to_string(SelectedLevel + price_before_first) + "/" + std::to_string(EnergyControl::Cur_Energy);
    if (Try_Enter <= 0) return;
    offer(Button_Select_Hero_Labyrinth);
    const bool open = Tutorial::TUT && Tutorial::TUT->Button_Open_Labyrinth->interactable;
    const Ref<Node> icon = at(icon_auto_available, SelectedLevel - 1);
    if (open && icon && icon->shown()) offer(Button_WinLab_auto);
}
