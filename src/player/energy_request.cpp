// Bottles become energy, and battles that it was too little for can be fought.
#include "campaign/auto_battles.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "quests/quest_numbers.h"

OPERATIONS(SendData, M_PurchaseEnergy)

static void take_energy(const std::string& answer, int bottles_drunk) {
    // Locals take the fields first, so an answer that can't be read changes nothing in the game.
    int bottles = 0, energy = 0;
    double restored = 0;
    if (!take_fields(split(answer, mark::dash), {{0, bottles}, {1, energy, 0}, {2, restored}})) return;
    Game_Control& menu = *Game_Control::GC;
    set_owned("En_b", bottles);
    EnergyControl::EC->show_energy(energy);
    // Replaces the seconds counted here with the server's, so the next point comes when the server
    // expects it.
    EnergyControl::EC->TimeRestore = restored;
    for (const AutoBattles& battles : {normal_auto_battles(), elite_auto_battles()}) {
        battles.map.show_energy();
        // If the chosen battles cost 30, the button is enabled from 30 energy on and disabled at
        // 29. Normal and elite battles are judged separately.
        enable(battles.choice.use, energy >= battles.map.energy, menu.Button_yellow);
    }
    // Lab may be unset, and then there is no display to renew.
    if (Labyrinth::Lab) Labyrinth::Lab->show_energy();
    // Counts the bottles just drunk, not those left, which the answer told.
    menu.QuestCheckAchievement(achievement::energy_bottles, bottles_drunk);
    menu.QuestCheckAchievementSort();
    menu.OpenPanelPurchaseEnergy();
}

static Task<> drink_energy() {
    // Read once before the wait: moving the slider meanwhile changes neither the request nor what
    // the achievement counts.
    const int bottles = int(Game_Control::GC->Slider_Purchase_Energy->slider->value());
    const Blocked blocked;
    const Pressed pressed(Game_Control::GC->Button_Purchase_Energy);
    const Form form = session_form("m_PurchaseEnergy", {{"valuePuchase", bottles}});
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (reply) take_energy(reply.text, bottles);
}

void SendData::M_PurchaseEnergy() {
    // Asked before the coroutine starts, so an ignored press neither blocks the screen nor sends
    // anything.
    if (!Control_Panel::ignores_presses()) start(drink_energy());
}
