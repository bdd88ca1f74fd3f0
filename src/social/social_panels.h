// What the menu holds of mail, friends, avatars and other players.
#pragma once

#include "engine/engine.h"

class Mail;

struct SocialPanels {
    std::vector<Ref<Mail>> All_Mail_list;
    SCENE_NODES(Content_Mail, Panel_Empty_Mail)
    SCENE_NODES(Panel_Another_Unit_Info)  // the card of another player
};
