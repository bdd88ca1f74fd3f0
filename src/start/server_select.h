// One game world in the list of servers, with the player's character there.
#pragma once

#include "engine/engine.h"

class Server_select : public Component {
public:
    static inline int SelectNewServer = 0;  // chosen for the change
    static inline int LastServer = 0;       // the newest

    int Server_number = 0;
    int timeLogin = 0;  // 0: the player never played there

    SCENE_NODES(AvatarBack, AvatarImage, RamkaImage, Reputation_back, Text_level, Text_server_name, Text_last_login)

    void OpenPanelNewServer();
};
