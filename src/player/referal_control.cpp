/*
 * Turns the server's answer about invited players into the panel that shows them. ShowReferrals
 * cuts the answer into fields, fills the rows and progress slots, and, when rewards were asked
 * for, sets the chests, final rewards and bars from those fields and slots. CheckReferral fetches
 * the answer on demand and LoadData::CheckReferralReward as a start-up load; both end in
 * ShowReferrals. MyFatherRefer decides whether the inviter's tab can be reached, and taking the
 * first final reward unlocks the second tab.
 */
#include "player/referal_control.h"

#include "campaign/campaing_level.h"
#include "engine/numbers.h"
#include "engine/text.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "menu/switch_button.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/friend_info.h"
#include "player/invitation_steps.h"
#include "player/player_look.h"
#include "player/select_avatar.h"

MEMBERS(Referal_control, My_Refs, Empty_Refs, reward_slot_1, reward_slot_2, reward_slot_3, reward_slot_4, reward_slot_5,
        reward_slot_6, reward_slot_my_1, reward_slot_my_2, reward_slot_final_1, reward_slot_final_2, Slider_referral,
        Slider_referral_my, Button_left_ref_1)

namespace {

using RF = Referal_control;

constexpr int RF::*progress_slots[] = {&RF::progress_slot_1, &RF::progress_slot_2, &RF::progress_slot_3,
                                       &RF::progress_slot_4, &RF::progress_slot_5, &RF::progress_slot_6};
constexpr int players = std::size(progress_slots), chests_of_track = 5;

using Track = std::vector<Ref<RewardStars>> RF::*;
constexpr Track tracks[] = {&RF::reward_slot_1, &RF::reward_slot_2, &RF::reward_slot_3,
                            &RF::reward_slot_4, &RF::reward_slot_5, &RF::reward_slot_6};
constexpr Track own_tracks[] = {&RF::reward_slot_my_1, &RF::reward_slot_my_2};

// The answer: whether each reward was taken, then the invited players.
constexpr int first_chest = 1, final_rewards = 31, first_own_chest = 33, first_player = 43, fields_of_player = 9;

// The three views own no text, so an Invited must not outlive the fields it was read from.
// ShowReferrals keeps both within one call.
struct Invited {
    int id = 0, level = 0, server = 0, reputation = 0, seconds_away = 0, progress = 0;
    std::string_view name, avatar, frame;
};

// Each keeps his place, whatever is wrong with the rest of his record: his rewards stand beside it.
std::vector<Invited> read_invited(const Fields& fields) {
    std::vector<Invited> all;
    for (const Fields& record : records(fields, fields_of_player, first_player)) {
        // An empty id makes no entry, so later players move up. An id that can't be read becomes 0
        // instead and keeps its place.
        if (record[0].empty()) continue;
        auto number = [&](int field) { return read_int(record[field]).value_or(0); };
        all.push_back({.id = number(0),
                       .level = number(2),
                       .server = number(4),
                       .reputation = number(6),
                       .seconds_away = number(7),
                       .progress = number(8),
                       .name = record[1],
                       .avatar = record[3],
                       .frame = record[5]});
    }
    return all;
}

void show_player_row(Friend_info& row, const Invited& player) {
    row.friend_id = player.id;
    row.Text_Friend_Name->text = row.friend_name = player.name;
    row.friend_level = player.level;
    row.Text_Friend_level->text = std::to_string(player.level);
    row.serv_number = player.server;
    row.reputation = player.reputation;
    show_player(row.friend_avatar_image, row.friend_ramka_image, row.Reputation_back, player.avatar, player.frame,
                player.reputation);
    row.time_online = player.seconds_away;
    row.show_presence();
}

void show_invited(RF& panel, const std::vector<Invited>& invited) {
    // All six are cleared first, because the loop below only reaches the places that the answer
    // has a record for.
    for (auto progress : progress_slots) panel.*progress = 0;
    for (int i = 0; i < std::min(players, int(invited.size())); ++i) {
        const bool known = invited[i].id != 0;
        at(panel.Empty_Refs, i)->show(!known);
        if (known) panel.*progress_slots[i] = invited[i].progress;
        const Ref<Friend_info> row = at(panel.My_Refs, i);
        if (!row) continue;
        row->node()->show(known);
        if (known) show_player_row(*row, invited[i]);
    }
}

template <std::size_t size>
void show_tracks(RF& panel, const Track (&of)[size], const Fields& fields, int first,
                 void (RewardStars::*show)(bool, int, int)) {
    for (int line = 0; line < int(size); ++line)
        for (int place = 0; place < chests_of_track; ++place)
            if (const auto chest = at(panel.*of[line], place))
                (*chest.*show)(fields[first + line * chests_of_track + place] == "1", line + 1, place);
}

// For three players together, who must all have come to the end. It also unlocks a frame.
void show_final_reward(Ref<RewardStars> chest, bool& taken, bool is_taken, bool ready, Ref<SelectAvatar> frame) {
    // `taken` is the panel's own flag, which SwitchRef reads later. It and the frame are brought
    // up to date even when there is no chest to show.
    taken = is_taken;
    if (taken && frame) frame->lock(false);
    if (!chest) return;
    ready = ready && !taken;
    chest->Galka->show(taken);
    chest->Light_CanGet->show(ready);
    chest->insideGO->opacity = ready ? 1 : 0.33f;
    chest->node()->takes_touches = ready;
    if (taken) chest->node()->colour = {1, 1, 1, 0.33f};
}

// Where a track's bar stands: on the way from one point to the next.
float bar_value(const std::map<int, float>& points, int progress) {
    // With slider_points_ref a progress of 150 lies halfway from 100 to 200, so the bar stands at
    // 133 + 0.5 * 89 = 177.5. Past the last point it stays at that point's value. The map must not
    // be empty, and its first point must lie above 0, or the division below fails.
    const auto next = points.lower_bound(progress);
    if (next == points.end()) return points.rbegin()->second;
    // Before the first point the way starts at 0 with value 0: a progress of 25 gives 25 / 50 * 44
    // = 22.
    const auto [from, from_value] = next == points.begin() ? std::pair<const int, float>(0, 0) : *std::prev(next);
    const float way = float(progress - from) / float(next->first - from);
    return from_value + std::clamp(way, 0.f, 1.f) * (next->second - from_value);
}

}  // namespace

