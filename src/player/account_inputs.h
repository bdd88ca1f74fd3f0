// The account's panels: names, passwords, codes, and the servers to play on.
#pragma once

#include "engine/engine.h"

class Server_select;

struct AccountInputs {
    SCENE_NODES(Text_game_version, Text_game_version_logo, Text_CurrentServer)

    SCENE_NODES(Input_RedemptionCode, Button_ActivateRedCode)
    SCENE_NODES(Input_Change_Name, Button_Change_Name, Text_cost_change_name)

    // Reset of the password, in the order in which they are shown.
    SCENE_NODES(Button_SendCodeResetPassword, Input_ResetPasswordCode, Button_AcceptCodeResetPassword,
                Text_NewPasswordRestore)

    SCENE_NODES(Content_Server, Panel_SelectNewServer, Text_info_selectNewServer)
    std::vector<Ref<Server_select>> All_Servers;       // as they are listed
    Picture Sprite_Icon_normal{"Sprite_Icon_normal"};  // marks the server that is played on
};
