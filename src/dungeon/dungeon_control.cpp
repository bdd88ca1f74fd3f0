/*
 * Turns passing time into lamps and shows how many there are. In each frame TimerCheck gathers
 * income, then lamps: gather_lamps adds the time to TimeRestore and changes full periods into
 * Dungeon_Try, up to most_lamps. A gain goes on to show_lamps, which sets texts, pictures and
 * buttons and ends in ButtonRootPurchaseColor.
 */
#include "dungeon/dungeon_control.h"

#include "engine/dates.h"
#include "engine/numbers.h"
#include "guild/guild_skill_tree.h"
#include "menu/game_control.h"

void DungeonControl::TimerCheck() {
    gather_income();
    gather_lamps();
}

float DungeonControl::lamp_period() const { return lamp_period(own_guild_skill(own_skill::faster_lamps)); }

void DungeonControl::gather_lamps() {
    const bool room = Dungeon_Try < most_lamps;
    Text_time_newLamp->show(room);
    if (!room) return Text_time_newLamp->text.clear();
    const float period = lamp_period();
    TimeRestore += game_clock.passed;
    const TimeSpan left = time_span(period - TimeRestore);
    Text_time_newLamp->text = formatted("{0:#00}:{1:#00}", left.minutes, left.seconds);
    if (TimeRestore < period) return;
    // A long frame can bring several lamps. With a period of 3600 and 7500 seconds gathered, two
    // are added and 300 seconds stay for the next. From 9 lamps the sum of 11 is cut to 10, and
    // show_lamps then drops the 300.
    Dungeon_Try = std::min(sum(Dungeon_Try, to_int(TimeRestore / period)), most_lamps);
    TimeRestore = std::fmod(TimeRestore, period);
    show_lamps();
}

void DungeonControl::show_lamps() {
    const bool any = Dungeon_Try >= 1;
    const std::string count = std::to_string(Dungeon_Try);
    Text_count_lamp_root->text = count + "/" + std::to_string(most_lamps);
    Text_count_lamp_preview->text = count + "/1";
    enable(Button_AfkEnable, any);
    Light_lamp_root->image_on = any;
    texture_lamp_root->picture = texture_lamp_preview->picture = any ? lamp_on : lamp_off;
    ButtonRootPurchaseColor();
}

// Lamps are for sale while there is room for them. Without it no time is gathered toward the next.
void DungeonControl::ButtonRootPurchaseColor() {
    const bool room = Dungeon_Try < most_lamps;
    enable(Game_Control::GC->Button_PurchaseLamp, room);
    Button_PurchaseLampRoot->takes_touches = room;
    Image_PurchaseLampRoot->picture = room ? Plus_Button_color : Plus_Button_black;
    if (!room) TimeRestore = 0;
}
