// A menu with the formations of all modes, empty, and heroes to fill them with:
//
//     FormationStage stage;
//     Unit& mage = stage.hero({.type = 12, .class_number = 6, .power = 200});
//     stage.menu.FromMapToSelectUnit();
//     mage.OpenPanelUnit();
#pragma once

#include "boss/bosses.h"
#include "campaign/campaing_level.h"
#include "collection/collection.h"
#include "dungeon/dungeon_control.h"
#include "formations/formations.h"
#include "heroes/leader.h"
#include "stage.h"
#include "trials/trial.h"

// Gives each formation of the table fresh, empty slots and leaders, reached through the member
// pointers that the table holds. Heroes and leaders made here are put in the player's lists, but
// stand nowhere until a test places them.
struct FormationStage : Stage {
    Game_Control& menu = *Game_Control::GC;

    FormationStage() {
        add<Campaing_Level>();
        add<Bosses>();
        add<Trial>();
        add<DungeonControl>();
        add<Collection>();
        LoadData::LD->Canvas_Army = menu.Canvas_Army;
        for (auto& formation : formations) {
            auto& slots = menu.*formation.slots;
            slots.clear();
            for (std::size_t i = 0; i < formation.squads.size() * squad_size; ++i) {
                Slot* slot = add<Slot>();
                slot->*formation.has_slot = true;
                // Waves are numbered from 1, and formations of a single squad get 0. With squads
                // of six, slot 5 is in wave 1 and slot 6 in wave 2.
                slot->EliteWaveNumber = formation.squads.size() > 1 ? static_cast<int>(i / squad_size) + 1 : 0;
                slots.push_back(slot);
            }
            for (auto& squad : formation.squads) menu.*squad.leader = add<Slot_Leader>();
        }
        // The position is static, so the mode of an earlier test would still be open without this.
        Game_Control::selected_position_setup_army = "Heroes";
    }

    struct Hero {
        int type = 1, class_number = 1, power = 100;
    };
    Unit& hero(const Hero& wanted) {
        Unit& hero = *add<Unit>();
        // Numbered before the hero joins the list: the first gets 100, the second 101. Tests
        // compare these IDs with the forms that are sent.
        hero.Unit_ID = 100 + static_cast<int>(menu.All_Player_Units.size());
        hero.Type = wanted.type;
        hero.Class_int = wanted.class_number;
        hero.power = wanted.power;
        hero.Level = 5;
        hero.Block_double->hide();
        hero.Galka->hide();
        menu.All_Player_Units.push_back(&hero);
        return hero;
    }
    Leader& leader(int type, int grade) {
        Leader& leader = *add<Leader>();
        leader.Type = type;
        leader.Grade = grade;
        leader.Block_leader->hide();
        menu.All_Player_Leader.push_back(&leader);
        return leader;
    }
};
