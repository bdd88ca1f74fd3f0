// The card of one leader in the player's list.
#pragma once

#include "engine/engine.h"

class Leader : public Component {
public:
    static inline Ref<Leader> SelectedLeader;  // whose panel is open
    static inline int SelectedLeaderType = 0;

    int Type = 0, Grade = 0, Stars = 0;
    std::string Class;  // "Warrior", "Animal", "Defender", "Priest", "Slayer", "Mage"
    int Class_int = 0;  // 1 to 6 in the same order
    bool is_Gold = false;
    std::array<int, 5> Pas_type{};
    SCENE_MEMBERS(bool, skill_have)  // the leader has a passive
    int Campaign_elite = 0;          // the elite wave (1 to 3) that the leader was last chosen for

    // The check mark, and what covers a leader that can't be chosen; CV fades the whole card.
    SCENE_NODES(Galka, Block_leader, CV, Avatar_leader, GradeEllipse, BackEllipse, RamkaEllipse, Class_icon, GoldRamka,
                Stars_icon)

    void OpenPanelUnit();
    void LoadEvolutionTree();
    void ClearLeaderInBattlePreview();
};

inline Ref<Node> fading_part(const Leader& card) { return card.CV; }
