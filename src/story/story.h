// Leads a new player by the hand, and tells the campaign's story.
#pragma once

#include "engine/engine.h"

class Control_Panel;
class Story_number;

class Story : public Component {
public:
    static inline Ref<Story> ST;
    static inline int TutorialStep = 0;  // -1 once the tutorial is over

    bool FirstDialogue = false;  // the introduction was shown on this server
    bool _ShowStory = true;      // the player wants to be told the story

    // Its chapters, each told after the first victory on the easy level of its number. Many levels have none.
    SCENE_MEMBERS(std::vector<Ref<Story_number>>, Array_Story)
    SCENE_NODES(Text_repeat_story,  // on a level's window: its chapter has been told
                BlackPanel)         // keeps the map dark until a chapter begins
    bool tells(int number) const;   // there is such a chapter, and the player wants to be told it

    // Hands that point at the control to press.
    SCENE_NODES(Tutorial_Show_Click_Artefact_left, Tutorial_Show_Click_Artefact_armor,
                Tutorial_Show_Click_Artefact_upgrade2, Tutorial_Show_Click_Left_lvl_up, Tutorial_Show_Click_Evolution)

    void TutorialStepChange(int value);
    // From each of these steps to another; at any other step nothing happens.
    static void move_on(const std::map<int, int>& steps);
    void resume_tutorial();  // a chapter has been told, or a new level has none

    Task<> ShowPanelDialogue(int step, int mini_step);  // a chapter, from one of its lines on

    // How it is told, in dialogue.cpp.
    int SelectedStory = -1;  // the chapter that is being told, -1 for none
    float timeSkip = 0;      // seconds for which taps are ignored
    SCENE_NODES(Panel_ShowDialogue, Dialogue_Location, Audio)
    SCENE_NODES(Dialogue_Left, Unit_StoryImageLeft, Text_NameUnitDialogue_Left, Text_Dialogue_Left)
    SCENE_NODES(Dialogue_Right, Unit_StoryImageRight, Text_NameUnitDialogue_Right, Text_Dialogue_Right)
    SCENE_NODES(Dialogue_Center, Text_Dialogue_Center)
    SCENE_NODES(Galka_Story)                                     // the setting's check mark
    SCENE_MEMBERS(Ref<Control_Panel>, Button_Close_PreviewCamp)  // of a level's window
    void NextStep();                                             // taps: on the dialogue,
    void ShowHistoryRepeat();                                    // on a level's window,
    void SwitchDialogue(bool load);                              // and on the setting, unless it is only to be applied

protected:
    void wake() override { ST = this; }
    void first_step() override;
    void step() override { timeSkip -= game_clock.delta; }

private:
    Ref<Story_number> chapter(int number) const;
    void end_chapter();
};
