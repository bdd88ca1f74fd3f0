// The window of the player's friends, its tabs, and the search for other players.
#include "engine/touch.h"
#include "friends/friends.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/switch_button.h"
#include "net/load_data.h"
#include "player/friend_info.h"

OPERATIONS(SwitchButton, ButtonClick_FriendList)

ENGINE_AT_START({
    panel_preparations()["Panel_Friends"] = [](Control_Panel&) {
        LoadData::friend_needSmooth = true;
        Friends::FR->start(Friends::FR->load_open_tab());
        return true;
    };
    panel_preparations()["Panel_FriendSearch"] = [](Control_Panel&) {
        Game_Control& menu = *Game_Control::GC;
        // The array is emptied before the nodes go, so the menu keeps no entry for a destroyed
        // result.
        for (auto& found : std::exchange(menu.array_friendSearch_Prefab, {}))
            if (found) found->node()->destroy();
        menu.Input_Search_Player->text.clear();
        menu.Text_NoResultSearchFriend->hide();
        return true;
    };
})

void SwitchButton::ButtonClick_FriendList(bool load) {
    if (fingers.count() > 1) return;  // while its window opens, it works already
    Friends& friends = *Friends::FR;
    if (Target->shown()) {
        // The tab is already open, so nothing is switched; load only decides whether the friends
        // are fetched again.
        if (load) friends.start(friends.load(Friends::friends));
        return;
    }
    const Game_Control& menu = *Game_Control::GC;
    // On the first tap there may be no earlier button to give its colour back.
    if (CurrentFriendSwitchButton) CurrentFriendSwitchButton->node()->colour = menu.Active_Button;
    take_place_of(CurrentFriendSwitchButton, menu.Selected_friends);
    node()->colour = menu.PressedButton_Color;
    menu.friend_hearth_root->show(ValueSwitch == Friends::friends);
    // ValueSwitch is cast straight to a Tab, so the numbers set on the buttons have to match that
    // enumeration.
    friends.start(friends.load(Friends::Tab(ValueSwitch)));
}
