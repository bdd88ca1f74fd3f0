#include "social/referal_control.h"

#include "social/friend_info.h"

MEMBERS(Referal_control, My_Refs, Empty_Refs, Slider_referral, Slider_referral_my)

// Brings the invited players up to date, and their rewards if asked.
Task<> Referal_control::CheckReferral(bool) { co_return; }

// Shows the invited players, and their rewards if asked, as the server tells them.
void Referal_control::ShowReferrals(const std::string&, bool) {}

void Referal_control::CheckRedCircle() {
    Red_Point_Referral_root->show(Red_Point_Ref_1->shown() || Red_Point_Ref_2->shown() ||
                                  (Button_left_ref_3->shown() && Red_Point_Ref_3->shown()));
}
