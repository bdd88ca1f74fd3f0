// A message in the chat.
#pragma once

#include "engine/engine.h"

class Chat_text_info : public Component {
public:
    static inline int selected_player_id = 0;  // whose card or message was chosen last

    SCENE_NODES(Father)  // the message with all that belongs to it
};