int Referal_control::progress(int line) const {
    return line >= 1 && line <= players ? this->*progress_slots[line - 1] : 0;
}

void Referal_control::show_final_rewards(bool first_taken, bool second_taken) {
    const auto& menu = *Game_Control::GC;
    const auto all_done = [&](int first) {
        // The slowest of the three decides, so the progress slots must be filled before this runs.
        return std::min({progress(first), progress(first + 1), progress(first + 2)}) >= steps_of_friends.back();
    };
    show_final_reward(reward_slot_final_1, reward_final_1, first_taken, all_done(1), at(menu.All_AvatarFrame_list, 11));
    show_final_reward(reward_slot_final_2, reward_final_2, second_taken, all_done(4), at(menu.All_ChatFrame, 3));
}

void Referal_control::ShowReferrals(const std::string& data, bool checkReward) {
    const Fields fields = split(data, mark::dash);
    // Fields 1 to 30 tell of the chests of six tracks, 31 and 32 of the final rewards, 33 to 42 of
    // the player's own two tracks, and the players follow from 43. A shorter answer changes
    // nothing.
    if (fields.size() < first_player) return;
    show_invited(*this, read_invited(fields));
    if (!checkReward) return;

    for (auto& mark : {Red_Point_Referral_root, Red_Point_Ref_1, Red_Point_Ref_2, Red_Point_Ref_3}) mark->hide();
    show_tracks(*this, tracks, fields, first_chest, &RewardStars::CheckStatusReferralReward);
    show_final_rewards(fields[final_rewards] == "1", fields[final_rewards + 1] == "1");
    // Rows and chests may be missing, but the bars are used unchecked: Slider_referral needs six
    // entries and Slider_referral_my two.
    for (int i = 0; i < players; ++i)
        at(Slider_referral, i)->slider->set(bar_value(slider_points_ref, progress(i + 1)));

    show_tracks(*this, own_tracks, fields, first_own_chest, &RewardStars::CheckStatusReferralRewardMy);
    const int level = Campaing_Level::CL->total_lastLevel;
    at(Slider_referral_my, 0)->slider->set(bar_value(slider_points_my_1, level));
    // The second track goes on where the first one ends.
    at(Slider_referral_my, 1)->slider->set(bar_value(slider_points_my_2, std::max(level, 269)));
}

void Referal_control::CheckRedCircle() {
    // The third point counts only while its tab can be reached; close_invitation hides that tab
    // and then has this worked out again.
    Red_Point_Referral_root->show(Red_Point_Ref_1->shown() || Red_Point_Ref_2->shown() ||
                                  (Button_left_ref_3->shown() && Red_Point_Ref_3->shown()));
}

// Who has come so far without having been invited can't be any more.
void Referal_control::close_invitation(int level_before) {
    const int level = Game_Control::Player_Level;
    // Only the step across the limit writes "0", and an inviter who was already named stays.
    if (level_before < last_level_of_invitation && level >= last_level_of_invitation && MyFatherRefer.empty())
        MyFatherRefer = "0";
    // Without a panel the "0" is still kept, and the panel's preparation hides the tab later. The
    // first tab is selected below because the hidden one may have been open.
    if (!RF || level < last_level_of_invitation || MyFatherRefer != "0") return;
    RF->Button_left_ref_3->hide();
    RF->CheckRedCircle();
    if (const Ref<SwitchButton> first_tab = RF->Button_left_ref_1) first_tab->SwitchRef();
}

// Three invited players on each of the first two tabs; on the third, who invited the player.
void SwitchButton::SwitchRef() {
    if (PrevSelectedRef == this) return;
    const auto& panel = *Referal_control::RF;
    take_place_of(PrevSelectedRef, panel.Selected_Ref);
    const bool locked = ValueSwitch == 2 && !panel.reward_final_1, inviter = ValueSwitch == 3;
    panel.Text_ref_bottom->show(!locked && !inviter);
    panel.Text_ref_bottom_block_2window->show(locked);
    panel.Text_ref_bottom_enterCode->show(inviter && Referal_control::MyFatherRefer.empty());
}

// Some players can't have an inviter any more.
ENGINE_AT_START(panel_preparations()["Panel_Referal"] = [](Control_Panel&) {
    Referal_control::RF->Button_left_ref_3->show(Referal_control::MyFatherRefer != "0");
    return true;
};)

static Form check_form(bool check_reward) {
    return session_form("m_checkRef").add("CheckReward", check_reward ? "True" : "False");
}

Task<> Referal_control::CheckReferral(bool checkReward) {
    const Reply reply = co_await post_quietly(ServerUrls::StatGetUrl, check_form(checkReward), {.players_words = true});
    if (!reply.arrived) co_await seconds(0.2);
    if (reply) ShowReferrals(reply.text, checkReward);
}

Task<> LoadData::CheckReferralReward(bool check_reward) {
    return start_up_load(33, ServerUrls::StatGetUrl, check_form(check_reward),
                         [=](const std::string& answer) {
                             Referal_control::RF->ShowReferrals(answer, check_reward);
                             return true;
                         },
                         {.players_words = true});
}
