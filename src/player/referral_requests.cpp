// What the player does in the panel of invitations: he sends his link, names who invited him, and takes rewards.
#include "engine/numbers.h"
#include "engine/platform.h"
#include "engine/text.h"
#include "engine/words.h"
#include "items/goods.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "menu/reward_stars.h"
#include "net/error_list.h"
#include "net/load_data.h"
#include "net/server_urls.h"
#include "player/friend_info.h"
#include "player/referal_control.h"
#include "program/addresses.h"
#include "start/device_info.h"

OPERATIONS(Referal_control, CopyLink, ConvertToUppercase, M_ActivateReferral, M_GetReward, M_GetRewardMy,
           M_GetRewardFinal, M_DeleteRef)

void Referal_control::CopyLink() {
    // The path can begin with a slash because read_addresses has cut the one at the end of
    // web_address.
    platform.copy_text(localized("ref_share") + addresses.web_address +
                       "/s_viewer/ref.php?inviter=" + std::to_string(Game_Control::Player_ID));
    ErrorList::CheckError("Error: 10009");
}

void Referal_control::ConvertToUppercase() {
    constexpr int letters_of_a_code = 10;
    // The length is measured after the change to capitals. The button goes off again when the code
    // gets shorter or longer than ten.
    Input_RefCode->text = upper(Input_RefCode->text);
    enable(Button_Activate_Ref, length_in_units(Input_RefCode->text) == letters_of_a_code);
}

Task<> Referal_control::M_ActivateReferral() {
    // Both objects live until the coroutine ends, so they span the wait for the server and are
    // released on failure too.
    const Blocked blocked;
    const Pressed pressed(Button_Activate_Ref);
    const Form form = session_form("m_activateRef")
                          .add("deviceUniqueIdent", DeviceInfo::GetDeviceID())
                          .add("CodeRef", Input_RefCode->text);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    if (!reply) co_return;
    // A failed request leaves this empty, so the code can be entered again. Once it holds
    // something, SwitchRef no longer offers the entry.
    MyFatherRefer = reply.text;
    Text_ref_bottom_enterCode->hide();
}

namespace {

using Chests = std::vector<Ref<RewardStars>>;

// The chest's light is the only record of a waiting reward: the three M_GetReward methods and the
// red points go by it.
bool is_ready(const Ref<RewardStars>& chest) { return chest && chest->Light_CanGet->shown(); }
bool any_ready(std::initializer_list<const Chests*> tracks) {
    return std::ranges::any_of(tracks, [](auto* track) { return std::ranges::any_of(*track, is_ready); });
}

Task<Reply> claim(Form form) {
    // The block ends with this coroutine, before the caller goes on to show what was won.
    const Blocked blocked;
    const Reply reply = co_await post(ServerUrls::StatSetUrl, std::move(form));
    co_return reply;
}

// The later invited players, and the second half of the player's own way, bring the better ones. Of heroes the answer
// tells who they are; they wait in the bag.
void VisualGetReward(const RewardStars& chest, const std::string& heroes, bool better) {
    // The key is rew_number, and `better` picks the second name: number 3 gives Contr, or Contr_G
    // when better. A number without an entry, such as 2, stands for heroes and goes on to the
    // reward panel.
    static const std::map<int, std::array<std::string_view, 2>> goods{
        {1, {"k2", "k3"}}, {3, {"Contr", "Contr_G"}}, {4, {"c", "c"}}};
    if (const auto good = goods.find(chest.rew_number); good != goods.end())
        return give({{good_of_battle(good->second[better]), chest.countReward}});
    Game_Control& menu = *Game_Control::GC;
    menu.empty_reward_panel();
    LoadData::LD->GetInventoryHeroes(heroes, true, false);
    menu.open_reward_panel();
}

}  // namespace

void Referal_control::take(RewardStars& chest, const std::string& heroes, bool better) {
    // The chest is marked before the points are worked out anew from the lights of all tracks.
    // CheckRedCircle comes last because it sums up the three points set here.
    chest.mark_taken();
    chest.node()->takes_touches = false;
    VisualGetReward(chest, heroes, better);
    Red_Point_Ref_1->show(any_ready({&reward_slot_1, &reward_slot_2, &reward_slot_3}));
    Red_Point_Ref_2->show(any_ready({&reward_slot_4, &reward_slot_5, &reward_slot_6}));
    Red_Point_Ref_3->show(any_ready({&reward_slot_my_1, &reward_slot_my_2}));
    CheckRedCircle();
}

Task<> Referal_control::M_GetReward(Ref<RewardStars> targetItem) {
    if (Control_Panel::ignores_presses() || !is_ready(targetItem)) co_return;
    const int line = targetItem->rew_line, place = targetItem->rew_number;
    const Reply reply = co_await claim(session_form("m_GetRewardReferral")
                                           .add("ref_rew", place)
                                           .add("reward", formatted("rew_{0}_{1}", line, place))
                                           .add("RefId", at(My_Refs, line - 1)->friend_id));
    if (reply) take(*targetItem, reply.text, line > 3);
}

Task<> Referal_control::M_GetRewardMy(Ref<RewardStars> targetItem) {
    if (Control_Panel::ignores_presses() || !is_ready(targetItem)) co_return;
    const int line = targetItem->rew_line;
    const Reply reply = co_await claim(
        session_form("m_GetRewardReferralMy").add("reward", formatted("rew_my_{0}_{1}", line, targetItem->rew_number)));
    if (reply) take(*targetItem, reply.text, line > 1);
}

Task<> Referal_control::M_GetRewardFinal(Ref<RewardStars> targetItem) {
    if (Control_Panel::ignores_presses() || !is_ready(targetItem)) co_return;
    const int number = targetItem->typeReward;
    const Reply reply = co_await claim(session_form("m_GetRewardReferralFinal").add("number", number));
    // Only the flag of the reward just taken turns on; the other keeps its value. This goes past
    // take(), since it marks the chest and unlocks a frame but hands out no goods.
    if (reply) show_final_rewards(reward_final_1 || number == 1, reward_final_2 || number == 2);
}

// His place is free again. The rewards that he has brought stay taken.
Task<> Referal_control::M_DeleteRef() {
    const Ref<Friend_info> invited = Friend_info::SelectedFriendInfoSearch;
    if (Control_Panel::ignores_presses() || !invited) co_return;
    const Blocked blocked;
    const Reply reply =
        co_await post(ServerUrls::StatGetUrl, session_form("m_DeleteRef").add("refID", invited->friend_id),
                      {.players_words = true, .changes = true});
    if (!reply) co_return;
    Control_Panel::close_around(Game_Control::GC->Panel_Another_Unit_Info);
    // The answer is the list of invited players anew. With false only the rows and progress slots
    // follow it, while chests, final rewards and bars keep what they show.
    ShowReferrals(reply.text, false);
}
