// The steps of the tutorial: which pointers each shows, and which controls it closes because they would lead away from
// them.
#include <limits>

#include "campaign/campaign_map.h"
#include "campaign/map_levels.h"
#include "dungeon/dungeon_control.h"
#include "formations/formations.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/unit.h"
#include "items/artefact_slot.h"
#include "items/inventory.h"
#include "menu/game_control.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "story/lessons.h"
#include "story/story.h"
#include "story/tutorial.h"

namespace {

using Effect = std::function<void()>;
using Effects = std::vector<Effect>;

// Pointers go by the ends of their names: "Quest_0" is Story::Tutorial_Show_Click_Quest_0.
Ref<Node> pointer(const std::string& name) {
    // A name is sought first as it stands, like "block_summon_tutorial", then behind the prefix. A
    // misspelt one throws only when its step runs, not when the table is built.
    const auto& members = type_of<Story>().members;
    auto member = members.find(name);
    if (member == members.end()) member = members.find("Tutorial_Show_Click_" + name);
    if (member == members.end()) throw std::runtime_error("the tutorial has no pointer " + name);
    return *static_cast<Ref<Node>*>(member->second.place(*Story::ST));
}

// The effect keeps the bare pointer to the text and splits it when it runs, so names must live as
// long as the table, as a literal does. The marks are looked up only then, too, since Story::ST
// isn't set yet while the table is built.
Effect show(const char* names) {
    return [names] {
        for (auto& name : types::words(names)) pointer(name)->show();
    };
}

// A hero's card may go, and would take what lies on it with it.
void put_away(Ref<Node> mark) {
    mark->hide();
    if (mark->get_in_parents<Unit>()) mark->set_parent(Story::ST->node());
}

Effect hide(const char* names) {
    return [names] {
        for (auto& name : types::words(names)) put_away(pointer(name));
    };
}

// The tab is held by reference and compared when the step runs; a copy would keep the number from
// the time the table was built. With Heroes_Info_tab at 1, stats hides the pointer and evolution,
// 3, shows it.
Effect show_unless_open(const char* name, const int& open_tab, int tab) {
    return [name, &open_tab, tab] { pointer(name)->show(open_tab != tab); };
}

// Controls are counted from 0, up to the last one that is meant.
using Controls = std::function<Nodes()>;
// Serves as the end of a range and as the sibling index in lay_on(). In some_of() the size of the
// list ends the loop first, so the counter never runs past this value.
constexpr int all = std::numeric_limits<int>::max();

// Cuts the range at the end of the list and leaves out empty places: 0 to 4 over three heroes
// gives three nodes at most. A single place gives one node or none.
template <class List>
Nodes some_of(const List& list, int first, int last) {
    Nodes nodes;
    for (int place = first; place < std::ssize(list) && place <= last; ++place)
        if (list[place]) nodes.push_back(list[place]->node());
    return nodes;
}

// The result is asked anew each time an effect runs, so it finds the levels that are there at that
// moment. levels(0, 2) means the first three.
Controls levels(int first, int last) {
    return [=] { return some_of(Campaing_Level::CL->AllCampaing_Levels, first, last); };
}
Controls level(int place) { return levels(place, place); }
Controls heroes(int first, int last) {
    return [=] { return some_of(Game_Control::GC->All_Player_Units, first, last); };
}
Controls hero(int place) { return heroes(place, place); }
Controls knight(int place) {
    return [=] { return some_of(knights(), place, place); };
}
Controls knight_of_one_star(int place) {
    return [=] { return some_of(knights_of_one_star(), place, place); };
}
Controls artefact_slots(int first, int last) {
    return [=] { return some_of(Inventory::Inv->UnitArtifacts, first, last); };
}
Controls fusion_slots(int first, int last) {
    return [=] { return some_of(Game_Control::GC->Icon_Unit_Evol_info, first, last); };
}
Controls button(Ref<Node> Tutorial::*way) {
    return [=] { return Nodes{(*Tutorial::TUT).*way}; };
}
// The buttons are given as members, to be read from Tutorial::TUT when an effect runs. These
// constants have to stand above steps, which copies them while it is built: globals of one file
// are initialised from top to bottom.
const Controls heroes_button = button(&Tutorial::Button_Army), bag_button = button(&Tutorial::Button_Bag),
               summon_button = button(&Tutorial::Button_Summon);
Nodes first_reward() {
    const Ref<Quest> levels = at(Game_Control::GC->All_quest_Achievement, achievement::campaign_levels);
    return levels ? Nodes{levels->Button_RewardQuest} : Nodes();
}

// Nothing remembers how a control was before: what one step closes stays closed until another
// effect opens it. Step 18 closes artefact slots 0 to 5, step 19 opens slot 2 alone, and step 20
// opens them all again.
Effect set_touchable(const Controls& controls, bool answers) {
    return [=] {
        for (auto& control : controls()) control->takes_touches = answers;
    };
}
Effect touchable(const Controls& controls) { return set_touchable(controls, true); }
Effect untouchable(const Controls& controls) { return set_touchable(controls, false); }

// As a child of the control the mark stands for it, since Pointer::answers() tests whether a tap
// reaches the parent. Position and scale are reset after the move, as they count from the new
// parent. Only the first control is used; with none the mark is put away, so that it doesn't stay
// on an old one.
void lay_on(Ref<Node> mark, const Nodes& controls) {
    if (controls.empty()) return put_away(mark);
    mark->set_parent(controls[0]);
    mark->set_sibling_index(all);
    mark->position = {};
    mark->scale = {1, 1, 1};
    mark->show();
}
Effect attach(const char* name, const Controls& control) {
    return [=] { lay_on(pointer(name), control()); };
}

// Effects run in the order of the list, so a later one overrides an earlier one. The list is
// copied into the result, which outlives the braces it was written in.
Effect one_after_the_other(const Effects& effects) {
    return [=] {
        for (auto& effect : effects) effect();
    };
}

// The first is compared with SelectedQuestType, the other three with Heroes_Info_tab, so the two
// that are 2 don't clash.
constexpr int achievements = 2, stats = 1, artefacts = 2, evolution = 3;  // tabs

// The player may have looked at other places of the map.
Effect lead_to_level(const char* name, int place) {
    // Places count from 0 but the names of the pointers from 1: "2_level" belongs to place 1.
    // Without a level there the map isn't moved.
    return one_after_the_other({attach(name, level(place)), [=] {
                                    const CampaignMap map = normal_map();
                                    if (const auto level = at(map.levels, place)) map.go_to(level->Location);
                                }});
}

// Several pointers are shown together, and PointingHand picks the first that answers now. So they
// can lead from the map to the quests, to the tab and to the reward without a step for each
// screen.
Effect lead_to_reward() {
    return one_after_the_other({show("BackFromMap Quest"), attach("Quest_1", first_reward),
                                show_unless_open("Quest_0", Game_Control::SelectedQuestType, achievements)});
}

// All heroes are closed before the one is opened; the other way round he would be closed as well.
// If he isn't there, nobody can be chosen and the pointer is put away.
Effect let_choose_only(const Controls& hero) {
    return one_after_the_other({untouchable(heroes(0, all)), touchable(hero), attach("AddUnit", hero)});
}

// Who stands beside a hero of his type can't be placed, and isn't waited for.
Effect check_formation(int count) {
    // A hero is missing while neither his Galka nor his Block_double is shown; an empty place
    // isn't waited for. With a count of 3 and only the second hero missing, AddUnit2 is laid on
    // his card, AddUnit and AddUnit3 are put away, and StartBattle stays hidden. The count can be
    // 5 at most, as there is no pointer AddUnit6.
    return [count] {
        bool complete = true;
        for (int place = 0; place < count; ++place) {
            const Ref<Unit> hero = at(Game_Control::GC->All_Player_Units, place);
            const bool missing = hero && !hero->Galka->shown() && !hero->Block_double->shown();
            lay_on(pointer(place ? "AddUnit" + std::to_string(place + 1) : "AddUnit"),
                   missing ? Nodes{hero->node()} : Nodes());
            // The loop goes on after the first missing hero, because each place has to have its
            // own pointer laid on a card or put away.
            complete &= !missing;
        }
        pointer("StartBattle")->show(complete);
        if (!complete) wake_button(Game_Control::GC->Button_StartBattle, false);
    };
}

struct Step {
    int number;
    Effects effects;
};

// Rows are found by their number, not by their place. Each tells only what changes, so what a row
// shows has to be hidden by a later one. Story::resume_tutorial() may run the current row again,
// so its effects must bear repeating.
const Step steps[] = {
    // The first battle: the map, the level's window, the formation without and with the hero. Then the reward.
    {1, {show("Campaing"), lead_to_level("1_level", 0)}},
    {2, {hide("1_level"), show("PreviewBattle")}},
    {3, {hide("StartBattle"), attach("AddUnit", hero(0))}},
    {4, {hide("AddUnit"), show("StartBattle")}},
    {5,
     {hide("Campaing 1_level PreviewBattle StartBattle"), lead_to_reward(), show("Quest_0"),
      untouchable(levels(0, 1))}},
    {6, {hide("Quest_0")}},

    // The second battle.
    {7,
     {hide("Quest Quest_0 Quest_1 BackFromMap AddUnit AddUnit2"), show("Campaing BackFromQuest"),
      lead_to_level("2_level", 1), untouchable(level(0)), touchable(level(1))}},
    {8, {hide("2_level"), show("PreviewBattle")}},
    {9, {check_formation(2)}},
    {10,
     {hide("Campaing 2_level PreviewBattle StartBattle BackFromQuest"), untouchable(levels(0, 2)), lead_to_reward()}},
    {11, {hide("Quest_0")}},

    // The first hero's next level.
    {12,
     {hide("Quest Quest_0 Quest_1 BackFromMap"), show("BackFromQuest Army LvlUpHero"), untouchable(levels(0, 2)),
      attach("AddUnit", hero(0)), show_unless_open("Left_lvl_up", Game_Control::Heroes_Info_tab, stats)}},

    // The third battle.
    {13,
     {hide("LvlUpHero Left_lvl_up Army AddUnit AddUnit2 AddUnit3 BackFromQuest"),
      show("Campaing BackHeroesPanel BackHeroesInfo"), lead_to_level("3_level", 2), untouchable(levels(0, 1)),
      touchable(level(2))}},
    {14, {hide("BackHeroesPanel 3_level"), show("PreviewBattle")}},
    {15, {check_formation(3)}},
    {16,
     {untouchable(heroes_button), untouchable(bag_button),
      hide("Campaing 3_level PreviewBattle StartBattle BackFromQuest"), untouchable(levels(0, 3)), lead_to_reward()}},
    {17, {untouchable(heroes_button), untouchable(bag_button), hide("Quest_0")}},

    // An artefact is put on, and upgraded.
    {18,
     {hide("BackHeroesPanel BackHeroesInfo Quest Quest_0 Quest_1 BackFromMap"), untouchable(levels(0, 3)),
      untouchable(bag_button), touchable(heroes_button), attach("AddUnit", hero(0)), untouchable(heroes(1, all)),
      show("BackFromQuest Army Artefact_equip"), untouchable(artefact_slots(0, 5)),
      show_unless_open("Artefact_left", Game_Control::Heroes_Info_tab, artefacts)}},
    {19,
     {hide("Artefact_equip"), untouchable(levels(0, 3)), untouchable(bag_button), attach("AddUnit", hero(0)),
      untouchable(heroes(1, all)), show("Army Artefact_armor Artefact_upgrade Artefact_upgrade2"),
      untouchable(artefact_slots(0, 5)), touchable(artefact_slots(2, 2)),
      show_unless_open("Artefact_left", Game_Control::Heroes_Info_tab, artefacts)}},

    // The fourth battle.
    {20,
     {hide("BackFromQuest Artefact_left Artefact_armor Artefact_upgrade Artefact_upgrade2 Army"),
      hide("AddUnit AddUnit2 AddUnit3 AddUnit4"), touchable(heroes_button), touchable(bag_button),
      touchable(heroes(0, all)), touchable(artefact_slots(0, 5)), show("Campaing BackHeroesPanel BackHeroesInfo"),
      lead_to_level("4_level", 3), untouchable(levels(0, 2)), touchable(level(3))}},
    {21, {hide("BackHeroesPanel 4_level"), show("PreviewBattle")}},
    {22, {check_formation(4)}},
    {23,
     {hide("BackFromQuest Campaing PreviewBattle StartBattle BackHeroesInfo BackHeroesPanel 4_level"),
      untouchable(levels(0, 4)), lead_to_reward()}},
    {24, {hide("Quest_0")}},

    // The fifth battle.
    {25,
     {hide("Quest Quest_0 Quest_1 BackFromMap AddUnit AddUnit2 AddUnit3 AddUnit4 AddUnit5"),
      show("Campaing BackFromQuest"), lead_to_level("5_level", 4), untouchable(levels(0, 3)), touchable(level(4))}},
    {26, {hide("BackHeroesPanel 5_level"), show("PreviewBattle")}},
    {27, {check_formation(5)}},
    {28,
     {hide("Campaing PreviewBattle StartBattle BackHeroesInfo BackHeroesPanel 5_level BackFromQuest"),
      untouchable(levels(0, 5)), lead_to_reward()}},
    {29, {hide("Quest_0")}},

    // The sixth battle.
    {30,
     {hide("Quest Quest_0 Quest_1 BackFromMap"), show("Campaing BackFromQuest"), lead_to_level("6_level", 5),
      untouchable(levels(0, 4)), touchable(level(5))}},
    {31, {hide("BackHeroesPanel 6_level"), show("PreviewBattle StartBattle")}},
    {32,
     {untouchable(summon_button),
      hide("Campaing PreviewBattle StartBattle BackHeroesInfo BackHeroesPanel 6_level BackFromQuest"),
      untouchable(levels(0, 6)), lead_to_reward()}},
    {33, {hide("Quest_0")}},

    // A hero is raised to his highest level, and evolves.
    {34,
     {untouchable(summon_button), untouchable(levels(0, 6)), hide("Quest Quest_0 Quest_1 BackFromMap"),
      show("BackFromQuest Army LvlUpHero"), let_choose_only(knight(0)),
      show_unless_open("Left_lvl_up", Game_Control::Heroes_Info_tab, stats)}},
    {35,
     {hide("LvlUpHero Left_lvl_up evol_2 evol_3 startEvol"), untouchable(summon_button), untouchable(levels(0, 6)),
      show("Army EvolutionUnitPreview1 EvolutionUnitPreview2 Evol_preview evol_1"), let_choose_only(knight(0)),
      show_unless_open("Evolution", Game_Control::Heroes_Info_tab, evolution)}},
    {36, {show("Evol_preview evol_1"), untouchable(fusion_slots(2, 3)), touchable(fusion_slots(1, 1))}},
    {37, {hide("evol_1"), let_choose_only(knight_of_one_star(1)), show("Evol_preview")}},
    {38,
     {show("evol_2"), hide("AddUnit"), untouchable(heroes(0, all)), untouchable(fusion_slots(1, 3)),
      touchable(fusion_slots(2, 2))}},
    {39, {hide("evol_2"), let_choose_only(knight_of_one_star(2)), show("Evol_preview")}},
    {40,
     {show("evol_3"), hide("AddUnit"), untouchable(heroes(0, all)), untouchable(fusion_slots(1, 3)),
      touchable(fusion_slots(3, 3))}},
    {41, {hide("evol_3"), let_choose_only(knight_of_one_star(3)), show("Evol_preview")}},
    {42, {hide("AddUnit"), show("startEvol"), untouchable(heroes(0, all))}},

    // A hero is summoned, and the player is free.
    {43,
     {untouchable(levels(0, 6)), touchable(fusion_slots(1, 3)), touchable(heroes(0, all)), touchable(summon_button),
      hide("Evol_preview evol_1 evol_2 evol_3 startEvol AddUnit Army Evolution"),
      hide("EvolutionUnitPreview1 EvolutionUnitPreview2"),
      show("Summon BackHeroesInfo BackHeroesPanel StartSummon block_summon_tutorial")}},
    {44,
     {touchable(levels(0, 6)),
      hide("block_summon_tutorial Summon BackHeroesInfo BackHeroesPanel StartSummon BackFromQuest BackFromMap")}},
    {45, {hide("block_summon_tutorial")}},

    // Modes that have opened.
    {46, {show("BackFromMap Adventure Dungeon FirstDungeon FirstDungeon2 FirstDungeon3")}},
    {47, {show("BackFromMap Arena Defense DefenseSave")}},
    {48, {show("BackFromMap Adventure Trial")}},
};

// What is left of the last three once the player has been there.
struct Visit {
    int step;
    const char* known_by;  // a pointer that is still shown
    Effects effects;
};
// Each row hides the pointer it is known by, so a visit ends once and later calls pass it over.
// The first leaves FirstDungeon2 and FirstDungeon3 to end_dungeon_visit().
const Visit visits[] = {
    {46, "Dungeon", {hide("Adventure Dungeon BackFromMap FirstDungeon"), show("FirstDungeon2 FirstDungeon3")}},
    {47, "DefenseSave", {hide("BackFromMap Arena Defense DefenseSave")}},
    {48, "Trial", {hide("BackFromMap Adventure Trial")}},
};

}  // namespace

