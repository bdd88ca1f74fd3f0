// One level of a campaign map, and its button.
#pragma once

#include "engine/engine.h"

class Friend_info;

class Map_Levels : public Component {
public:
    static inline int SelectedLevel = 0, SelectedLevelElite = 0;  // level numbers, 1 to 268
    static inline Ref<Map_Levels> SelectedMap;                    // the level that was tapped last

    int Number_Level = 0, Location = 0;
    // Of each difficulty: the stars won, and the text that tells who waits there.
    std::string dif_1 = "0", dif_2 = "0", dif_3 = "0", dif_4 = "0", dif_5 = "0";
    std::string preview_level_data_1, preview_level_data_2, preview_level_data_3, preview_level_data_4,
        preview_level_data_5;
    using Texts = std::array<std::string Map_Levels::*, 5>;  // by difficulty - 1
    static constexpr Texts star_texts = {&Map_Levels::dif_1, &Map_Levels::dif_2, &Map_Levels::dif_3, &Map_Levels::dif_4,
                                         &Map_Levels::dif_5},
                           previews = {&Map_Levels::preview_level_data_1, &Map_Levels::preview_level_data_2,
                                       &Map_Levels::preview_level_data_3, &Map_Levels::preview_level_data_4,
                                       &Map_Levels::preview_level_data_5};
    std::vector<Ref<Friend_info>> Friend_list;  // who have come so far; only the first is shown
    SCENE_MEMBERS(Nodes, Stars)
    SCENE_NODES(Text_number_level)

    const std::string& stars(int difficulty) const;    // of 1 to 5; "0" for any other
    const std::string& preview(int difficulty) const;  // likewise; empty for any other
    void take_stars(int difficulty, int won);
    void show_stars(int difficulty) const;

    void SelectLevel();
};
