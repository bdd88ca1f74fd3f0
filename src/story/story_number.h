// A chapter of the campaign's story, in scenes/story.xml. Its texts are "Story_text_NUMBER_LINE" in data/words.
#pragma once

#include "engine/engine.h"

class Story_number : public Component {
public:
    SCENE_MEMBERS(int, number)                          // 0 is the introduction, others are those of their easy levels
    SCENE_MEMBERS(std::vector<std::string>, name_unit)  // who speaks each line
    SCENE_MEMBERS(std::vector<int>, type_anim)          // and on which side; dialogue.cpp knows the numbers
    int current_step = 1;                               // the line that is shown
};
