// The crystals for the player's place in the arena, and those for his rank.
#include "arena/arena_reward.h"
#include "engine/numbers.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/send_data.h"
#include "net/server_urls.h"

OPERATIONS(SendData, M_GetRewardArena, M_GetRewardRankArena)

namespace {

struct ArenaGift {
    const char* method;
    Ref<Node> button, other_button;  // of the other gift
    Ref<Node> red_point;
};

ArenaGift place_gift() {
    const Game_Control& menu = *Game_Control::GC;
    return {"m_getRewardArena", Arena_reward::AR->Button_GetRewardArena, menu.Button_GetRewardRank,
            menu.Red_Point_ArenaButtonReward};
}
ArenaGift rank_gift() {
    const Game_Control& menu = *Game_Control::GC;
    return {"m_getRewardRankArena", menu.Button_GetRewardRank, Arena_reward::AR->Button_GetRewardArena,
            menu.Red_Point_Arena_rank_reward};
}

void credit(const ArenaGift& gift, int crystals) {
    Game_Control& menu = *Game_Control::GC;
    enable(gift.button, false);
    gift.red_point->hide();
    // This red point is shared by both gifts. With both waiting, taking the first leaves it on,
    // because the other button still takes touches; taking the second hides it.
    if (!gift.other_button->takes_touches) menu.Red_Point_Arena->hide();
    // Emptied before the award and shown after it, so the panel doesn't mix in what an earlier
    // reward left there.
    menu.empty_reward_panel();
    award(*good_of_battle("c"), crystals);
    SendData::SD->start(SendData::SD->ShowPanelReward());
}

// The gift is taken by value because the task outlives the call that made it and still needs the
// nodes after the wait.
Task<bool> take(ArenaGift gift) {
    const Blocked blocked;
    const Pressed pressed(gift.button);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, session_form(gift.method));
    // A failed request or an answer that isn't a number gives no crystals: nothing is credited,
    // and the red points stay.
    const auto crystals = reply ? read_int(reply.text) : std::nullopt;
    if (crystals) credit(gift, *crystals);
    co_return crystals.has_value();
}

Task<> take_place_gift() {
    const bool taken = co_await take(place_gift());
    // The amount is cleared only after a successful take, so a failed one still shows what waits.
    if (taken) Arena_reward::AR->Text_RewardCrystalArena->text = "0";
}

Task<> take_rank_gift() { co_await take(rank_gift()); }

}  // namespace

void SendData::M_GetRewardArena() {
    if (!Control_Panel::ignores_presses()) start(take_place_gift());
}
void SendData::M_GetRewardRankArena() {
    if (!Control_Panel::ignores_presses()) start(take_rank_gift());
}
