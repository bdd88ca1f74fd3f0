// A row of the guild's expeditions.
#pragma once

#include "engine/engine.h"

class Expedition : public Component {
public:
    int value = 0;  // length in minutes, which its reward grows with; 0 for none

    SCENE_NODES(Text_name_expedit, Text_timer_exp, Text_gift_exped_guild, Text_gift_exped_person,
                Button_Expedition_Start, Text_progress)

    void offer(int minutes);
};
