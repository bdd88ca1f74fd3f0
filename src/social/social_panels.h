// What the menu holds of mail, friends, avatars and other players.
#pragma once

#include "engine/engine.h"

class Mail;
class Player_Arena;

struct SocialPanels {
    std::vector<Ref<Mail>> All_Mail_list;  // the newest first
    SCENE_NODES(Content_Mail, Panel_Empty_Mail)
    SCENE_NODES(Panel_Another_Unit_Info)  // the card of another player

    SCENE_NODES(Panel_Change_Avatar, Content_Avatar, Content_Avatar_Skin)

    SCENE_MEMBERS(std::vector<Ref<Player_Arena>>, Enemy_history)  // past arena battles
    SCENE_NODES(ParticleForLeader_History_Left, ParticleForLeader_History_Right)
};
