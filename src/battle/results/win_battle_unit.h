// A hero's card among the results. His experience bar fills up, once for every level that he has gained.
#pragma once

#include "engine/engine.h"

class Unit_Battle;

class Win_Battle_Unit : public Component {
public:
    bool giveExp = false;  // the bar is growing
    // Before the battle; the level counts up with the bar.
    int Start_Level = 0, Start_Exp = 0;
    // After it.
    int End_Level = 0, End_Exp = 0;
    int Max_Level = 0;       // of a hero with his stars
    int restart_slider = 0;  // how many more levels the bar has to show
    float target_slider_value = 0;

    SCENE_NODES(Image_Unit_Win, BackEllipse, GradeEllipse, RamkaEllipse, GoldRamka, Class_icon, Star_icon)
    SCENE_NODES(Text_Level, Text_Unit_Exp, Text_Max, Slider_ExpHeroes_Bar)
    SCENE_NODES(Effect_Lvl_Up, lvl_up_anim)

    void show(const Unit_Battle& hero);
    void learn(const Unit_Battle& hero, int experience);  // what the bar will show

protected:
    void step() override;

private:
    void gain_level();
};
