// A run through the labyrinth beside the main scene: two heroes, and an enemy whom they have just met.
#pragma once

#include "battle/battle_control.h"
#include "battle/set_up_stage.h"
#include "heroes/unit.h"
#include "labyrinth/character_movement.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/tile_map_grid.h"
#include "main_scene.h"

struct RunStage : MainScene {
    std::function<void(Scene& scene, const std::string& name)> real_scenes = build_scene;

    RunStage() {
        load_scene_beside("Battle");
        run(0.2f);
        build_scene = [this](Scene& scene, const std::string& name) {
            if (name != "Labyrinth") return real_scenes(scene, name);
            build_run(*scene.add_root("Run"));
        };
        for (int number = 1; number <= 3; ++number) {
            Map_Labyrinth& location = *add<Map_Labyrinth>(*Labyrinth::Lab->node());
            location.numberLocation = number;
            location.is_open = number == 1;
            location.node()->show(location.is_open);
            location.Near_location.clear();
            for (auto& line : location.Near_line) line->hide();
            Labyrinth::Lab->Array_Map_Lab.push_back(&location);
        }
        Labyrinth::Lab->Array_Map_Lab[0]->Near_location = {Labyrinth::Lab->Array_Map_Lab[2]};
        Labyrinth::SelectedMap = Labyrinth::SelectedLevel = Labyrinth::Lab->HaveMap = 1;
    }
    ~RunStage() {
        build_scene = real_scenes;
        Labyrinth::SelectedMap = Labyrinth::SelectedLevel = LoadData_Battle::battle_type = CurrentScene = 0;
    }

    void enter_run(const std::string& heroes) {
        network.queue(heroes + "⌓‖0—0—0—0—0—0");
        Game_Control::GC->FromLabyrinthToSelectUnit();
        run(0.3f);
        SendData::SD->M_LaunchLab();
        run(1);
    }
    void meet(int id, bool is_boss) {
        Node& figure = *TileMapGrid::TMG->node()->add_child("Figure");
        Enemy& enemy = *figure.add_child()->add<Enemy>();
        enemy.id = id, enemy.is_boss = is_boss;
        Enemy::SelectedEnemy = &enemy;
    }

    template <class T>
    static T* add(Node& parent) {
        Node& node = *parent.add_child();
        node.hide();
        T* component = node.add<T>();
        Stage::fill(*component, node);
        node.show();
        return component;
    }

private:
    static void build_run(Node& root) {
        root.hide();
        TileMapGrid& run = *root.add<TileMapGrid>();
        Stage::fill(run, root);
        add<CharacterMovement>(root);
        run.units_preview.clear();
        for (int place = 0; place < 6; ++place) {
            run.units_preview.push_back(add<Units_lab_hp>(root));
            run.units_preview[place]->Slider_Hp->slider->set(place < 2);
        }
        for (auto* counter : {&run.reward_gold, &run.reward_crystal, &run.reward_soul, &run.reward_ingot,
                              &run.reward_symbol_1, &run.reward_symbol_2})
            *counter = add<Item>(root);
        Unit& enemy = *add<Unit>(root);
        enemy.Type = 130, enemy.Level = enemy.Star = 1, enemy.Class = "Mage";
        enemy.HP = enemy.Damage = enemy.Defense = enemy.Speed = 1;
        run.Lab_enemy_slot = {&enemy};
        run.enemy_count_start = run.enemy_count_left = 2;
        run.damageTrap = 0.05f;
        root.show();
    }
};
