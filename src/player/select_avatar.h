// An avatar, avatar frame or chat frame that the player may choose.
#pragma once

#include "engine/engine.h"

class SelectAvatar : public Component {
public:
    int type = 0;   // hero type of an avatar, number of a frame
    int grade = 0;  // the hero's evolution
    bool is_frame = false, is_gold = false, is_skin = false;

    SCENE_NODES(Avatar_image, Alpha_anim, Block_image)

    void Select();
    void lock(bool locked) {
        Block_image->show(locked);
        Avatar_image->material = locked ? "Grayscale" : "";
    }
};

// Frames are earned, and some are lost again: then the player wears the first one, which is everybody's.
void allow_frame(int place, bool allowed);  // in the list of frames
Task<> pass_on_frames_of_the_first();       // when a day has begun

// What an answer tells in threes.
struct Avatar {
    int type = 0, grade = 0;
    bool gold = false;
};
std::vector<Avatar> read_avatars(std::string_view list);

// That the player has just earned.
void earn_avatars(const std::vector<Avatar>& avatars);
void add_skin_avatar(int type, int form, int skin = 1);

inline Ref<Node> fading_part(const SelectAvatar& entry) { return entry.Alpha_anim; }
