// Asks the player to rate the game, for a reward.
#pragma once

#include "engine/engine.h"

class Control_Panel;

class Feedback : public Component {
public:
    static inline Ref<Feedback> FB;
    static inline bool alreadyshowedFeedback = false;  // the player has rated
    static inline bool _rewardAfterFeedback = false;   // the reward is shown when the player is back from rating

    void SelectStarFeedback(int value);  // 1 to 5
    Task<> StartFeedback();

    int selected_star = 0;  // none yet
    SCENE_NODES(star_feedback_1, star_feedback_2, star_feedback_3, star_feedback_4, star_feedback_5)
    SCENE_MEMBERS(Colour, active_star, inactive_star)
    SCENE_NODES(Panel_Feedback, Button_StartFeedback)
    SCENE_MEMBERS(Ref<Control_Panel>, Button_Close_Feedback)

protected:
    void wake() override { FB = this; }
};
