// Takes a reward for stars. With the last of the three come the next ones.
#include "campaign/star_chests.h"
#include "net/send_data.h"
#include "net/server_urls.h"

// Expects nine fields parted by dashes, three for each reward. If they can't be read, the chests
// stay as they are.
static void offer_next(const StarMap& map, std::string_view told) {
    const auto rewards = read_star_rewards(split(told, mark::dash), 0, 3);
    if (!rewards) return;
    // This goes before the new rewards are shown, since showing them doesn't undo the mark of a
    // taken one.
    for (const Chest& place : map.chests) place.chest->mark_waiting();
    show_star_rewards(map, *rewards);
    // The total hasn't changed, but the needs have, so a new reward that is already earned lights
    // up at once.
    show_star_total(map, map.total);
}

// The form and the map are taken by value because the task outlives the call that made them.
static Task<> take_star_reward(Form form, StarMap map, Ref<RewardStars> chest) {
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (reply) {
        chest->mark_taken();
        SendData::SD->VisualGetRewardCampaingStarsAndStore(reply.text);
        if (const auto next = after_first(reply.text, mark::double_line)) offer_next(map, *next);
    }
    co_await seconds(0.2);
}

Task<> SendData::GetRewardStars(int StarReward, Ref<RewardStars> slot) {
    return take_star_reward(session_form("m_getRewardStars", {{"StarsRew", StarReward}}), normal_stars(), slot);
}
Task<> SendData::GetRewardStarsElite(int StarReward, Ref<RewardStars> slot) {
    return take_star_reward(session_form("m_getRewardStarsElite", {{"StarsRew", StarReward}}), elite_stars(), slot);
}
