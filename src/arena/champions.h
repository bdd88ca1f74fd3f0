// The champions' boards: who is first in each of seven rankings, and the best players of the one that is shown.
#pragma once

#include "arena/champion_order.h"
#include "engine/engine.h"
#include "engine/text.h"

class Player_Leaders;

class Champions : public Component {
public:
    static inline Ref<Champions> CHP;

    // By ranking. The mark lies on the button of the one that is shown.
    SCENE_MEMBERS(Nodes, Button_Leader)
    SCENE_MEMBERS(std::vector<Ref<Player_Leaders>>, Top1stLeader)
    SCENE_NODES(Read_status_image)

    int shown_ranking() const;  // from 1 on, 0 for none
    void M_GetLeadersButtons(int typeLeader);
    Task<> load(int ranking);

    SCENE_NODES(Scroll_Champions)
    // The player's own place: a light behind his row, and a block of its own.
    SCENE_NODES(light_Leader, Leader_player_root, Text_player_leader_value, Text_player_myplace_leader,
                Top_1_Icon_myplace_leader, Top_2_Icon_myplace_leader, Top_3_Icon_myplace_leader)

protected:
    void wake() override { CHP = this; }

private:
    void mark_button(int ranking) const;
    void show(const std::string& answer, int ranking) const;
    void show_own(const Fields& own, int ranking) const;
    void show_first_places(std::string_view champions, int ranking) const;
    int show_rows(std::string_view champions, int ranking) const;
};
