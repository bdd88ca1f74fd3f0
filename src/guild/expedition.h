// A row of the guild's expeditions.
#pragma once

#include "engine/engine.h"
#include "guild/guild_rules.h"

class Expedition : public Component {
public:
    int value = 0;  // length in minutes, which its reward grows with; 0 for none
    ExpeditionReward reward() const;

    SCENE_NODES(Text_name_expedit, Text_timer_exp, Text_gift_exped_guild, Text_gift_exped_person,
                Button_Expedition_Start, Text_progress, Slider_Progress_exped, Button_Expedition_End)

    void offer(int minutes);
    void show_name() const;
    void begin();
    void end();
};
