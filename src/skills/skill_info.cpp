/*
 * Answers a tap on a passive's icon by writing the passive's name and effect into the panel the
 * icon belongs to. Outside battles, describe takes the type and values from a holder by the icon's
 * skill_number, and most panels first move their marker to the icon. In a battle the icon may
 * stand for a skill or for an effect on the fighter in the frame, and the shared InfoPanelOpen
 * lets one explanation be open at a time until UnSelect.
 */
#include "skills/skill_info.h"

#include "battle/battle_control.h"
#include "chat/chat.h"
#include "collection/collection.h"
#include "engine/words.h"
#include "heroes/evolution/evolution_links.h"
#include "heroes/unit.h"
#include "labyrinth/tile_map_grid.h"
#include "menu/game_control.h"
#include "skills/led_skill.h"

OPERATIONS(Skill_Info, Select, UnSelect, SelectEvolutionInfo, SelectEnemyPreviewInfo, SelectEnemyPreviewInfoLab,
           SelectCollectionPreviewInfo, SelectSkillChatInfo)

template <class Holder>
static void describe(const Holder& holder, int place, Ref<Node> name, Ref<Node> effect) {
    // The type is the end of the text's key: type 12 asks for "PassiveName_12" and
    // "PassiveInfo_12", both with the same five values.
    const std::string passive = std::to_string(at(holder.Pas_type, place));
    const auto written = [&](const char* key) {
        return localized(key + passive, at(holder.Pas_value_1, place), at(holder.Pas_value_2, place),
                         at(holder.Pas_value_3, place), at(holder.Pas_value_4, place), at(holder.Pas_value_5, place));
    };
    name->text = written("PassiveName_");
    effect->text = written("PassiveInfo_");
}

// Clearing the position also brings back a marker that show_passives had put at 0, -5000.
static void move_marker(const Skill_Info& icon, Ref<Node> marker) {
    marker->set_parent(icon.node());
    marker->position = {};
}

// Needs a fighter in unit_in_frame. Skills are looked up in Pas, effects in the blessings or
// curses by the same skill_number.
void Skill_Info::select_in_battle() {
    if (InfoPanelOpen) return;
    const Battle_Control& battle = *Battle_Control::BC;
    const Unit_Battle& unit = *battle.unit_in_frame;
    int type = at(unit.Pas, skill_number).type;
    FiveValues value = at(unit.Pas, skill_number).value;
    if (is_battle_effect) {
        const Effects& effects = is_positive ? unit.Unit_passive.Positive : unit.Unit_passive.Negative;
        // The list may hold fewer effects than there are icons. Leaving before InfoPanelOpen is
        // set matters: otherwise other icons would wait for a panel that never opened.
        if (skill_number >= effects.size()) return;
        type = effects[skill_number].type, value = effects[skill_number].value;
    }
    // Rounds a copy for the text, so the fighter keeps his exact values. Places run from 1 to 5,
    // as FiveValues counts them.
    for (int place = 1; place <= 5; ++place) value[place] = round(value[place], 1);
    InfoPanelOpen = true;
    battle.Ramka_passive_info->show();
    battle.Ramka_stats_info->hide();
    const std::string number = std::to_string(type);
    Text_passive_name->text = localized("PassiveName_" + number);
    // An effect has a description of its own but shares its name's key with the skill of the same
    // number.
    Text_passive_info->text = localized((is_battle_effect ? "PassiveInfoEffect_" : "PassiveInfo_") + number, value[1],
                                        value[2], value[3], value[4], value[5]);
}

void Skill_Info::UnSelect() {
    // Clears the flag and tells in one step whether a panel was open, so a second call changes
    // nothing.
    if (!std::exchange(InfoPanelOpen, false)) return;
    const Battle_Control& battle = *Battle_Control::BC;
    battle.Ramka_passive_info->hide();
    battle.Ramka_stats_info->show();
}

void Skill_Info::Select() {
    // Any scene but the main one is taken for a battle, so Battle_Control::BC has to be there.
    if (CurrentScene != main_scene) return select_in_battle();
    const Game_Control& menu = *Game_Control::GC;
    menu.Back_Black_skill_info->show();
    menu.Ramka_passive_info->show();
    menu.icon_skill_info->picture = selectedImage->picture;
    describe(*Unit::SelectedUnit, skill_number, Text_passive_name, Text_passive_info);
    show_led_skill(*Unit::SelectedUnit, skill_number);
}

// Reads the slot that LoadData::GetPassive fills, so it can also run from there as the explanation
// of the first icon.
void Skill_Info::SelectEvolutionInfo() {
    const Game_Control& menu = *Game_Control::GC;
    move_marker(*this, menu.Ramka_Selected_Skill_evol);
    describe(*EvolutionLinks::SelectedSlotEvolution, skill_number, menu.Text_Skill_Info_Evol_name,
             menu.Text_Skill_Info_Evol);
}

// The chat itself is the holder here: the type and values come from its own fields, not from a
// unit.
void Skill_Info::SelectSkillChatInfo() {
    const Chat& chat = *Chat::CH;
    move_marker(*this, chat.Ramka_Selected_Skill_chat);
    describe(chat, skill_number, chat.Text_Skill_Info_Chat_name, chat.Text_Skill_Info_Chat);
}

void Skill_Info::SelectEnemyPreviewInfo() {
    const Game_Control& menu = *Game_Control::GC;
    move_marker(*this, menu.Ramka_Selected_Skill_enemyPreview);
    describe(*Unit::selected_unit_preview, skill_number, menu.Text_Skill_Info_Name_EnemyPreview,
             menu.Text_Skill_Info_EnemyPreview);
}

// Differs from SelectEnemyPreviewInfo only in whose marker and texts it uses; the unit is the
// same.
void Skill_Info::SelectEnemyPreviewInfoLab() {
    const TileMapGrid& run = *TileMapGrid::TMG;
    move_marker(*this, run.Ramka_Selected_Skill_enemyPreview);
    describe(*Unit::selected_unit_preview, skill_number, run.Text_Skill_Info_Name_EnemyPreview,
             run.Text_Skill_Info_EnemyPreview);
}

// The unit comes from the open collection, not from Unit::SelectedUnit, which the hero panel uses.
void Skill_Info::SelectCollectionPreviewInfo() {
    const Collection& book = *Collection::CO;
    move_marker(*this, book.Ramka_Selected_Skill_collection);
    describe(*book.SelectedUnit, skill_number, book.Text_Skill_Info_collect_name, book.Text_Skill_Info_collection);
}

// Undoes what Select shows in the main scene. InfoPanelOpen needs no reset here, since only the
// battle path sets it.
void Game_Control::UnSelectBackPanel() {
    for (auto& part : {Ramka_passive_info, Back_Black_skill_info}) part->hide();
}

OPERATIONS(Game_Control, UnSelectBackPanel)
