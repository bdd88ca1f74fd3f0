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

    // Marks on the controls that the tutorial asks for. Some stand in the scene, each on its control; a step lays the
    // others on a card, a level or a reward. A hand points at them: pointing_hand.h.

    // The ways from the main screen, and back to it.
    SCENE_NODES(Tutorial_Show_Click_Campaing, Tutorial_Show_Click_Quest, Tutorial_Show_Click_Army,
                Tutorial_Show_Click_Summon, Tutorial_Show_Click_Adventure, Tutorial_Show_Click_Dungeon,
                Tutorial_Show_Click_Arena, Tutorial_Show_Click_Trial)
    SCENE_NODES(Tutorial_Show_Click_BackFromMap, Tutorial_Show_Click_BackFromQuest, Tutorial_Show_Click_BackHeroesPanel,
                Tutorial_Show_Click_BackHeroesInfo)

    // A battle: the level, its window, who fights.
    SCENE_NODES(Tutorial_Show_Click_1_level, Tutorial_Show_Click_2_level, Tutorial_Show_Click_3_level,
                Tutorial_Show_Click_4_level, Tutorial_Show_Click_5_level, Tutorial_Show_Click_6_level)
    SCENE_NODES(Tutorial_Show_Click_PreviewBattle, Tutorial_Show_Click_StartBattle)
    SCENE_NODES(Tutorial_Show_Click_AddUnit, Tutorial_Show_Click_AddUnit2, Tutorial_Show_Click_AddUnit3,
                Tutorial_Show_Click_AddUnit4, Tutorial_Show_Click_AddUnit5)

    SCENE_NODES(Tutorial_Show_Click_Quest_0,  // the achievements' tab
                Tutorial_Show_Click_Quest_1)  // the reward of the first one

    // A hero's panel: levels, artefacts, evolution.
    SCENE_NODES(Tutorial_Show_Click_Left_lvl_up, Tutorial_Show_Click_LvlUpHero)
    SCENE_NODES(Tutorial_Show_Click_Artefact_left, Tutorial_Show_Click_Artefact_equip,
                Tutorial_Show_Click_Artefact_armor, Tutorial_Show_Click_Artefact_upgrade,
                Tutorial_Show_Click_Artefact_upgrade2)
    SCENE_NODES(Tutorial_Show_Click_Evolution, Tutorial_Show_Click_EvolutionUnitPreview1,
                Tutorial_Show_Click_EvolutionUnitPreview2, Tutorial_Show_Click_Evol_preview, Tutorial_Show_Click_evol_1,
                Tutorial_Show_Click_evol_2, Tutorial_Show_Click_evol_3, Tutorial_Show_Click_startEvol)

    SCENE_NODES(Tutorial_Show_Click_StartSummon,
                block_summon_tutorial)  // lies over all that the summon screen offers besides

    // The first battle in the dungeon, its cell, and the lamp that is set there afterwards; the defence in the arena.
    SCENE_NODES(Tutorial_Show_Click_FirstDungeon, Tutorial_Show_Click_FirstDungeon2, Tutorial_Show_Click_FirstDungeon3)
    SCENE_NODES(Tutorial_Show_Click_Defense, Tutorial_Show_Click_DefenseSave)

    // Steps 46 to 48 lead into a mode. Their pointers go when the player has been there.
    static void end_visit(const std::set<int>& steps);
    static void end_dungeon_visit();  // its first lamp burns

    void TutorialStepChange(int value);
    // From each of these steps to another; at any other step nothing happens.
    static void move_on(const std::map<int, int>& steps);
    void resume_tutorial();  // a chapter has been told, or a new level has none
    void catch_up();         // tells the last victory's chapter, if nobody has told it yet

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
