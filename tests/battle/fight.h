// Sets a fight up with only the values that matter, and lets it run. Nothing is drawn, and no server is asked.
//
//     Fight fight{{{.Damage = 100, .passives = "40_25/"}}, {{.Max_HP = 2000}}};
//     fight.strike();
//     EXPECT_EQ(fight.enemy().Cur_HP, 1900);
//
//     EXPECT_TRUE(fight.run_to_end());  // the player's side wins
#pragma once

#include <cmath>

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "battle/results/battle_stats_slot.h"
#include "engine/random.h"
#include "net/send_data.h"
#include "skills/passive_control.h"
#include "skills/passive_text.h"

struct FighterStats {
    int slot = -1;  // the next free one
    int Type = 1, Grade = 0, Star = 1, Level = 50, Class = 5;
    Decimal Max_HP = 1000, Damage = 100, Defense = 0, Speed = 100;
    std::optional<Decimal> Cur_HP = {};
    float Accuracy = 100, Evasion = 0, Crit_Chance = 5, Crit_Damage = 50, Ignore_Armor = 0, Damage_Reduction = 0;
    const char* passives = "";
};

struct Fight {
    Scene& scene = add_scene("Battle");
    Node* field = scene.add_root("Battle");
    Battle_Control& battle = *field->add_child("Battle_Control")->add<Battle_Control>();
    Passive_Control& skills = *field->add_child("Passive_Control")->add<Passive_Control>();
    SendData& server = *field->add_child("SendData")->add<SendData>();
    LoadData_Battle& set_up = *field->add_child("LoadData_Battle")->add<LoadData_Battle>();

    // Every draw is 50 unless a test scripts it: blows land, none is critical.
    Fight(const std::vector<FighterStats>& players, const std::vector<FighterStats>& enemies) {
        Unit_Battle::forget_battle();
        LoadData_Battle::battle_type = generated_battle;
        fix_random(50);
        for (auto& stats : players) add(stats, true);
        for (auto& stats : enemies) add(stats, false);
        battle.Player_Slot_Anim = battle.All_Player_Slots;
        battle.SortSpeed();
    }
    ~Fight() {
        fix_random({});
        unload_scene(&scene);
        advance(0);
    }

    Unit_Battle& player(int number = 0) { return *players_.at(number); }
    Unit_Battle& enemy(int number = 0) { return *enemies_.at(number); }

    // One blow of the first player's unit on the first enemy, or of any on any, and all that comes of it.
    void strike() { strike(player(), enemy()); }
    void strike(Unit_Battle& attacker, Unit_Battle& target) {
        land(attacker, target);
        run(5);
    }
    // Only until the blow has fallen: what comes of it is under way.
    void land() { land(player(), enemy()); }
    void land(Unit_Battle& attacker, Unit_Battle& target) {
        Battle_Control::NowUnitTurn = &attacker;
        Unit_Battle::PotencialTarget = &target;
        battle.Attack(&attacker, &target);
        run(0.36f);
    }

    void run(float seconds) {
        for (float time = 0; time < seconds; time += 0.02f) advance(0.02f);
    }

    // False when it hasn't come about within ten seconds.
    bool run_until(const std::function<bool()>& condition) {
        for (float time = 0; time < 10; time += 0.02f) {
            if (condition()) return true;
            advance(0.02f);
        }
        return false;
    }

    // Both sides fight by themselves until one has won. Time jumps from one wait to the next.
    bool run_to_end(const std::function<void()>& look = [] {}) {
        battle.auto_battle = true;
        battle.start(battle.StartWave());
        return wait_for_end(look);
    }
    bool wait_for_end(const std::function<void()>& look = [] {}) {
        const double latest = game_clock.now + 10'000;
        while (!battle.EndBattle) {
            if (game_clock.now > latest) throw std::runtime_error("the battle doesn't end");
            advance(std::nextafter(static_cast<float>(std::min(Wait::soonest(), 0.1)), 1.f));
            look();
        }
        return battle.All_Enemy.empty();
    }

private:
    void add(const FighterStats& stats, bool is_player) {
        auto& slots = is_player ? battle.All_Player_Slots : battle.All_Enemy_Slots;
        int slot = stats.slot;
        if (slot < 0) slot = static_cast<int>(std::ranges::find(slots, Fighter()) - slots.begin());
        Unit_Battle& unit = *field->add_child("Slot")->add_child("Unit")->add<Unit_Battle>();
        unit.is_player = is_player, unit.is_enemy = !is_player;
        unit.slot_position = slot;
        unit.Type = stats.Type, unit.Grade = stats.Grade, unit.Star = stats.Star, unit.Class = stats.Class;
        unit.Level = stats.Level, unit.LevelForArmorCalculate = stats.Level;
        unit.Max_HP = unit.Basic_HP = stats.Max_HP, unit.Cur_HP = stats.Cur_HP.value_or(stats.Max_HP);
        unit.Damage = unit.Basic_Damage = stats.Damage;
        unit.Defense = unit.Basic_Defense = stats.Defense;
        unit.Speed = unit.Basic_Speed = stats.Speed;
        unit.Accuracy = unit.Basic_Accuracy = stats.Accuracy;
        unit.Evasion = unit.Basic_Evasion = stats.Evasion;
        unit.Crit_Chance = unit.Basic_Crit_Chance = stats.Crit_Chance;
        unit.Crit_Damage = unit.Basic_Crit_Damage = stats.Crit_Damage;
        unit.Ignore_Armor = unit.Basic_Ignore_Armor = stats.Ignore_Armor;
        unit.Damage_Reduction = unit.Basic_Damage_Reduction = stats.Damage_Reduction;
        take_passives(unit.Pas, stats.passives);
        unit.StatSlot = field->add_child("StatSlot")->add<BattleStatsSlot>();
        slots.at(slot) = &unit;
        battle.All_Units_Battle.push_back(&unit);
        (is_player ? battle.All_Player : battle.All_Enemy).push_back(&unit);
        (is_player ? players_ : enemies_).push_back(&unit);
    }

    std::vector<Unit_Battle*> players_, enemies_;
};
