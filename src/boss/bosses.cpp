/*
 * Runs the world boss's own screen: the creature of the day, its passives, and the tries that
 * decide which buttons answer. Opening Panel_Boss calls enter_boss_screen, which draws the boss
 * and then starts the requests for the player's standing and the formation. Boss_Skill_info
 * explains a passive from the values kept in Bosses, so the boss of the day has to be shown first.
 */
#include "boss/bosses.h"

#include "dungeon/dungeon_control.h"
#include "engine/words.h"
#include "heroes/hero_records.h"
#include "heroes/unit_breath_randomizer.h"
#include "menu/control_panel.h"
#include "menu/game_control.h"
#include "net/load_data.h"
#include "quests/check_new_day.h"
#include "settings/composed_texts.h"
#include "settings/music.h"
#include "skills/passive_text.h"
#include "start/bundle_holder.h"

OPERATIONS(Bosses, Boss_Skill_info, UnSelect, SwitchBossLeaderGlobal, m_getReward, m_purchaseTry)

static void show_boss_of_the_day(Bosses& boss) {
    const int type = boss_of(CheckNewDay::TodayDay);
    // A day outside 1 to 7 has no boss, and the screen keeps what it showed before.
    if (!type) return;
    const std::string name = "Neutral_" + std::to_string(type);
    boss.Boss_Sprite->picture = bundle_picture(name);
    boss.Text_Name_BossGlobal->text = localized("name_" + name);
    let_breathe(boss.Boss_Sprite, true);

    // Must come before the loop, which reads the types from Pas_type.
    take_passives(boss, passives_of(type, 0, 0));
    for (std::size_t place = 0; auto& icon : boss.Boss_Passive_Sprite) {
        const int passive = at(boss.Pas_type, place++);
        icon->show(passive != 0);
        icon->picture = bundle_picture("passive_" + std::to_string(passive));
    }
}

static bool enter_boss_screen(Control_Panel&) {
    Game_Control& menu = *Game_Control::GC;
    menu.showTimerNewDay = menu.showTimerRefreshBoss = true;
    show_boss_of_the_day(*Bosses::BO);
    Bosses::BO->UnSelect();
    Music::play_sound(menu.Panel_Boss);
    LoadData::LD->M_GetLeadersBossGlobalPreview();
    LoadData::LD->start(LoadData::LD->LoadBossFormation());
    return true;
}

static void leave_boss_screen() {
    Game_Control& menu = *Game_Control::GC;
    menu.showTimerNewDay = menu.showTimerRefreshBoss = false;
}

ENGINE_AT_START({
    panel_preparations()["Panel_Boss"] = enter_boss_screen;
    panel_endings()["Panel_Boss"] = leave_boss_screen;
    composed_texts().push_back([] { Bosses::BO->show_tries(); });
})

void Bosses::show_tries() const {
    constexpr int tries_of_a_day = 3;
    const DungeonControl& dungeon = *DungeonControl::DC;
    // With no tries left the player can only buy, with one or two he can fight or buy, and with
    // three he can only fight.
    const bool can_buy = try_number < tries_of_a_day;
    Text_try_enter_bossGlobal->text = localized("Try_boss", try_number);
    enable(Button_Select_Hero_BossGlobal, try_number >= 1);
    Button_PurchaseBossRoot->takes_touches = can_buy;
    Image_PurchaseBossRoot->picture = can_buy ? dungeon.Plus_Button_color : dungeon.Plus_Button_black;
}

void Bosses::Boss_Skill_info(int value) {
    const int passive = at(Pas_type, value);
    // Leaves on an empty slot before the value arrays are indexed directly with the same number.
    if (!passive) return;
    Ramka_passive_info_boss->show();
    icon_skill_info_boss->picture = at(Boss_Passive_Sprite, value)->picture;
    const std::string number = std::to_string(passive);
    Text_passive_name_boss->text = localized("PassiveName_" + number);
    Text_passive_info_boss->text = localized("PassiveInfo_" + number, Pas_value_1[value], Pas_value_2[value],
                                             Pas_value_3[value], Pas_value_4[value], Pas_value_5[value]);
}

void Bosses::UnSelect() { Ramka_passive_info_boss->hide(); }

void Bosses::SwitchBossLeaderGlobal() {
    if (Control_Panel::ignores_presses()) return;
    // load_board changes this flag only once an answer has come, so after a failed request the
    // button still asks for the same board.
    if (show_current_leader) {
        start(PreviousBossLeadersRoutine());
    } else {
        LoadData::LD->M_GetLeadersBossGlobalButtons(false);
    }
}
