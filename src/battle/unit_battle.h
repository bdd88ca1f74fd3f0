// One fighter of a battle: his stats, his skills, what lies on him, and his card on the field. He stands there until
// the battlefield is left; who has died is hidden.
#pragma once

#include "battle/effects.h"
#include "engine/engine.h"
#include "items/special_stats.h"

class BattleStatsSlot;

// The fighter of each side who carries a skill that acts for his whole side.
struct SideHolders {
    Fighter Left, Right;  // the player's side, the enemy's
    Fighter& of(const Unit_Battle& unit);
    Fighter& against(const Unit_Battle& unit);
};

// What skills lay on a fighter, and whom they have linked to him.
struct Unit_Battle_Passive {
    Effects Positive, Negative;
    Fighter Passive_Unit_69, Passive_Unit_45, Passive_Unit_101, Passive_Unit_104, Passive_Unit_116, Passive_Unit_157,
        Passive_Unit_162, Passive_Unit_243, Passive_Unit_236, Passive_Unit_193, Passive_Unit_196, Passive_Unit_198;
};

// Fixed values that the labyrinth's traps impose; -1 is none.
struct TrapValues {
    int fire_trap_accuracy = -1, fire_trap_evasion = -1, fire_trap_crit_damage = -1, fire_trap_ignoreDefense = -1,
        fire_trap_reductionDamage = -1;
};

// What a skill remembers on a fighter from one event to the next.
struct SkillMemory {
    bool trigger_23 = false, trigger_53 = false, trigger_529 = false, trigger_183 = false, trigger_219 = false,
         trigger_233 = false, trigger_207 = false, trigger_104 = false, trigger_105 = false, trigger_162 = false,
         trigger_116 = false, trigger_193 = false, trigger_194 = false, trigger_197 = false, trigger_198 = false,
         trigger_199 = false, trigger_132 = false, trigger_236 = false, trigger_250 = false, trigger_251 = false,
         trigger_523 = false, trigger_pirate = false, trigger_rusal = false, trigger_charodei = false;
    bool trigger_167 = false, trigger_5090 = false, trigger_231 = false;  // saved from death once already
    bool trigger_106_kill = false;                                        // strikes on after a kill
    bool trigger_berserk = false;                                         // chooses his targets himself
    bool lost_shares = false;  // a revival has taken what he had for each ally

    std::optional<Decimal> shared_defense;  // what he still gives to each ally; unset until somebody falls

    Decimal trigger_rider, trigger_521, trigger_218, trigger_southDragon, trigger_transfer_pain;
    // Only while a blow falls: of his armour penetration, defence bonus and damage reduction.
    float sharpened = 0;
    Decimal hardened_defense;
    float hardened_reduction = 0;
    Decimal trigger_troll, trigger_robot, trigger_dark_armor;  // amounts of damage
    Decimal res_angel_count_left, res_count_left = -1;         // revivals left; -1 before the first
};

class Unit_Battle : public Component, public SpecialStats, public TrapValues, public SkillMemory {
public:
    Decimal Unit_ID;  // 0 for enemies
    int Type = 0;     // below 100 a hero, else a creature
    int Grade = 0, Star = 0, Level = 0, Exp = 0, Skin = 0;
    int Class = 0;          // 0 Animal, 1 Slayer, 2 Mage, 3 Priest, 4 Defender, 5 Warrior
    int slot_position = 0;  // 0 to 2 in front, 3 to 5 behind them
    bool is_player = false, is_enemy = false, is_boss = false, isGold = false, _haveSpecial = false;

    // In force now, from its base, with a bonus in per cent. Alive is who has at least 1 of health.
    Decimal Max_HP, Cur_HP, Basic_HP, Bonus_HP;
    Decimal Damage, Basic_Damage, Bonus_Damage;
    Decimal Defense, Basic_Defense, Bonus_Defense;
    Decimal Speed, Basic_Speed, Bonus_Speed;
    Decimal Bonus_Crit_Chance;
    Decimal LevelForArmorCalculate;  // how much a point of defence counts

    // In per cent.
    float Accuracy = 0, Basic_Accuracy = 0;
    float Evasion = 0, Basic_Evasion = 0;
    float Crit_Chance = 0, Basic_Crit_Chance = 0;
    float Crit_Damage = 0, Basic_Crit_Damage = 0;
    float Ignore_Armor = 0, Basic_Ignore_Armor = 0;
    float Damage_Reduction = 0, Basic_Damage_Reduction = 0;
    float int_ignore_avoid = 1;  // a factor on the evasion of those whom he strikes