void Story::TutorialStepChange(int value) {
    // After -1 no step can begin any more, whoever asks for it.
    if (TutorialStep == -1) return;
    TutorialStep = value;
    const auto row = std::ranges::find(steps, value, &Step::number);
    if (row != std::end(steps)) one_after_the_other(row->effects)();
    // Asked only after the effects have run, so a step that is passed over still hides and closes
    // what its row says, and the next builds on that. The steps given here must not lead round in
    // a circle, or the calls would never end.
    if (const auto next = step_instead_of(value)) TutorialStepChange(*next);
}

void Story::end_visit(const std::set<int>& steps) {
    if (!ST) return;
    for (auto& visit : visits) {
        // At step 45 any of the visits may be ended, at 46 to 48 only that step's own. One call
        // ends one visit at most: at step 45 with 46 and 48 given, and "Dungeon" already hidden,
        // it is 48 that ends. TutorialStep itself doesn't change.
        const bool led = TutorialStep == 45 || TutorialStep == visit.step;
        if (!led || !steps.contains(visit.step) || !pointer(visit.known_by)->shown()) continue;
        return one_after_the_other(visit.effects)();
    }
}

void Story::end_dungeon_visit() {
    // The step isn't asked for: the shown pointer alone tells that this part is still open. Once
    // it is hidden, further calls do nothing.
    if (!ST || !DungeonControl::DC->earns() || !pointer("FirstDungeon2")->shown()) return;
    hide("FirstDungeon2 FirstDungeon3")();
}
