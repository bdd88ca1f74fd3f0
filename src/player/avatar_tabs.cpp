// Tabs of the panel where the player chooses an avatar and frames.
#include "menu/game_control.h"
#include "menu/list_reveal.h"
#include "menu/switch_button.h"
#include "player/select_avatar.h"

OPERATIONS(Game_Control, Switch_AvatarAndRamka)

namespace {

struct AvatarTab {
    const std::vector<Ref<SelectAvatar>>& entries;
    bool& stop_fading_in;
    Ref<Node> list, button;

    void show_entries() const {
        stop_fading_in = true;
        set_opacity(entries, 1);
    }
};

}  // namespace

void Game_Control::Switch_AvatarAndRamka(int value) {
    const std::vector<AvatarTab> tabs{
        {All_Avatar_list, stopCorountineSmoothAvatar, Scroll_avatar, Button_Change_Avatar},
        {All_AvatarFrame_list, stopCorountineSmoothAvatarFrame, Scroll_avatar_ramka, Button_Change_Ramka},
        {All_ChatFrame, stopCorountineSmoothChatRamka, Scroll_chatFrame, Button_Change_ChatFrame},
        {All_Avatar_list_skin, stopCorountineSmoothAvatarSkin, Scroll_avatar_skin, Button_Change_Avatar_2}};
    if (value < 0 || value >= int(tabs.size())) return;
    // Avatars and frames are left for each other.
    const int left[] = {1, 0, 2, 3};
    tabs[left[value]].show_entries();
    if (tabs[value].list->shown()) return;
    // What faded in out of sight has stayed invisible.
    tabs[value].show_entries();
    for (auto& tab : tabs) tab.list->show(&tab == &tabs[value]);
    mark_tab(Selected_personalization, tabs[value].button);
    start(RefreshScroll(tabs[value].list));
}
