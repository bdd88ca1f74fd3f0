// Where armies fight real battles by themselves, without a server or a screen.
#pragma once

#include "battle/battle_leader.h"
#include "battle/battle_modes.h"
#include "battle/fight.h"
#include "generator/control_heroes.h"
#include "heroes/evolution/evolution_info_tree.h"
#include "heroes/hero_records.h"
#include "skills/passive_control_leader.h"

// Goes by the name of the hero's class; a class not listed here counts as one that fights at close
// range.
inline bool strikes_from_afar(int type) {
    const std::string_view name = hero_record(type).hero_class.name;
    return name == "Slayer" || name == "Mage" || name == "Priest";
}

struct Battlefield : Fight {
    Battlefield() : Fight({}, {}) {
        fix_random({});
        // Pattern for the units that build puts on the field. It is hidden so that it takes no
        // part in the fight itself.
        Node* slot = field->add_child("New unit");
        slot->add_child("Unit")->add<Unit_Battle>();
        slot->hide();
        set_up.NewUnit = slot;
        set_up.BC = &battle;
        battle.Left_Army = field->add_child("Left");
        battle.Right_Army = field->add_child("Right");
        for (int row = 0; row < 12; ++row)
            set_up.All_Stats_Slot.push_back(field->add_child("Row")->add<BattleStatsSlot>());
        // The loop runs over the addresses of the four pointers, so each gets a leader of its own.
        for (auto* leader : {&set_up.Leader_Left, &set_up.Leader_Right, &set_up.Leader_stat_l, &set_up.Leader_stat_r})
            *leader = field->add_child("Leader")->add<Battle_Leader>();
        field->add_child("Leaders")->add<Passive_Control_Leader>();

        Node* asleep = field->add_child("Generator");
        // Hidden before Control_Heroes is added, so the component holds the evolution records
        // without being active.
        asleep->hide();
        Control_Heroes::CH = asleep->add<Control_Heroes>();
        Control_Heroes::CH->AllUnits_Evol = make_evolution_records(*asleep);
    }

    struct Result {
        double left;  // 1 when that side wins
        int rounds;
    };
    // build must come before Ready_for_Battle_units, which lets the battle begin with the units it
    // finds. most_rounds ends a fight that neither side can win.
    Result fight_out(const Sides& sides, int most_rounds, const BattleMode& mode = {}) {
        set_up.build(mode, sides);
        battle.MaxRound = most_rounds;
        battle.auto_battle = battle.Ready_for_Battle_units = true;
        wait_for_end();
        // 0.5 means that both sides still have fighters when the rounds are over. The enemy is
        // looked at first, so two empty sides would give 1.
        return {battle.All_Enemy.empty() ? 1 : battle.All_Player.empty() ? 0 : 0.5, battle.Round};
    }
};
