// The fields and buttons of the account window. Any address and password may be tried: the server judges them.
#pragma once

#include "engine/engine.h"

class AccountSettings : public Component {
public:
    static inline Ref<AccountSettings> AS;

    SCENE_NODES(Button_login, Button_Change_Password, Button_Reg)
    SCENE_NODES(Input_Email_login, Input_Password_login, Input_Change_Pass_Old, Input_Change_Pass_New,
                Input_Change_Pass_Repeat, Input_Reg_Acc_Mail, Input_Reg_Acc_Pass_New, Input_Reg_Acc_Pass_Repeat)
    SCENE_NODES(Input_delete_pass, Input_delete_pass_repeat)
    SCENE_NODES(Ramka_acc_settings)  // lights up around what a new login opens

    void CheckMailInput() {}
    void CheckPasswordInput() {}

protected:
    void wake() override { AS = this; }
};
