// A message of the chat.
#pragma once

#include "engine/engine.h"

class Chat_text_info : public Component {
public:
    static inline int selected_player_id = 0;  // who gets the next private message

    SCENE_NODES(Father)  // the whole row
};
