// The battle scene over the main one, with a server that tells of the battles.
//
//     SetUpStage stage;
//     stage.begin(dungeon_battle, hero({.HP = 1000}) + "⌓" + enemy({}) + "‖");
//     EXPECT_EQ(stage.battle.All_Player_Slots[0]->Max_HP, 1000);
#pragma once

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "engine/scene_files.h"
#include "engine/words.h"
#include "guild/guild.h"
#include "guild/guild_skill_tree.h"
#include "stage.h"

// The order of the two references matters: open_battle loads the scene first, and LB is read after
// that.
struct SetUpStage : Stage {
    Battle_Control& battle;
    LoadData_Battle& set_up;

    SetUpStage() : battle(open_battle()), set_up(*LoadData_Battle::LB) {
        battle.switch_off();  // nobody begins to fight
        add<Guild>()->array_GSkillTree = several<GuildSkillTree>(24);
        // Fresh nodes stand in for these panels, so that the cases can ask whether they are shown.
        for (auto* panel : {&battle.Panel_Pause, &battle.BlockLoadClick, &battle.Text_Round_Campaign,
                            &battle.Text_Timer_Arena, &battle.Canvas_UI})
            *panel = battle.node()->add_child();
    }
    // Both are static and would otherwise reach into the next case.
    ~SetUpStage() {
        LoadData_Battle::battle_type = 0;
        LoadData_Battle::restart_campaign = false;
    }

    // The answer has to be queued before the load starts, since again sends the request at once.
    void begin(int battle_type, const std::string& answer) {
        network.queue(answer);
        again(battle_type);
    }
    // Loads without queueing anything, for battles that need no answer or are meant to get none.
    void again(int battle_type) {
        LoadData_Battle::battle_type = battle_type;
        set_up.StartLoad();
        run(0.2f);
    }

    // Counts what hangs under both armies, so a fighter left over from an earlier battle would
    // show up here.
    int fighters() const {
        int count = 0;
        for (const auto& army : {battle.Left_Army, battle.Right_Army}) count += int(army->children().size());
        return count;
    }

private:
    // Runs while the members are still being initialised, so it may use Stage but neither battle
    // nor set_up.
    Battle_Control& open_battle() {
        for (auto& other : scenes())
            if (other.get() != &scene) unload_scene(other.get());
        // The cases compare shown texts, such as Round 1, in this language.
        set_language("English");
        read_scene_files();
        const auto load = load_scene_beside("Battle");
        while (!load->scene) advance(0.05f);
        load->scene->wake();
        load->scene->first_root()->show();
        // Read last, once the scene has been woken.
        return *Battle_Control::BC;
    }
};

// Creatures have no skills but those that the text tells, and nothing from their type.
struct Told {
    int type = 130;
    int grade = 0, level = 50, stars = 1;
    const char* main = "1000—100—500—120";  // health, damage, defence, speed
    const char* passives = "0";
    const char* artefacts = "0—0—0—0—0—0—0—0—0—0—0—0";
    const char* Class = "Defender";
};
// Thirty fields, closed by a separator so that fighters can be joined. The 5.5 is added to a
// critical chance of 10, hence 15.5 in the tests.
inline std::string hero(const Told& told) {
    return formatted("7—{0}—{1}—{2}—0—0—0—{3}—100—0—5.5—0—0—0—{4}—", told.type, told.grade, told.level, told.main,
                     told.passives) +
           told.artefacts + "—";
}
// Eleven fields. Unlike a hero, an enemy is told with his stars and his class.
inline std::string enemy(const Told& told) {
    return formatted("{0}—{1}—{2}—{3}—{4}—{5}—100—{6}—", told.type, told.grade, told.level, told.stars, told.Class,
                     told.main, told.passives);
}
