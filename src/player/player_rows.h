// Rows of lists that show other players.
#pragma once

#include "engine/engine.h"

// What any row shows of a player, for the head of his profile.
struct PlayerInRow {
    int id = 0, level = 0, server = 0, reputation = 0;
    std::string name;
    Ref<Node> avatar, frame, reputation_back;
};
// `list` tells where the row stands: the profile offers what fits there.
void open_profile(const PlayerInRow& player, const std::string& list);

// In the arena: an opponent, a place of the top list, or a past battle.
class Player_Arena : public Component {
public:
    static inline int SelectedEnemy_ID = 0;  // the opponent of the next arena battle

    int Player_Id = 0, Player_Level = 0, Player_Power = 0;
    int serv_number = 0;  // the server that the player plays on
    int reputation = 0;
    int timeRecord = 0;  // tells which past battle it is

    SCENE_NODES(Father,  // the whole row
                CV, alpha_anim, Player_Avatar, Player_Ramka, Player_Rank, Reputation_back, Text_Level, Text_Name,
                Text_Power, Text_Arena_Place, Top_1, Top_2, Top_3, Arrow_history_result, icon_history_result,
                Text_History_time, Text_History_result, Text_History_place_before, Text_History_place_after)

    void ShowPlayer_From_Arena();
    void SetupAttack();  // against this player
};

// On a leader board.
class Player_Leaders : public Component {
public:
    int Player_Id = 0, Player_Level = 0;
    int serv_number = 0;  // the server that the player plays on
    int reputation = 0;

    SCENE_NODES(Father,  // the whole row
                CG_Father, alpha_anim, Player_Avatar, Player_Ramka, Reputation_back, Text_Level, Text_Name,
                Text_leader_value)

    void ShowPlayer_From_Leaders();
};
