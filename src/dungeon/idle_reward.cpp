// What the dungeon has earned while the player was away is paid out, and its timer begins anew.
#include "dungeon/dungeon_camera_controller.h"
#include "dungeon/dungeon_control.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/request.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

OPERATIONS(DungeonControl, M_GetLootDungeon)

namespace {

std::optional<std::array<int, 6>> read_loot(const std::string& answer) {
    std::array<int, 6> loot{};
    const bool readable = take_fields(split(answer, mark::dash), {{0, loot}});
    if (!readable || std::ranges::min(loot) < 0) return {};
    return loot;
}

}  // namespace

void DungeonControl::M_GetLootDungeon() {
    if (time_dungeon_afk >= least_collected) start(LoadDungeonLoot());
}

// The view stands still until the reward's panel closes, or at once moves again when there is none.
Task<> DungeonControl::LoadDungeonLoot() {
    const Blocked blocked;
    let_view_move(false);
    const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_getLootDungeon"), {.changes = true});
    const auto loot = reply ? read_loot(reply.text) : std::nullopt;
    if (!loot) {
        start(release_dungeon_view());
        co_return;
    }
    time_dungeon_afk = 0;
    _showTimerAfk = true;
    Text_timer_afk_reward->colour = white;
    VisualGetRewardDungeon(*loot);
    for (auto& sign : {ButtonGetAuto, icon_getdung}) sign->material = Game_Control::GC->Grayscale;
    Game_Control::GC->Red_Point_Mine->hide();
}

void DungeonControl::VisualGetRewardDungeon(const std::array<int, 6>& loot) {
    constexpr const char* goods[] = {"g", "c", "eh", "s", "k2", "i"};
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    for (int i = 0; i < std::ssize(loot); ++i)
        if (loot[i]) award(*good_of_battle(goods[i]), loot[i]);
    menu.open_reward_panel();
}
