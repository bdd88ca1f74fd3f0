// The ways into a battle: the server admits it and remembers who fights, and the battlefield is set up. From the battle
// screen the last battle can be fought again, or a new one like it.
#include "battle/launch.h"

#include "battle/elite_waves.h"
#include "battle/load_data_battle.h"
#include "battle/results/return_from_battle.h"
#include "boss/bosses.h"
#include "campaign/map_levels.h"
#include "dungeon/depth_bands.h"
#include "dungeon/dungeon_control.h"
#include "engine/numbers.h"
#include "engine/words.h"
#include "formations/formations.h"
#include "menu/control_panel.h"
#include "net/send_data.h"
#include "net/server_urls.h"
#include "player/player_rows.h"
#include "player/player_state.h"
#include "settings/music.h"
#include "story/story.h"
#include "trials/trial.h"

OPERATIONS(SendData, M_LaunchBattleCampaing, M_LaunchBattleCampaingElite, M_LaunchBattleArena, M_LaunchBattleDungeon,
           M_LaunchBattleTrial, M_LaunchBattleBossGlobal)

namespace {

using Choice = std::vector<FormField>;

// One row for each kind of battle. enter_battle calls choice and background without a null test,
// so a row that is launched from the menus needs both, as well as a method.
struct Launch {
    int battle_type;
    const char* method = nullptr;            // none: the server isn't asked
    Choice (*choice)(bool again) = nullptr;  // what the player wants to fight
    std::string (*background)() = nullptr;
    bool* as_it_was = nullptr;       // while set, the battle's text isn't asked for anew
    void (*admitted)() = [] {};      // from the menus
    std::set<int> ends_visits = {};  // of the tutorial
};

std::string background_of_level() {
    // Without a selected map the background is that of location 1.
    return "back_battle_" + std::to_string(Map_Levels::SelectedMap ? Map_Levels::SelectedMap->Location : 1);
}

std::string background_of_depth() {
    return std::string("back_battle_") + depth_bands[band_of(DungeonControl::Selected_Dungeon_Slot_Y)].background;
}

// Runs once the server has admitted the level. It resets the waves and notes which heroes stand in
// the slots, since later waves are fought from these notes.
void begin_elite_level() {
    Battle_Control::selected_wave = 1;
    for (auto& wave : elite_waves()) wave.done = false, wave.best = 3;
    Game_Control& menu = *Game_Control::GC;
    const std::size_t fighting = squad_size * wave_count();
    for (std::size_t place = 0; place < menu.elite_type.size(); ++place) {
        const Ref<Slot> slot = at(menu.Slots_Battle_Elite, place);
        // Places beyond the squads of this level's waves, and empty or missing slots, are written
        // as 0, so no hero of an earlier level stays in the arrays.
        const Ref<Unit> hero = slot && place < fighting ? slot->slotUnit : nullptr;
        menu.elite_type[place] = hero ? hero->Type : 0;
        menu.elite_grade[place] = hero ? hero->Grade : 0;
    }
}

void use_up_boss_try() {
    --Bosses::BO->try_number;
    Bosses::BO->show_tries();
}

// A row without as_it_was goes to the server whenever it is fought again. The labyrinth's row has
// no method either, so fight_again goes straight to the reload.
const Launch launches[] = {
    {.battle_type = campaign_battle,
     .method = "m_LaunchBattleCampaign",
     .choice = [](bool) { return level_fields(); },
     .background = background_of_level,
     .as_it_was = &LoadData_Battle::restart_campaign,
     .ends_visits = {46, 47, 48}},
    {.battle_type = elite_battle,
     .method = "m_LaunchBattleCampaignElite",
     .choice =
         [](bool again) {
             Choice choice = elite_level_fields();
             // The one choice that depends on `again`: the server is told whether the level begins
             // or a wave is repeated.
             choice.emplace_back("restart", again ? "True" : "False");
             return choice;
         },
     .background = background_of_level,
     .admitted = begin_elite_level},
    {.battle_type = arena_battle,
     .method = "m_LaunchBattleArena",
     .choice =
         [](bool) {
             return Choice{{"enemy", Player_Arena::SelectedEnemy_ID}};
         },
     .background = [] { return std::string("back_battle_13"); },
     .ends_visits = {48}},
    {.battle_type = dungeon_battle,
     .method = "m_LaunchBattleDungeon",
     .choice = [](bool) { return dungeon_cell_fields(); },
     .background = background_of_depth,
     .as_it_was = &LoadData_Battle::restart_dungeon,
     .ends_visits = {46, 47, 48}},
    {.battle_type = trial_battle,
     .method = "m_LaunchBattleTrial",
     .choice =
         [](bool) {
             return Choice{{"SelectedTrial", Trial::SelectedTrial}, {"SelectedTrialLevel", Trial::SelectedTrialLevel}};
         },
     .background = [] { return "back_battle_trial_" + std::to_string(Trial::SelectedTrial); },
     .as_it_was = &LoadData_Battle::restart_trial,
     .ends_visits = {48}},
    {.battle_type = labyrinth_battle},  // entered from the maze, but fought again from here
    {.battle_type = boss_battle,
     .method = "m_LaunchBattleGlobalBoss",
     .choice = [](bool) { return Choice(); },
     .background = [] { return std::string("back_battle_1"); },
     .admitted = use_up_boss_try},
};

// Null for a type without a row. fight_again tests for that; launch dereferences the result, so
// whatever is passed to it must have a row here.
const Launch* find_launch(int battle_type) {
    const auto found = std::ranges::find(launches, battle_type, &Launch::battle_type);
    return found == std::end(launches) ? nullptr : found;
}

// The battlefield waits behind the menus, and wakes when it is first shown.
Ref<Node> battlefield() { return Ref<Scene>(find_scene("Battle"))->first_root(); }

// Has no co_await, so menus and battlefield change places in one go.
void change_to_battlefield() {
    Game_Control& menu = *Game_Control::GC;
    const Ref<Music> music = Music::Mus;
    enter_battlefield();
    menu.BackFromSelectUnitBattle(true);
    menu.Background_ReturnBattle->show();
    menu.Background_ReturnBattle->opacity = 1;
    for (auto& source : {music->Menu_Music_source, music->Dungeon_source}) source->sound->stop();
    menu.Music_Down = false;  // or the battle's would fade, too
    Ref<Scene>(find_scene("Main"))->first_root()->hide();
}

// Asks the server first and touches the battle's state after it has agreed. Then the approach is
// played over the menus, and the battlefield takes their place when it has had its time.
Task<> enter_battle(const Launch& launch) {
    const Formation& formation = *find_formation(launch.battle_type);
    // This and the pressed button live in the coroutine, so they last until it ends, whether by
    // refusal or by entering the battle.
    const Blocked blocked;
    const Pressed pressed((*Game_Control::GC).*formation.start_button);
    Form form = session_form(launch.method, launch.choice(false));
    add_formation(form, formation);
    const Reply reply = co_await post(ServerUrls::StatSetUrl, form);
    // An answer that arrived clears the flag even if it refuses the battle, so the next load asks
    // for the text anew. With no answer the flag keeps its value.
    if (reply.arrived && launch.as_it_was) *launch.as_it_was = false;
    if (!reply) co_return;

    // Set after the refusal check, because fight_again reads it to find the last battle: a refused
    // launch must leave it as it was.
    LoadData_Battle::battle_type = launch.battle_type;
    launch.admitted();
    approach_battlefield(ReturnFromBattle::RFB->Back_DepthBattle, launch.background());
    Game_Control::GC->Panel_Heroes->play("alpha_canvas_off");
    Game_Control::GC->Music_Down = true;
    Story::end_visit(launch.ends_visits);
    // Gives the approach and the fading panel time before the scenes are swapped.
    co_await seconds(0.22);
    change_to_battlefield();
}

void launch(int battle_type) {
    if (Control_Panel::ignores_presses()) return;
    SendData::SD->start(enter_battle(*find_launch(battle_type)));
}

}  // namespace

