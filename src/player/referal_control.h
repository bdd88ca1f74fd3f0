// Invited players: what they reached, and the rewards that this brings to both sides.
#pragma once

#include "engine/engine.h"

class Friend_info;
class RewardStars;
class SwitchButton;

class Referal_control : public Component {
public:
    static inline Ref<Referal_control> RF;
    // Who invited the player. Empty: he can still tell; "0": nobody, for good.
    static inline std::string MyFatherRefer;

    void CopyLink();  // by which others come, with words to send along
    void ConvertToUppercase();
    Task<> M_ActivateReferral();  // the code of who invited the player

    Task<> CheckReferral(bool checkReward);
    void ShowReferrals(const std::string& data, bool checkReward);
    void CheckRedCircle();
    static void close_invitation(int level_before);  // the player's, who may have reached a new one

    // Take a reward that is ready: for an invited player's progress, for the player's own, for three players together.
    Task<> M_GetReward(Ref<RewardStars> targetItem);
    Task<> M_GetRewardMy(Ref<RewardStars> targetItem);
    Task<> M_GetRewardFinal(Ref<RewardStars> targetItem);
    Task<> M_DeleteRef();  // the invited player whose profile is open

    // The invited players, and what stands in place of a missing one
    std::vector<Ref<Friend_info>> My_Refs;
    std::vector<Ref<Node>> Empty_Refs;
    // How far each of them is
    int progress_slot_1 = 0, progress_slot_2 = 0, progress_slot_3 = 0;
    int progress_slot_4 = 0, progress_slot_5 = 0, progress_slot_6 = 0;
    int progress(int line) const;  // from 1 to 6

    // Five rewards for the progress of each of them, and for the player's own in the campaign
    std::vector<Ref<RewardStars>> reward_slot_1, reward_slot_2, reward_slot_3;
    std::vector<Ref<RewardStars>> reward_slot_4, reward_slot_5, reward_slot_6;
    std::vector<Ref<RewardStars>> reward_slot_my_1, reward_slot_my_2;

    // For the first three and for the last three together
    Ref<RewardStars> reward_slot_final_1, reward_slot_final_2;
    bool reward_final_1 = false, reward_final_2 = false;  // taken

    // The bars of the tracks. Their rewards stand evenly, so a bar goes from point to point: progress and value.
    std::vector<Ref<Node>> Slider_referral, Slider_referral_my;
    std::map<int, float> slider_points_ref{{50, 44}, {100, 133}, {200, 222}, {300, 312}, {400, 400}};
    std::map<int, float> slider_points_my_1{{10, 29}, {75, 89}, {140, 149}, {200, 209}, {269, 269}};
    std::map<int, float> slider_points_my_2{{325, 298}, {375, 358}, {430, 418}, {485, 478}, {537, 537}};

    Ref<SwitchButton> Button_left_ref_1;

    SCENE_NODES(Panel_Referal, Selected_Ref, Text_ref_bottom,
                // The second tab is locked until the first final reward was taken
                Text_ref_bottom_block_2window,
                // The tab of who was invited, with the code to enter
                Button_left_ref_3, Text_ref_bottom_enterCode, Input_RefCode, Button_Activate_Ref,
                // A reward waits: on the main screen and by tab
                Red_Point_Referral_root, Red_Point_Ref_1, Red_Point_Ref_2, Red_Point_Ref_3)

protected:
    void wake() override { RF = this; }

private:
    void take(RewardStars& chest, const std::string& heroes, bool better);
    void show_final_rewards(bool first_taken, bool second_taken);
};