    std::array<Passive, 5> Pas;             // his skills
    int leader_remove_skill_count = 0;      // how many of them his leader's skill has replaced
    std::array<int, 6> basic_special = {};  // levels of his special artefacts, by their type
    Unit_Battle_Passive Unit_passive;

    bool alive() const { return Cur_HP >= 1; }
    bool in_front() const { return slot_position < 3; }
    const Passive* passive(int type) const;  // the first of that number
    bool has(int type) const { return passive(type) != nullptr; }
    TrapValues& trap_values() { return *this; }

    // His turn and his end.
    bool already_turn = false;  // has acted in this round
    bool second_hit = false;    // strikes a second time
    bool ignore_avoid = false, ignore_defense = false, ignore_damage_reduction = false;
    bool block_heal_get = false;
    bool check_attack_other = false;
    bool ressurect = false, phoenix_res = false;  // comes back after his death
    bool dead_anim = false, check_anim_dead = false;
    Decimal miss_count;  // blows in a row that were avoided

    Fighter Unit_mark_56_passive, Unit_mark_131_passive;
    Fighter Unit_meduza_provocation, Unit_mimicria_provocation;  // whom he has to attack
    Fighter last_durableDamage_unit;

    // The icons beside his health bar; each is shown while it counts something.
    int Count_Buff = 0, Count_Debuff = 0, Count_Damage = 0, Count_Skip = 0;

    // Moving parts of the health bar.
    float percent_hp = 0;
    bool hp_bar_damage_anim = false, hp_bar_damage_anim2 = false, hp_bar_heal_anim = false, hp_bar_heal_anim2 = false;
    Task<> HealthBarDamage(bool damage);

    Task<> DeadStartTrigger();
    void Anim_DeadTrigger();
    Task<> Resurrect();

    // Fingers: a tap chooses him as a target, a long press tells about him.
    void Event_Point_Down();
    void ShowInfo();
    Task<> SelectTarget();
    void Anim_Attack_HIT(Fighter unit, Fighter target_unit);  // the moment at which the blow falls

    // Of the whole battle. Emptied when the next one is set up.
    static inline Fighter SelectedUnitInfo;  // pressed last
    static inline Fighter PotencialTarget, AnotherPotencialTarget;
    static inline Fighter Unit_LastDamageGet;
    static inline SideHolders Unit_passive_97, Unit_passive_185, Unit_passive_199, Unit_passive_218, Unit_passive_223,
        Unit_passive_232, Unit_passive_233, Unit_passive_248, Unit_passive_250;
    static inline Fighter Unit_passive_248_Select;  // whom the healer heals
    static inline bool Block_Click = false;         // taps on fighters do nothing
    static inline bool temp_avoid = false;
    static inline bool _lock_click_effect = false;  // taps show no effect
    static void forget_battle();

    // His card.
    SCENE_NODES(Target_Light, Target_Light_fraction)  // marks a possible target; green where his class is weak
    SCENE_NODES(Visual_objects)
    SCENE_NODES(Unit_Image, Class_Image, BackEllipse, GradeEllipse, RamkaEllipse, GoldRamka)
    SCENE_NODES(Stars_icon, Text_Level)
    SCENE_NODES(Leader_Connect, Effect_Boss, immortal_effect, anim_visual_heal)
    SCENE_NODES(HP_Bar, HP_Bar_anim, HP_Slider_Image, HP_Slider_GetDamage, HP_Slider_GetHeal, Speed_Unit_Fill)
    SCENE_NODES(Icon_Buff, Icon_Debuff, Icon_Damage, Icon_Skip)
    SCENE_NODES(Text_count_Buff, Text_count_Debuff, Text_count_Damage, Text_count_Skip)
    SCENE_NODES(Rising_texts, Text_Damage, Text_CritDamage, Text_Miss, Text_Heal, Text_No_Move, NoMoveInfo)
    void raise(const Ref<Node>& text);  // alone: two would cover each other
    SCENE_NODES(Particle_Damage, Particle_Crit, ParticleDead, Red_hit)
    Ref<BattleStatsSlot> StatSlot;  // his row in the battle's statistics

protected:
    void step() override;
    bool pressed(const Touch&) override { return Event_Point_Down(), true; }
    bool tapped(const Touch&) override { return ShowInfo(), true; }

private:
    void slide_health_bar();
};
