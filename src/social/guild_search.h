// A row of the guilds that the player may join.
#pragma once

#include "engine/engine.h"

class GuildSearch : public Component {
public:
    // The row whose join button was pressed last, and that button
    static inline Ref<GuildSearch> SelectedJoinGuild;
    static inline Ref<Node> Selected_Button_Join_Guild_Image;

    void SelectGuild();

    int id_guild = 0;

    SCENE_NODES(GuildSearchGO, TextName, TextLevelGuild, TextMembers, TextNeedLevel, TextLanguage, Guild_Flag,
                Guild_Logo, Button_Join_Guild)
};