std::vector<FormField> level_fields() {
    // These keys go to the server as they stand, "difficult" included, so a change of spelling
    // changes the request.
    return {{"level", Map_Levels::SelectedLevel}, {"difficult", Campaing_Level::CurrentDifficult}};
}
std::vector<FormField> elite_level_fields() {
    return {{"level", Map_Levels::SelectedLevelElite}, {"difficult", Campaing_Level::CurrentDifficultElite}};
}
std::vector<FormField> dungeon_cell_fields() {
    return {{"width", DungeonControl::Selected_Dungeon_Slot_X}, {"height", DungeonControl::Selected_Dungeon_Slot_Y}};
}

void approach_battlefield(Ref<Node> approach, const std::string& background) {
    const Ref<LoadData_Battle> field = battlefield()->get<LoadData_Battle>();
    // The approach and the battlefield get the same picture, so the background doesn't change when
    // one gives way to the other.
    for (auto& view : {field->Background, field->Background_alpha, field->BC->Background_battle, approach})
        view->picture = Picture(background);
    approach->show();
    approach->play();
    Music::play_sound(approach);
}

// restart_battle is set before StartLoad here and in fight_again, with opposite values, and so
// tells a fresh battle from a repeated one. LB is used after show(), as the battlefield wakes when
// it is first shown.
void enter_battlefield() {
    Battle_Control::restart_battle = false;
    battlefield()->show();
    LoadData_Battle::LB->StartLoad();
}

