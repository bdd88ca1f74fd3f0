// How players are shown in lists, chats and boards.
#pragma once

#include "engine/engine.h"

Picture avatar_picture(std::string_view name);
Picture avatar_frame(std::string_view number);  // the first where there is no such frame

// The first three places have a medal, all others their number.
void show_place(int place, const std::array<Ref<Node>, 3>& medals, Ref<Node> number);

// The fields as the server sends them. What a row lacks is left out.
//     show_player(row->Player_Avatar, row->Player_Ramka, row->Reputation_back, fields[4], fields[5], row->reputation);
void show_player(Ref<Node> avatar, Ref<Node> frame, Ref<Node> reputation_back, std::string_view avatar_name,
                 std::string_view frame_number, int reputation);

// Red for a bad reputation and blue for a good one, the fuller the further it is from 0.
void show_reputation(Ref<Node> back, int reputation);
Picture reputation_background(int reputation);  // of a whole window
