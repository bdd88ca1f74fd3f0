// One game world in the list of servers.
#pragma once

#include "engine/engine.h"

class Server_select : public Component {
public:
    static inline int SelectNewServer = 0;  // chosen for the change

    int Server_number = 0;
    int timeLogin = 0;  // 0: the player never played there

    void OpenPanelNewServer();
};
