// Leads a new player by the hand, and tells the campaign's story.
#pragma once

#include "engine/engine.h"

class Story : public Component {
public:
    static inline Ref<Story> ST;
    static inline int TutorialStep = 0;  // -1 once the tutorial is over

    bool FirstDialogue = false;  // the introduction was shown on this server
    bool _ShowStory = true;      // the player wants to be told the story

    // Its chapters, each told after the first victory on the easy level of its number. Many levels have none.
    SCENE_MEMBERS(Nodes, Array_Story)
    SCENE_NODES(Text_repeat_story,  // on a level's window: its chapter has been told
                BlackPanel)         // keeps the map dark until a chapter begins
    bool has_chapter(int number) const;

    // Hands that point at the control to press.
    SCENE_NODES(Tutorial_Show_Click_Artefact_left, Tutorial_Show_Click_Artefact_armor,
                Tutorial_Show_Click_Artefact_upgrade2, Tutorial_Show_Click_Left_lvl_up, Tutorial_Show_Click_Evolution)

    void TutorialStepChange(int value);
    // From each of these steps to another; at any other step nothing happens.
    static void move_on(const std::map<int, int>& steps);
    Task<> ShowPanelDialogue(int step, int mini_step);  // a chapter, from one of its lines on

protected:
    void wake() override { ST = this; }
};
