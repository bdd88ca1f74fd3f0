/*
 * Shows whether a friend is online or how long ago that was, and composes these texts anew for
 * rows that already have one.
 */
#include "player/friend_info.h"

#include "engine/words.h"
#include "menu/elapsed_time.h"
#include "menu/game_control.h"
#include "settings/composed_texts.h"

MEMBERS(Friend_info, open_info_list)

void Friend_info::show_presence() {
    constexpr int five_minutes = 300;
    const auto& menu = *Game_Control::GC;
    // 299 counts as online, 300 no longer does.
    const bool online = time_online < five_minutes;
    Online_Image->picture = online ? menu.green_checkmark : menu.red_checkmark;
    Text_online_time->text = online ? localized("online") : recent_time(time_online);
}
ENGINE_AT_START(composed_texts().push_back([] {
    for_each_node([](Node& node) {
        auto* row = node.get<Friend_info>();
        // An empty text means that the row hasn't been filled yet, so it is left alone.
        if (row && !row->Text_online_time->text.empty()) row->show_presence();
    });
});)
