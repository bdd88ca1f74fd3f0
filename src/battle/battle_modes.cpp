/*
 * Holds, for each kind of battle, where its text comes from, how the enemies are read and how they
 * are strengthened. find_mode picks the row by battle type; LoadData_Battle::find_text follows its
 * text, restart and request, and the row's reader fills the enemies in Sides or returns false. The
 * readers for the generator and the labyrinth also change the player's fighters, so those must
 * have been read into Sides before.
 */
#include "battle/battle_modes.h"

#include "battle/battle_control.h"
#include "battle/enemy_strength.h"
#include "battle/load_data_battle.h"
#include "engine/numbers.h"
#include "generator/extra_stats.h"
#include "heroes/hero_records.h"
#include "labyrinth/tile_map_grid.h"

namespace {

// Boss value 1 or 3 marks place 4, the middle of the back row; 2 marks places 3 and 5 on either
// side of it; other numbers mark nobody. A value that can't be read fails the whole read.
bool read_campaign(std::string_view text, Sides& sides) {
    const auto boss = read_int(section(text, mark::segment, mark::barred_circle).value_or(""));
    if (!boss || !read_enemies(text, mark::barred_circle, sides)) return false;
    if (boss == 1 || boss == 3) sides.enemies[4].is_boss = true;
    if (boss == 2) sides.enemies[3].is_boss = sides.enemies[5].is_boss = true;
    return true;
}

bool read_elite(std::string_view text, Sides& sides) { return read_enemies(text, mark::barred_circle, sides); }

bool read_plain(std::string_view text, Sides& sides) { return read_enemies(text, mark::segment, sides); }

// He is told first, and stands in the middle of the back. He has no health to lose.
bool read_world_boss(std::string_view text, Sides& sides) {
    if (!read_plain(text, sides) || sides.enemies[0].type == 0) return false;
    // The copy has to be taken before the side is emptied below, which also drops whoever else the
    // text told of.
    FighterRecord boss = sides.enemies[0];
    boss.is_boss = true;
    boss.main[0] = 1;
    sides.enemies = {};
    sides.enemies[4] = boss;
    return true;
}

// The enemies' extra stats, and what creatures are, stand only on the generator's cards.
bool read_generated(std::string_view text, Sides& sides) {
    if (!read_enemies(text, mark::barred_circle, sides)) return false;
    for (int place = 0; place < 6; ++place) {
        const Ref<Unit> own = at(Control_Heroes::CH->AllUnitsPreview, place);
        const Ref<Unit> enemy = at(Control_Heroes::CH->AllUnitsPreview, place + 6);
        // read_player leaves stars and class unset, so the cards supply them: 0 to 5 are the
        // player's, 6 to 11 the enemies'.
        sides.players[place].stars = own->Star;
        sides.players[place].Class = own->Class;
        auto& rates = sides.enemies[place].rates;
        // Accuracy stays as it was read. The base crit values are a floor here, not an addition: a
        // card with crit chance 4 gives 10, one with 35 gives 35.
        rates = {rates[0],
                 float(enemy->pas_evasion),
                 std::max(float(enemy->pas_crit_chance), base_crit_chance),
                 std::max(float(enemy->pas_crit_damage), base_crit_damage),
                 float(enemy->pas_damageReduction),
                 float(enemy->pas_ignorDefense)};
    }
    return true;
}

// The run holds the enemies as cards, and knows who of the player's heroes has fallen in it.
bool read_labyrinth(std::string_view, Sides& sides) {
    const TileMapGrid& run = *TileMapGrid::TMG;
    for (int place = 0; place < 6; ++place) {
        // Type 0 makes the place empty, so a hero whose health slider stands at 0 doesn't enter
        // this battle.
        if (const auto hero = at(run.units_preview, place); hero && hero->Slider_Hp->slider->value() == 0)
            sides.players[place].type = 0;
        const Ref<Unit> card = at(run.Lab_enemy_slot, place);
        if (!card || card->Type == 0) continue;
        // The whole record is replaced. The base crit is written here because these enemies don't
        // pass through read_enemies, and the two rates left out are 0.
        sides.enemies[place] = {.type = card->Type,
                                .grade = card->Grade,
                                .stars = card->Star,
                                .level = card->Level,
                                .Class = card->Class,
                                .main = {card->HP, card->Damage, card->Defense, card->Speed},
                                .rates = {float(card->Accuracy), 0, base_crit_chance, base_crit_damage},
                                .passives = passives_of(card->Type, card->Grade, card->Star)};
    }
    if (LoadData_Battle::lab_boss && sides.leaders[1].type == 0)
        sides.leaders[1] = {LoadData_Battle::Leader_right_type, LoadData_Battle::Leader_right_grade,
                            LoadData_Battle::Leader_right_gold == 1};
    return labyrinth_is_known();
}

using Load = LoadData_Battle;
// A row needs a text or a request: find_text takes the text first, then the kept one if the
// restart flag is set, and otherwise calls request without checking it for null. The request is
// built anew at each try, so it picks up the values of that moment.
const BattleMode modes[] = {
    {.battle_type = campaign_battle,
     .request = [] { return session_form("m_load_units_campaing_0433"); },
     .restart = &Load::restart_campaign,
     .read_enemies = read_campaign,
     .strengthen = strengthen_in_campaign},
    {.battle_type = arena_battle,
     .request = [] { return session_form("m_load_units_arena_0433"); },
     .read_enemies = read_arena_enemies},
    {.battle_type = dungeon_battle,
     .request = [] { return session_form("m_load_units_dungeon_0433"); },
     .restart = &Load::restart_dungeon,
     .read_enemies = read_plain,
     .strengthen = strengthen_in_dungeon},
    {.battle_type = trial_battle,
     .request = [] { return session_form("m_load_units_trial_0433"); },
     .restart = &Load::restart_trial,
     .read_enemies = read_plain,
     .strengthen = strengthen_in_trial},
    {.battle_type = elite_battle,
     .request =
         [] { return session_form("m_load_units_campaing_elite_0433").add("Wave", Battle_Control::selected_wave); },
     .read_enemies = read_elite,
     .strengthen = strengthen_in_elite_campaign},
    {.battle_type = labyrinth_battle,
     .text = &Load::data_player_lab,
     .read_enemies = read_labyrinth,
     .strengthen = strengthen_in_labyrinth,
     .guild_first = true},
    {.battle_type = boss_battle,
     .request = [] { return session_form("m_load_units_BossGlobal_0433"); },
     .read_enemies = read_world_boss},
    {.battle_type = generated_battle,
     .text = &Load::data_for_BattleGenerate,
     .read_enemies = read_generated,
     .strengthen = give_campaign_artefacts},
};

}  // namespace

const BattleMode* find_mode(int battle_type) {
    const auto found = std::ranges::find(modes, battle_type, &BattleMode::battle_type);
    // The pointer leads into the constant table, so it stays valid while the program runs and
    // isn't the caller's to free.
    return found == std::end(modes) ? nullptr : found;
}
