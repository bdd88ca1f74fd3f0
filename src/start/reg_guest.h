// Lets a player in without a name: the server makes an account, and this device keeps its token.
#pragma once

#include "engine/engine.h"

class Reg_Guest : public Component {
public:
    SCENE_NODES(Button_reg, BlockLoadingPanel)

    void StartRegistration();

private:
    Task<> RegisterGuest();

    bool check_process = false;  // a registration is under way
};
