// One hero, and at the same time the card that shows him: in the roster, in an enemy preview, in the battle generator.
#pragma once

#include "engine/decimal.h"
#include "engine/engine.h"
#include "items/special_stats.h"

class EvolutionLinks;
class Item;
class Slot;

class Unit : public Component, public SpecialStats {
public:
    // The hero that the panel and the stat calculation work on.
    static inline Ref<Unit> SelectedUnit, selected_unit_preview;
    static inline int SelectedUnitStars = 0, SelectedUnitType = 0;
    static inline std::string SelectedUnitClass;

    // The selected hero's stats after the level-ups that are pending.
    static inline int Temp_Upgrade_HP = 0, Temp_Upgrade_Damage = 0, Temp_Upgrade_Defense = 0, Temp_Upgrade_Speed = 0;

    // Who he is. The server's identifier names him in every request.
    int Unit_ID = 0, Type = 0, Grade = 0, Star = 0, Level = 0, MaxLevel = 0, Exp = 0, Skin = 0;
    std::string Class;
    int Class_int = 0;  // 1 Warrior, 2 Animal, 3 Defender, 4 Priest, 5 Slayer, 6 Mage
    bool isGold = false;
    bool isBlock = false;                  // locked by the player; kept on this device only
    std::array<std::string, 9> Full_link;  // names of his type's forms; empty where it lacks one
    std::string evol_link_string;          // battle generator: the chosen tree node's name

    // Stats at his stars and level without equipment, and those of the first level.
    int HP = 0, Damage = 0, Defense = 0, Speed = 0, Accuracy = 0;
    int HP_Basic = 0, Damage_Basic = 0, Defense_Basic = 0, Speed_Basic = 0;
    Decimal power;

    // Worn artefacts: sums of their main percentages, of their upgrade lines, and the factor of complete sets.
    float Art_HP = 0, Art_Damage = 0, Art_Defense = 0, Art_Speed = 0, ArtSet_Bonus = 0;
    int upgArtHP = 0, upgArtDamage = 0, upgArtDefense = 0, upgArtSpeed = 0;
    int upgArtAccuracy = 0, upgArtEvasion = 0, upgArtCritChance = 0, upgArtCritDamage = 0, upgArtIgnoreArmor = 0,
        upgArtLessDamage = 0;

    // Percentages from passives, from mastery, and those that an enemy's card adds to the shown stats.
    int pas_accuracy = 0, pas_evasion = 0, pas_crit_chance = 0, pas_crit_damage = 0, pas_ignorDefense = 0,
        pas_damageReduction = 0;
    float Mastery_Accuracy = 0, Mastery_Evasion = 0, Mastery_CritChance = 0, Mastery_CritDamage = 0,
          Mastery_IgnoreArmor = 0, Mastery_LessDamage = 0;
    int bonus_hp = 0, bonus_damage = 0, bonus_defense = 0;

    // Passive j and its values; type 0 is none.
    std::array<int, 5> Pas_type{}, Pas_value_1{}, Pas_value_2{}, Pas_value_3{}, Pas_value_4{}, Pas_value_5{};

    // Where he stands in the formation of each battle mode.
    Ref<Slot> SelectedCampaingSlot, SelectedCampaingSlotElite, SelectedArenaSlot, SelectedArenaAttackSlot,
        SelectedDungeonSlot, SelectedTrialSlot, SelectedLabyrinthSlot, SelectedBossGlobalSlot;
    Ref<EvolutionLinks> SelectedFusionSlot;  // holds him as material
    Ref<EvolutionLinks> selected_evol_link;  // battle generator: the chosen tree node

    // By artefact type - 1.
    std::array<Ref<Item>, 6> Artefacts, ArtefactsSpecial;
    std::array<Ref<Item>, 6> PotencialArtefacts, PotencialArtefactsSpecial;  // better ones in the bag

    int lit_evol_line_count = 0;

    SCENE_NODES(Image_sprite, GradeEllipse, BackEllipse, RamkaEllipse, Class_icon, Text_Level, GoldRamka, Stars_icon)
    SCENE_NODES(Galka)         // he stands in the formation that is open
    SCENE_NODES(Block_double)  // covers him: another hero of his type stands there
    SCENE_NODES(Red_Point, CV, alpha_anim, my_transform, thisGameobject)
    SCENE_NODES(Button_Stats)                                                   // battle generator
    SCENE_NODES(back1_col_unit, ramka_col_unit, Text_col_unit, light_col_unit)  // in the collection

    // Taps on the card.
    void OpenPanelUnit();
    void OpenCollectionAdd();
    void OpenEnemyPreview();
    void OpenEnemyLabPreview();

    // The shown stats with equipment, mastery and passives; with the pop-up of what changed.
    void StatCheckMax(bool showPopup);
    void ShowArtefact();
    void ShowArtefactSpecial();
    void CheckHowManyBottleNeed(int _level, bool _is_preview_upgrade);
    void LoadEvolutionTree();

    // Into a free slot of each mode's formation, and out again. An evolved hero appears there at once.
    void AddUnitInBattleSlot(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInBattleSlotElite(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInDefenseArena(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInAttackArena(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInDungeon(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInTrial(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInLabyrinth(std::optional<int> numberSlot, bool afterEvolution);
    void AddUnitInBossGlobal(std::optional<int> numberSlot, bool afterEvolution);
    void RemoveUnitFromBattleSlot();
    void RemoveUnitFromBattleSlotElite();
    void RemoveUnitFromDefenseArena();
    void RemoveUnitFromAttackArena();
    void RemoveUnitFromDungeon();
    void RemoveUnitFromTrial();
    void RemoveUnitFromLabyrinth();
    void RemoveUnitFromBossGlobal();
    void AddUnitInEvolutionSlot();
    void RemoveUnitFromEvolutionSlot();
};

std::string lock_key(const Unit& hero);  // of the setting that remembers his lock

// What a grade makes of a hero.
int form_index(int grade);  // 0 to 8: which of his type's forms he has
int star_count(int grade);  // 1 to 10; 11 from grade 27 on, which only enemies reach
int level_cap(int grade);
int passive_entry(int grade, int stars);  // in his type's list of passive texts
