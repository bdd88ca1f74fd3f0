/*
 * Shows one expedition in its three states. offer() sets the length and makes the row ready to
 * start, begin() swaps the start button for the progress, and end() swaps that for the button that
 * fetches the reward. The row keeps no time and asks no server: expeditions.cpp calls these in
 * order and moves the clock and the bar in between.
 */
#include "guild/expedition.h"

#include "engine/words.h"
#include "guild/guild.h"
#include "menu/shared_look.h"
#include "settings/composed_texts.h"
#include "shop/iap_control.h"

ExpeditionReward Expedition::reward() const { return expedition_reward(value, IAP_Control::IAPC->CurrentVipLevel); }

void Expedition::show_name() const {
    if (value != 0) Text_name_expedit->text = localized("exped_text_" + std::to_string(value));
}
ENGINE_AT_START(composed_texts().push_back([] {
    for (auto& expedition : Guild::GLD->arrayExpedition) expedition->show_name();
});)

void Expedition::offer(int minutes) {
    value = minutes;
    show_name();
    Text_gift_exped_guild->text = std::to_string(reward().guild);
    Text_gift_exped_person->text = std::to_string(reward().player);
    // A full hour is written out, since minutes alone would give "60:00"; 45 becomes "45:00".
    Text_timer_exp->text = minutes == 60 ? "1:00:00" : std::to_string(minutes) + ":00";
    Slider_Progress_exped->slider->set(0);
    for (auto& part : {Text_progress, Button_Expedition_End}) part->hide();
    Button_Expedition_Start->show();
    enable(Button_Expedition_Start, true);
}

void Expedition::begin() {
    Button_Expedition_Start->hide();
    Text_progress->show();
}

void Expedition::end() {
    Text_progress->hide();
    Button_Expedition_End->show();
    Slider_Progress_exped->slider->set(1);
    Text_timer_exp->text = "00:00";
}
