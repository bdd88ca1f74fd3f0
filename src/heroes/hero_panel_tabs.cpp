// The tabs at the side of the hero panel and of the leader panel.
#include "engine/words.h"
#include "heroes/leader.h"
#include "heroes/shown_stats.h"
#include "menu/game_control.h"
#include "story/story.h"

OPERATIONS(Game_Control, SwitchInfoHeroes, SwitchInfoLeaders)

namespace {

// These are the numbers that SwitchInfoHeroes takes. hero_tabs must keep the same order, since a
// tab is found there at its number - 1.
enum { stats = 1, artefacts, evolution, special_artefacts };

// Pointers to members, so the tables can be written once and the nodes are looked up in the panel
// only when a tab is opened.
struct Tab {
    Ref<Node> HeroPanel::*panel, HeroPanel::*button;
};
const Tab hero_tabs[] = {
    {&HeroPanel::Panel_Info_left, &HeroPanel::Left_Button_Info},
    {&HeroPanel::Panel_Artefact_left, &HeroPanel::Left_Button_Artefact},
    {&HeroPanel::Panel_evolution_left, &HeroPanel::Left_Button_Evolution},
    {&HeroPanel::Panel_Artefact_powerful_left, &HeroPanel::Left_Button_Equip_uniq},
};
// Here evolution is number 2, not 3 as in the enum, and it opens the same panel as for heroes.
const Tab leader_tabs[] = {
    {&HeroPanel::Panel_Info_left_Leader, &HeroPanel::Left_Button_Info_Leader},
    {&HeroPanel::Panel_evolution_left, &HeroPanel::Left_Button_Evolution_Leader},
};

// While the tutorial asks for a tab, a hand points at it until it is open.
struct Hint {
    // The values of Story::TutorialStep at which the hand may be shown.
    std::set<int> steps;
    int tab;
    Ref<Node> Story::*hand;
};
const Hint hints[] = {
    {{18, 19}, artefacts, &Story::Tutorial_Show_Click_Artefact_left},
    {{12, 34}, stats, &Story::Tutorial_Show_Click_Left_lvl_up},
    {{35}, evolution, &Story::Tutorial_Show_Click_Evolution},
};

// Exactly one panel of the table is left shown. The number counts from 1 and isn't checked here;
// both callers reject others first.
void open_tab(HeroPanel& panel, std::span<const Tab> tabs, int number, Ref<Node> marker) {
    const Tab& open = tabs[number - 1];
    for (const Tab& tab : tabs) (panel.*tab.panel)->show(&tab == &open);
    // The one marker moves from button to button as its first child; its position and scale are
    // set again under each new parent.
    marker->set_parent(panel.*open.button);
    marker->set_sibling_index(0);
    marker->position = {1, 1};
    marker->scale = {1, 1};
}

}  // namespace

void Game_Control::SwitchInfoHeroes(int value) {
    // A tap on the open tab does nothing, so the evolution tree isn't loaded again either.
    if (value == Heroes_Info_tab || value < stats || value > special_artefacts) return;
    Heroes_Info_tab = value;
    // Leaving the tree, or passing between other tabs, cancels the calls of BlinkEvolutionStart.
    if (value != evolution) {
        for (auto& burst : Particles_Lvl_Up_Hero) burst->hide();
        cancel_calls<&Game_Control::BlinkEvolutionStart>();
    }
    if (value == evolution || value == special_artefacts) end_stat_changes();
    // Needs a selected hero, whose type names the tree and who loads it.
    if (value == evolution) {
        Text_Name_ClassEvol->text = localized("class_name_evol_" + std::to_string(Unit::SelectedUnit->Type));
        Unit::SelectedUnit->LoadEvolutionTree();
        BlinkEvolutionStart();
    }
    open_tab(*this, hero_tabs, value, Icon_Select_Left_Line);
    Unit_Image_Root->show(value != evolution);
    // At step 18 the hand points at the artefacts until tab 2 is open. Hands whose steps don't
    // include the current one are left as they are.
    for (const Hint& hint : hints)
        if (hint.steps.contains(Story::TutorialStep)) ((*Story::ST).*hint.hand)->show(value != hint.tab);
}

void Game_Control::SwitchInfoLeaders(int value) {
    if (value == Leaders_Info_tab || value < 1 || value > 2) return;
    Leaders_Info_tab = value;
    const bool tree = value == 2;
    // Title and tree come from the selected leader, so one must be set before tab 2 is opened.
    if (tree) {
        Text_Name_ClassEvol->text = localized("class_name_evol_" + std::to_string(Leader::SelectedLeaderType));
        Leader::SelectedLeader->LoadEvolutionTree();
        BlinkEvolutionStart();
    }
    open_tab(*this, leader_tabs, value, Icon_Select_Left_Line_Leader);
    Leader_Image_Root->show(!tree);
}
