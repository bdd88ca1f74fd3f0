// Computes the maximum stats of Unit.SelectedUnit, and knows every hero type's class and forms.
#pragma once

#include "engine/engine.h"

class Unit;

struct HeroStatCalculator {
    // The type that Unit_Control was last asked for.
    static inline std::string Unit_Class;
    static inline int Unit_Class_int = 0;
    static inline std::array<std::string, 10> Unit_Forms;  // by form index; empty where the type lacks one

    static void Unit_Control(int numberUnit);
    static std::string CheckEvolutionLine(int type, int grade);

    static void Calculate_Max_Stats(int stars, bool evol_info, bool campaing_info, int PreLevelUpgrade, bool is_player,
                                    int levelUnit);
    // All that counts for a hero of the player, at the level that he has.
    static void calculate_own(Ref<Unit> hero);

    // Bonuses of the whole account; 1 is none.
    static inline float Arena_Mult_HP = 1, Arena_Mult_Damage = 1, Arena_Mult_Defense = 1, Arena_Mult_Speed = 1;
    static inline float ArtCollection_Mult_HP = 1, ArtCollection_Mult_Damage = 1, ArtCollection_Mult_Defense = 1,
                        ArtCollection_Mult_Speed = 1;
    static inline float GemCollection_Mult_HP = 1, GemCollection_Mult_Damage = 1, GemCollection_Mult_Defense = 1,
                        GemCollection_Mult_Speed = 1;
    static void reset_account_bonuses();
};