void SendData::M_LaunchBattleCampaing() { launch(campaign_battle); }
void SendData::M_LaunchBattleCampaingElite() { launch(elite_battle); }
void SendData::M_LaunchBattleArena() { launch(arena_battle); }
void SendData::M_LaunchBattleDungeon() { launch(dungeon_battle); }
void SendData::M_LaunchBattleTrial() { launch(trial_battle); }
void SendData::M_LaunchBattleBossGlobal() { launch(boss_battle); }

// Repeats the last battle without leaving the battlefield. A row's admitted step isn't run on this
// path, so the waves of an elite level keep their results.
Task<> SendData::fight_again(bool as_it_was) {
    const Launch* launch = find_launch(LoadData_Battle::battle_type);
    if (!launch) co_return;
    const bool in_waves = launch->battle_type == elite_battle;
    Battle_Control& battle = *Battle_Control::BC;
    const Blocked blocked(battle.BlockLoadingPanel);
    const Pressed after_victory(battle.Button_RestartWin), after_defeat(battle.Button_RestartDefeat),
        in_battle(battle.Button_Restart_root);
    // Whatever speed the last battle left behind is undone before the waits below and the new
    // battle.
    game_clock.scale = 1;

    // Raises the flag and skips the server, so the battle is loaded from the text already there.
    // For the arena, elite levels and the boss there is no flag, and the server is asked even when
    // as_it_was is true.
    if (as_it_was && launch->as_it_was) {
        *launch->as_it_was = true;
    } else if (launch->method) {
        Form form = session_form(launch->method, launch->choice(true));
        // Leaders come from the formation, but the heroes are those in LB->team, sent as
        // Unit_id_0, Unit_id_1 and so on.
        add_leaders(form, *find_formation(launch->battle_type));
        // The heroes of all waves are known since the level began.
        if (!in_waves)
            for (int place = 0; const int hero : LoadData_Battle::LB->team)
                form.add("Unit_id_" + std::to_string(place++), hero);
        Reply reply = co_await post(ServerUrls::StatSetUrl, form, {.changes = !in_waves});
        // Tries again each second until an answer arrives that isn't marked unsaved. A plain
        // refusal ends the loop as well and is dealt with below.
        while (in_waves && (!reply.arrived || reply.is_unsaved())) {  // the other waves would be lost
            co_await seconds(1);
            reply = co_await post_quietly(ServerUrls::StatSetUrl, form, {.changes = false});
        }
        if (reply.arrived && launch->as_it_was) *launch->as_it_was = false;
        // A refusal leaves restart_battle and the loaded battle untouched; the guards above are
        // released on return.
        if (!reply) co_return;
    }
    Battle_Control::restart_battle = true;
    co_await seconds(0.22);
    LoadData_Battle::LB->StartLoad();
}
