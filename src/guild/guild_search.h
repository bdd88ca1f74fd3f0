// A guild in the list of those that the player can join.
#pragma once

#include "engine/engine.h"
#include "engine/text.h"

class GuildSearch : public Component {
public:
    static inline Ref<GuildSearch> SelectedJoinGuild;          // the one joined last,
    static inline Ref<Node> Selected_Button_Join_Guild_Image;  // and its button

    int id_guild = 0;
    bool fill(const Fields& guild);  // false: it can't be read
    void SelectGuild();              // joins it

    SCENE_NODES(GuildSearchGO)  // the whole row
    SCENE_NODES(TextName, TextLevelGuild, TextMembers, TextNeedLevel, TextLanguage, Guild_Flag, Guild_Logo,
                Button_Join_Guild)
};
