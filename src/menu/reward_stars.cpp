/*
 * Draws a reward chest as closed, ready or taken, and asks the server for its content when it is
 * pressed. The state lives in the nodes themselves: the check mark means taken, a light means
 * ready, and is_ready reads them back before a request is started. Chests for invited players go
 * through show_chest, which also keeps the red points up to date.
 */
#include "menu/reward_stars.h"

#include "campaign/campaing_level.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "player/invitation_steps.h"
#include "player/referal_control.h"
#include "summon/summon_unit.h"

MEMBERS(RewardStars, needStarReward, typeReward, countReward, rew_line, rew_number)
OPERATIONS(RewardStars, OpenInfo, OpenInfoSummon)

static void show_chest(RewardStars& chest, bool taken, bool ready, Ref<Node> red_point) {
    chest.referral_reward_already_get = taken;
    chest.Galka->show(taken);
    chest.Light_CanGet->show(ready && !taken);
    chest.green_line_referral->image_on = ready || taken;
    chest.insideGO->opacity = taken ? 0.33f : 1;
    if (taken) {
        // A taken chest can't be pressed again, and it leaves the red points as they are.
        chest.node()->takes_touches = false;
        return;
    }
    // Shown but not hidden here, because several chests share one point and another may still be
    // ready.
    if (ready) red_point->show();
    Referal_control::RF->CheckRedCircle();
}

void RewardStars::CheckStatusReferralReward(bool alreadyGet, int line_referral, int slot_referral) {
    const auto& invited = *Referal_control::RF;
    show_chest(*this, alreadyGet, has_reached(steps_of_friends, slot_referral, invited.progress(line_referral)),
               line_referral < 4 ? invited.Red_Point_Ref_1 : invited.Red_Point_Ref_2);
}

void RewardStars::CheckStatusReferralRewardMy(bool alreadyGet, int line_referral, int slot_referral) {
    const InvitationSteps& steps = own_steps[line_referral == 1 ? 0 : 1];
    show_chest(*this, alreadyGet, has_reached(steps, slot_referral, Campaing_Level::CL->total_lastLevel),
               Referal_control::RF->Red_Point_Ref_3);
}

bool RewardStars::is_ready() const { return (Light_CanGet->shown() || Light_CanGet2->shown()) && !Galka->shown(); }

void RewardStars::mark_taken() {
    Galka->show();
    Light_CanGet->hide();
    Light_CanGet2->hide();
    insideGO->opacity = 0.33f;
}

void RewardStars::mark_waiting() {
    for (auto& mark : {Galka, Light_CanGet, Light_CanGet2}) mark->hide();
    insideGO->opacity = 1;
}

void RewardStars::OpenInfo() {
    const bool normal = Game_Control::GC->Canvas_Map->canvas_on, elite = Game_Control::GC->Canvas_Map_Elite->canvas_on;
    // Exactly one of the two maps must be on, as it decides which request is sent.
    if (Control_Panel::ignores_presses() || normal == elite) return;
    if (!is_ready()) return ErrorList::CheckError(Galka->shown() ? "Error: stars_taken" : "Error: stars_missing");
    SendData& requests = *SendData::SD;
    start(normal ? requests.GetRewardStars(needStarReward, this) : requests.GetRewardStarsElite(needStarReward, this));
}

void RewardStars::OpenInfoSummon() {
    constexpr int summons_for_a_hero = 100;
    if (Control_Panel::ignores_presses() || !is_ready()) return;
    const bool full = std::ssize(Game_Control::GC->All_Player_Units) >= Game_Control::Max_Unit;
    // The reward at 100 summons needs a free place among the units, so a full army is turned away
    // before the request.
    if (needStarReward == summons_for_a_hero && full) return ErrorList::CheckError("Error: 060");
    Summon_Unit::SU->start(Summon_Unit::SU->GetRewardSummon(needStarReward));
}
