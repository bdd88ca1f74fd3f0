// What each group of places in the arena earns. That is asked for once.
#include "arena/arena_reward.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/filling.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "net/take_fields.h"

namespace {

constexpr int tiers = 10;

void mark_own_tier(const Arena_reward& rewards) {
    for (int tier = 0; tier < tiers; ++tier) {
        // Both ends belong to the tier: with one from 11 to 50, place 50 is still inside and 51
        // falls to the next. A place of 0 is not known yet and marks nothing.
        const bool own = at(rewards.pos_reward_from, tier) <= Arena_reward::PositionTop &&
                         Arena_reward::PositionTop <= at(rewards.pos_reward_to, tier);
        if (!own || Arena_reward::PositionTop == 0) continue;
        rewards.HighlightCurrentPlaceArenaReward->show();
        lay_behind(rewards.HighlightCurrentPlaceArenaReward, at(rewards.Arena_Reward, tier));
    }
}

bool read_tiers(Arena_reward& rewards, const std::string& answer) {
    const std::vector<Fields> places = records(split(answer, mark::dash), 3);
    // Records beyond the tenth are ignored. All numbers are read into local lists first, so a bad
    // one leaves the texts and the stored ranges untouched.
    if (places.size() < tiers) return false;
    std::vector<int> from(tiers), to(tiers);
    for (int tier = 0; tier < tiers; ++tier)
        if (!take_fields(places[tier], {{0, from[tier]}, {1, to[tier]}})) return false;

    constexpr int tiers_with_a_medal = 3;
    for (int tier = 0; tier < tiers; ++tier) {
        const std::string first(places[tier][0]), last(places[tier][1]);
        at(rewards.Text_CrystalArenaRewardTop, tier)->text = places[tier][2];
        // The first three tiers keep the look they have in the scene. The others read like
        // "11-50", and the last, which shows no upper end, like "1001+".
        if (tier >= tiers_with_a_medal)
            at(rewards.Text_place_arena_reward, tier)->text = tier == tiers - 1 ? first + "+" : first + "-" + last;
    }
    rewards.pos_reward_from = from;
    rewards.pos_reward_to = to;
    return true;
}

ENGINE_AT_START(panel_preparations()["Panel_RewardsArena"] = [](Control_Panel&) {
    // The load is only started here; the panel gets its true without waiting for the answer.
    LoadData::LD->start(LoadData::LD->GetArenaRewardPreview());
    return true;
};)

}  // namespace

Task<> LoadData::GetArenaRewardPreview() {
    Arena_reward& rewards = *Arena_reward::AR;
    if (!rewards._firstLoadArenaReward) {
        Blocked blocked;
        rewards.Alpha_panel->opacity = 0;
        const Filling filling(rewards.Alpha_panel);
        const Reply reply = co_await post(ServerUrls::StatGetUrl, session_form("m_GetArenaRewardPreview"));
        if (!reply || !read_tiers(rewards, reply.text)) co_return;
        // Set only after a full read, so a failed request is made again at the next opening. The
        // tier is marked on each successful call, as the player's place may differ by then.
        rewards._firstLoadArenaReward = true;
        rewards.Alpha_panel->play();
    }
    mark_own_tier(rewards);
}
