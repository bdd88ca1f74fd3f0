// The labyrinth's map: locations to explore, and zones between them that can be improved.
#pragma once

#include "engine/engine.h"

class Map_Labyrinth : public Component {
public:
    int changes = 0;  // today's blessings less curses of the zones around

    SCENE_NODES(Icon_Buff, Icon_Debuff, Text_count_Buff)
};

class Zone_Labyrinth : public Component {
public:
    int changes = 0;                           // today's blessing, or curse when negative
    std::vector<Ref<Map_Labyrinth>> Near_map;  // the locations around
};

class Labyrinth : public Component {
public:
    static inline Ref<Labyrinth> Lab;
    static inline int SelectedLevel = 0, SelectedMap = 0;  // the chosen difficulty, 1 to 15, and location, from 1

    bool lab_is_loaded = false;
    bool _lab_changes_map = false;   // today's blessing or curse is chosen
    bool _rune_already_get = false;  // today's runes are collected
    int Try_Enter = 0;               // entries left today
    int changedMap = 0;              // moves to another location today; each makes the next dearer
    int Lab_best_upgrade_zone = 0;   // all zone upgrades so far
    float percent_best_synth = 0;    // what they add to the chance of the best leader synthesis

    std::vector<Ref<Map_Labyrinth>> Array_Map_Lab;  // location n is entry n - 1
    std::vector<Ref<Zone_Labyrinth>> ZoneLab;       // in the order of the server's answers

    SCENE_NODES(Panel_Labyrinth, Button_BlessZone, Button_CurseZone, Text_bless_zone_button, Text_curse_zone_button,
                ButtonGetRune, icon_getlab_rune, Red_Point_LabRune)

    // The chosen difficulty: the energy that it takes, the way to its battle, and to a victory without one where its
    // icon allows that.
    SCENE_NODES(Text_Have_Energy_Lab, Button_Select_Hero_Labyrinth, Button_WinLab_auto)
    SCENE_MEMBERS(Nodes, icon_auto_available)
    void show_energy();

    void CheckReputation();      // shows the player's reputation, good in blue and bad in red
    void CheckRewardForReput();  // marks the rewards that it has earned

protected:
    void wake() override { Lab = this; }
};
