/*
 * Turns a player's avatar name, frame number, reputation and place into pictures, colours and
 * texts for rows and windows.
 */
#include "player/player_look.h"

#include "chat/chat.h"
#include "engine/numbers.h"
#include "start/bundle_holder.h"

Picture avatar_picture(std::string_view name) { return bundle_picture("a_" + std::string(name)); }

Picture avatar_frame(std::string_view number) {
    // Frames are numbered from 1 and the table from 0: "7" takes entry 6. Unreadable numbers and
    // those below 1 lead to the first frame.
    static const PictureTable frames("ramka_avatar", 13);
    const Picture frame = frames[std::max(read_int(number).value_or(1), 1) - 1];
    return frame ? frame : frames[0];
}

void show_player(Ref<Node> avatar, Ref<Node> frame, Ref<Node> reputation_back, std::string_view avatar_name,
                 std::string_view frame_number, int reputation) {
    avatar->picture = avatar_picture(avatar_name);
    frame->picture = avatar_frame(frame_number);
    show_reputation(reputation_back, reputation);
}

void show_reputation(Ref<Node> back, int reputation) {
    // The badge's pictures belong to the chat; until that exists the badge is left alone.
    if (!Chat::CH) return;
    back->picture = reputation < 0 ? Chat::CH->Reput_red : Chat::CH->Reput_blue;
    // Only the opacity varies: -51 gives 0.2, and from 255 on either side it stays at 1.
    back->colour = {1, 1, 1, std::min(std::abs(reputation / 255.f), 1.f)};
}

Picture reputation_background(int reputation) {
    return bundle_picture(reputation < 0 ? "reput_sprite_background_red" : "reput_sprite_background_blue");
}

void show_place(int place, const std::array<Ref<Node>, 3>& medals, Ref<Node> number) {
    // Place 2 lights the second medal and hides the number, place 4 shows "4", and 0 shows
    // neither.
    for (int medal = 1; auto& icon : medals) icon->show(medal++ == place);
    const bool numbered = place > std::ssize(medals);
    number->show(numbered);
    number->text = numbered ? std::to_string(place) : "";
}
