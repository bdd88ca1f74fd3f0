// News in the global channel of what players have achieved, and which of them the player wants to see and to tell.
#pragma once

#include "engine/engine.h"

struct ChatNews {
    // Whose leaders, heroes, victories and mythic artefacts are shown, and which of the player's own are told.
    bool income_leader = true, income_evolution = true, income_campaign = true, income_myth = true;
    bool outcome_leader = true, outcome_evolution = true, outcome_campaign = true, outcome_myth = true;
    bool income_window = true;       // they also pop up for a moment
    bool showChatMainScreen = true;  // the newest line stands on the main screen, in place of a button

    void load_chat_settings();
    void SwitchNotifSettings(int type);  // in the order above, from 1
    void SwitchShowChatMainScreen();
    SCENE_NODES(Galka_Chat_leader_income, Galka_Chat_evolution_income, Galka_chat_campaign_income,
                Galka_Chat_myth_income, Galka_Chat_leader_outcome, Galka_Chat_evolution_outcome,
                Galka_chat_campaign_outcome, Galka_Chat_myth_outcome, Galka_Chat_window, Galka_ChatMainScreen)
    SCENE_MEMBERS(Colour, enable_galka, disable_galka)  // of a check mark

    // Writes one in the player's language. `language`: it stood there already, in another one. False: it can't be read.
    bool ShowTextNotification(const std::string& data, Ref<Node> target_text, bool language);
    bool shows_news(int type) const;

    // They pop up one after the other, but none of those that were there before the player came.
    void ShowNotificationRoot();
    std::vector<std::string> array_notification_achievement;
    bool _firstLaunch = true;
    SCENE_NODES(Notification_player_achievement, Text_Root_Notification)

    SCENE_NODES(MiniChat, Text_miniChat, Button_Open_Chat)  // on the main screen: the newest line, or the button
};
