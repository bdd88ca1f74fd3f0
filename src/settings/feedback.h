// Asks the player to rate the game, for a reward.
#pragma once

#include "engine/engine.h"

class Feedback : public Component {
public:
    static inline Ref<Feedback> FB;
    static inline bool alreadyshowedFeedback = false;  // the player has rated
    static inline bool _rewardAfterFeedback = false;   // the reward is shown when the player is back from rating

    SCENE_NODES(Panel_Feedback, Button_StartFeedback)

protected:
    void wake() override { FB = this; }
};
