// The battle generator, a scene of its own: any heroes, creatures and leaders are set against each other, and the
// battle between them is made on this device. The set-up is stored with every change.
#pragma once

#include "engine/engine.h"

class Battle_Leader;
class EvolutionInfoTree;
class EvolutionLinks;
class SelectTypeUnit;
class Unit;

constexpr int final_form = 4;  // its stars; a red one has more

class Control_Heroes : public Component {
public:
    static inline Ref<Control_Heroes> CH;
    static inline bool _LaunchBattle = false;  // from the first launch on the scene begins with a battle

    // By type; entry 0 holds none. The battles of this scene read them too.
    std::vector<Ref<EvolutionInfoTree>> AllUnits_Evol;

    // Slots 0 to 5 are the left side's, 6 to 11 the right side's. One without a type is empty.
    SCENE_MEMBERS(std::vector<Ref<Unit>>, AllUnitsPreview)
    SCENE_MEMBERS(Ref<Battle_Leader>, Left_Leader, Right_Leader)
    SCENE_NODES(Panel_Prebattle, Button_Close_root)
    SCENE_NODES(Panel_Units)               // shows the slots while no picker is open
    SCENE_NODES(Button_Launch, Text_need)  // and what it waits for
    void CheckButtonLaunch();
    void LaunchBattle();
    void ClosePanelPrebattle();  // back to the battle that is running
    void ShowPanelAfterEnd();

    // Who is being edited, and what is chosen for him: it reaches the slot when it is accepted. The preview's Grade is
    // a form from 0 to 8, whatever red stars it has.
    Ref<Unit> SelectedUnitSlot;
    static inline Ref<Battle_Leader> SelectedLeaderSlot;
    SCENE_MEMBERS(Ref<Unit>, PreviewSlotUnit)
    SCENE_NODES(Panel_SelectUnits, Panel_SelectLeader)  // the two pickers
    SCENE_NODES(Button_SelectUnit, Button_delete)
    SCENE_NODES(Level_Input, Galka_gold)
    SCENE_NODES(circle_red, Galka_red, Star_Input)  // four-star forms can be red, with up to five red stars
    void SelectUnit(Ref<Unit> target);
    void SelectLeader(Ref<Battle_Leader> target);
    void ChangeLevel();
    void ChangeStar();
    void ChangeGold();
    void ChangeRed();
    void AcceptSelectUnit();
    void DeleteUnit();
    void CloseSelectUnits();

    // Lists of types by type - 1, with gaps where there is no such type; one class is shown at a time.
    std::vector<Ref<::SelectTypeUnit>> AllUnitsType, AllLeaderType;
    SCENE_NODES(SelectedType)  // marks the chosen one
    SCENE_NODES(List_UnitsType, List_LeaderType)
    SCENE_MEMBERS(Nodes, Class_tabs)  // of both pickers, by class number
    void ShowClass(int Class_int);

    // What is chosen in the middle of both pickers: a form in the hero's evolution tree, or the stars of a creature.
    int selectedTypeUnit = 0;
    SCENE_NODES(Panel_Evolution_tree, Text_no_type, Units_Heroes_root, Neutral_Heroes_root)
    SCENE_NODES(Selected_Evolution_Ramka, Selected_Evolution_Ramka_neutral)
    SCENE_MEMBERS(std::vector<Ref<Unit>>, AllNeutralPreview)  // from one star on
    SCENE_MEMBERS(Picture, Sprite_Icon_normal, Sprite_Icon_black)
    void SelectTypeUnit(int typeUnit);
    void SelectTypeLeader(int typeUnit);
    void SelectEvolutionUnit(Ref<EvolutionLinks> unit);
    void SelectNeutralUnit(Ref<Unit> target);

    // Extra stats of a slot, in per cent.
    SCENE_NODES(Panel_Stats)
    SCENE_NODES(Slider_Evasion, Slider_CritChange, Slider_CritDamage, Slider_IgnoreDefense, Slider_DamageReduction)
    SCENE_NODES(Total_Stat_Evasion, Total_Stat_CritChange, Total_Stat_CritDamage, Total_Stat_IgnoreDefense,
                Total_Stat_DamageReduction)
    void OpenPanelStats(Ref<Node> target);  // any part of the slot's card
    void ChangeSliders();
    void AcceptStatsChange();

    // Shown while the pictures are fetched for the first time.
    SCENE_NODES(BackLoadData, LoadBarAssetBundle, progressText)
    Task<> DownloadAssetBundleFromServer();

    SCENE_MEMBERS(Colour, selectUnit_color_normal, color_soon_text)  // of a leader's skills, in the battle

protected:
    void wake() override;
    void first_step() override;
    void step() override;

private:
    Task<> begin();
    void read_set_up();
    void show_set_up();

    void open_picker(const Ref<Node>& picker, bool filled);
    bool picks_leader() const { return Panel_SelectLeader->shown(); }
    void finish_writing();
    void set_red(int stars);
    int final_stars() const;
    void set_level(int level);
    void show_preview();

    void list_types();
    Ref<::SelectTypeUnit> add_type(const Ref<Node>& list, int type, void (Control_Heroes::*choose)(int));
    void mark_type(const std::vector<Ref<::SelectTypeUnit>>& types, int type);

    void draw_trees();
    void forget_choice();
    void take_choice();
    void LoadEvolutionTree();
    void show_tree();
    void show_portraits();
    void show_creature();
    void clear_marks(const EvolutionInfoTree& tree);

    void show_progress(std::int64_t received, std::int64_t size);

    void repeat_battle();
    float result_shown_ = 0;  // seconds

    Ref<Node> written_field_;  // the last that the player wrote into
};
