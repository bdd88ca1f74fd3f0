// Tabs of the panel where the player chooses an avatar and frames.
#include "engine/words.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/list_reveal.h"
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

// The lock on a frame opens it.
bool tell_how_to_earn(Control_Panel& lock) {
    const Game_Control& menu = *Game_Control::GC;
    const Ref<SelectAvatar> frame = lock.node()->get_in_parents<SelectAvatar>();
    const bool of_chat = std::ranges::count(menu.All_ChatFrame, frame);
    menu.Text_avatarRamkaInfo->text =
        localized((of_chat ? "blockChatFrame_" : "ramka_avatar_info_") + std::to_string(frame->type));
    return true;
}
ENGINE_AT_START(panel_preparations()["Panel_RamkaAvatarInfo"] = tell_how_to_earn;)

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
    lay_behind(Selected_personalization, tabs[value].button);
    start(RefreshScroll(tabs[value].list));
}
