// A run through the labyrinth beside the main scene.
#pragma once

#include "battle/battle_control.h"
#include "battle/set_up_stage.h"
#include "engine/random.h"
#include "heroes/unit.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/enemy.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "main_scene.h"

// Sets up a labyrinth run on top of the main scene: it loads the battle scene beside it, swaps the
// labyrinth's locations for three bare ones and puts two heroes into the team's slots. A test may
// first choose a maze, then calls enter_run to launch it and meet to prepare a fight. The order
// matters, since meet looks for its enemy among those of the launched maze. Much of the state is
// static, so the destructor sets it back to zero for the next test.
struct RunStage : MainScene {
    std::array<Unit*, 2> heroes = {add<Unit>(*Game_Control::GC->node()), add<Unit>(*Game_Control::GC->node())};

    RunStage() {
        network.reply = [](auto&, auto& form) -> ScriptedNetwork::Reply {
            // The request about the created maze gets an empty text, so a test that doesn't care
            // about it needn't prepare an answer.
            if (form["MethodType"] == "m_LabCreated") return "";
            return {};
        };
        load_scene_beside("Battle");
        run(0.2f);
        Labyrinth::Lab->Array_Map_Lab.clear();
        for (int number = 1; number <= 3; ++number) {
            Map_Labyrinth& location = *add<Map_Labyrinth>(*Labyrinth::Lab->node());
            location.numberLocation = number;
            location.is_open = number == 1;
            location.node()->show(location.is_open);
            location.Near_location.clear();
            for (auto& line : location.Near_line) line->hide();
            Labyrinth::Lab->Array_Map_Lab.push_back(&location);
        }
        // Location 1 leads to 3 and not to 2, so a test can tell the use of Near_location from
        // merely adding one to the number.
        Labyrinth::Lab->Array_Map_Lab[0]->Near_location = {Labyrinth::Lab->Array_Map_Lab[2]};
        Labyrinth::SelectedMap = Labyrinth::SelectedLevel = Labyrinth::Lab->HaveMap = 1;
        for (int place = 0; place < 2; ++place) {
            heroes[place]->Unit_ID = 7 + place, heroes[place]->Type = 1, heroes[place]->MaxLevel = 20;
            Game_Control::GC->Slots_Labyrinth[place]->slotUnit = heroes[place];
        }
    }
    ~RunStage() { Labyrinth::SelectedMap = Labyrinth::SelectedLevel = LoadData_Battle::battle_type = CurrentScene = 0; }

    static void choose_maze(int level, int changes, int seed) {
        Labyrinth::SelectedLevel = level;
        // Gives a weather from 1 to 3 for a seed that isn't negative: seed 5 gives 1 + 2 = 3.
        Labyrinth::SelectedWeather = 1 + seed % 3;
        Labyrinth::Lab->Array_Map_Lab[0]->changes = changes;
        seed_random(std::uint64_t(seed));
    }
    void enter_run(const std::string& team) {
        // The answer has to be queued before M_LaunchLab sends its request.
        network.queue(team + "⌓‖0—0—0—0—0—0");
        Game_Control::GC->FromLabyrinthToSelectUnit();
        run(0.3f);
        SendData::SD->M_LaunchLab();
        run(1);
    }
    // One of the maze's enemies, who goes by this number and has a single weak fighter left.
    void meet(int id, bool is_boss) {
        const auto& enemies = TileMapGrid::TMG->All_Enemy;
        // Empty entries are skipped. The maze must still have an enemy of this kind, as the result
        // is used without a check.
        const auto enemy = std::ranges::find_if(enemies, [&](auto& e) { return e && e->is_boss == is_boss; });
        (*enemy)->id = id;
        (*enemy)->AttackEnemy();
        // This has to follow AttackEnemy, or the cards could be filled again. Type 0 marks a card
        // as empty.
        for (auto& card : TileMapGrid::TMG->Lab_enemy_slot) card->Type = 0;
        Unit& fighter = *TileMapGrid::TMG->Lab_enemy_slot[0];
        fighter.Type = 130, fighter.Class = "Mage";
        fighter.HP = fighter.Damage = fighter.Defense = fighter.Speed = 1;
    }

    // The node stays hidden until the fields are filled, so a component that starts on being shown
    // finds them ready.
    template <class T>
    static T* add(Node& parent) {
        Node& node = *parent.add_child();
        node.hide();
        T* component = node.add<T>();
        Stage::fill(*component, node);
        node.show();
        return component;
    }
};
