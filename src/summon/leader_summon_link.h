// The card of one summoned leader. Those with three stars or more lie face down until they are tapped.
#pragma once

#include "engine/engine.h"

struct LeaderRecord;

class Leader_Summon_Link : public Component {
public:
    int Stars = 0;
    bool is_new = false;  // otherwise he turns into a symbol

    SCENE_NODES(Avater_leader, GradeEllipse, BackEllipse, RamkaEllipse, GoldRamka, Class_icon, Stars_icon, RedPoint)
    SCENE_NODES(Front, Back)  // what is seen only face up, and only face down
    SCENE_NODES(BackLightGreen, BackLightBlue, BackLightPurple, BackLightRed, Sun_Shines, Smoke_BluePurple, Smoke_Red,
                Button_Leader, Resource_leader_convert, Particle_convert)
    SCENE_NODES(SummonWoosh, SummonBluePurpleCard, OpenBluePurpleCard)  // sounds

    bool lies_face_down() const { return Stars >= 3; }
    bool hides_stars() const { return Stars == 3 || Stars == 4; }  // until he is turned over
    void deal(const LeaderRecord& leader);                         // he is seen as soon as he arrives

    // Called by clips and taps.
    void ActivateSummonColorEvent();  // he arrives
    void OpenColorLeader();
    void ShowColorLeader();
    void ShowParticleConvert();
};

// On the screen whose clip lets the cards arrive one by one.
class Leader_Summon_Link_Root : public Component {
public:
    void CheckSummonColor(int value);  // counted from 1
};
