/*
 * Cuts a battle's answer into fields, writes them to the result screen and opens the panel that
 * comes first. The victories outside the arena share one path: the outcome is split, the heroes'
 * cards learn the experience if there is any, and show_victory_at chooses between the panel for a
 * new level and the logo. An answer that can't be read still leads to the victory. The cards must
 * have been filled by Win_Battle_Unit::show before, because learn counts from the level stored
 * there.
 */
#include "battle/results/win_answer.h"

#include "battle/battle_control.h"
#include "battle/load_data_battle.h"
#include "battle/results/win_battle_unit.h"
#include "boss/bosses.h"
#include "campaign/campaign_map.h"
#include "engine/text.h"
#include "engine/words.h"
#include "heroes/experience_table.h"
#include "menu/game_control.h"
#include "net/take_fields.h"
#include "player/energy_control.h"
#include "player/player_look.h"
#include "player/referal_control.h"

namespace {

// A new level of the player stands before the victory.
void show_victory_at(int player_level) {
    Battle_Control& battle = *Battle_Control::BC;
    battle.Sun_Shaft->show();
    battle.Sun_Shaft->play();
    battle.BluePanel_Win->play();
    // Tested before the stored level is replaced below, so the same level reported twice opens the
    // panel once. show_victory passes the stored level itself and so always ends here.
    if (player_level <= Game_Control::Player_Level) return battle.ActivateWinLogo();
    constexpr int first_slow_level = 22;  // from there on a level brings less energy
    Referal_control::close_invitation(std::exchange(Game_Control::Player_Level, player_level));
    battle.Text_New_Level->text = std::to_string(player_level);
    battle.Text_NewLvl_Crystals->text = "+10";
    battle.Text_New_Max_energy->text = player_level < first_slow_level ? "+2" : "+1";
    battle.Avatar_image_Win->picture = avatar_picture(Game_Control::Selected_Avatar);
    battle.AvatarFrame_image_Win->picture = avatar_frame(Game_Control::Selected_Frame);
    battle.ActivateNewLevelPlayer();
}

// Before the rewards.
Fields outcome_fields(std::string_view answer) {
    return split(before_last(answer, mark::close_up).value_or(answer), mark::dash);
}

void show_energy_left(int price, int energy, double restored) {
    Battle_Control::BC->Text_Have_Energy_battle->text = std::to_string(price) + "/" + std::to_string(energy);
    if (EnergyControl::EC) EnergyControl::EC->TimeRestore = restored;
}

// Places on the screen match the player's slots. Every hero present gets the whole experience, not
// a share of it, and an empty slot leaves its card alone.
void teach_heroes(int experience) {
    const Battle_Control& battle = *Battle_Control::BC;
    for (std::size_t place = 0; place < battle.Unit_exp_win.size(); ++place)
        if (const Fighter hero = at(battle.All_Player_Slots, place))
            battle.Unit_exp_win[place]->learn(*hero, experience);
}

}  // namespace

void show_victory() { show_victory_at(Game_Control::Player_Level); }

void show_outcome(const std::string& answer) {
    constexpr int price = normal_price.energy;
    const Fields fields = outcome_fields(answer);
    int experience = 0, player_level = 0, energy = 0;
    double restored = 0;
    // All four fields or none: if the reading fails, no hero learns and the energy text stays as
    // it was.
    if (!take_fields(fields, {{0, experience}, {1, player_level, 1}, {2, energy, 0}, {3, restored}}))
        return show_victory();
    teach_heroes(experience);
    if (LoadData_Battle::battle_type == campaign_battle) {
        const Battle_Control& battle = *Battle_Control::BC;
        show_energy_left(price, energy, restored);
        enable(battle.Button_RestartWin, energy >= price, battle.Button_blue, battle.Button_gray);
    }
    show_victory_at(player_level);
}

// This answer brings no experience, so the player's level is field 0 and the cards learn nothing
// here.
void show_elite_outcome(const std::string& answer) {
    const Fields fields = outcome_fields(answer);
    int player_level = 0, energy = 0;
    double restored = 0;
    if (!take_fields(fields, {{0, player_level, 1}, {1, energy, 0}, {2, restored}})) return show_victory();
    show_energy_left(elite_price.energy, energy, restored);
    show_victory_at(player_level);
}

void show_labyrinth_outcome(const std::string& answer) {
    const Fields fields = outcome_fields(after_first(answer, mark::boxed_dot).value_or(answer));
    if (int experience = 0; take_fields(fields, {{0, experience}})) teach_heroes(experience);
    show_victory();
}

void show_arena_outcome(const std::string& answer) {
    Battle_Control& battle = *Battle_Control::BC;
    const Fields fields = split(answer, mark::dash);
    int points_before = 0, points = 0, place_before = 0, place = 0;
    const bool known = take_fields(fields, {{0, points_before}, {1, points}, {2, place_before}, {3, place}});
    battle.Arena_outcome->show(known);
    battle.Arena_outcome_unknown->show(!known);
    // arena_time_is_over isn't touched on this way out: after a defeat it keeps the true that Lose
    // has set.
    if (!known) return battle.ActivateWinLogo_Arena();

    const auto& ends = ExperienceTable::ET->Exp_Arena_Rank;
    const auto found = arena_rank(ends, points);
    const int rank = found.value_or(0), rank_before = arena_rank(ends, points_before).value_or(0);
    const auto& pictures = Game_Control::GC->Arena_Ranks_Image;
    // Points for which arena_rank finds no rank have no end to measure against, so the bar and the
    // missing points stay as they are and rank 0 serves for the picture. Otherwise 150 points with
    // a rank end of 200 fill the bar to 0.75, counted from zero, and leave 50 to go.
    if (found) {
        battle.Slider_Arena_Rank_exp->slider->set(float(points) / float(ends[rank]));
        battle.Text_New_Rank_Need->text = std::to_string(difference(ends[rank], points));
    }
    battle.Current_rank_image->picture = battle.New_Rang_image->picture = pictures[rank];
    battle.Old_Rang_image->picture = pictures[rank_before];
    battle.Text_New_Level_Congratulation->text = localized("NewRank", rank);
    battle.Text_New_Honor_Point->text = std::to_string(points);
    battle.Text_Up_Honor->text = std::to_string(difference(points, points_before));
    battle.Text_New_Place->text = std::to_string(place);
    // A smaller number is the better place: from 120 to 100 is a rise of 20.
    battle.Icon_Up_Place->show(place < place_before);
    battle.Text_Up_Place->text = std::to_string(difference(place_before, place));

    battle.arena_time_is_over = at(fields, 4) != "w";  // then a defeat follows, whatever was reported
    if (rank > rank_before) {
        battle.ActivateNewGradeArena();
    } else {
        battle.ActivateWinLogo_Arena();
    }
}

void show_boss_place(const std::string& answer) {
    const Fields fields = split(answer, mark::dash);
    int place = 0;
    Decimal damage, best;
    // The numbers are read only to test them; the texts are passed on as they came. Without damage
    // the place is passed as empty.
    const bool placed = take_fields(fields, {{0, place}, {1, damage}, {2, best}}) && damage > 0;
    Bosses::BO->show_standing(placed ? fields[0] : "", at(fields, 1), at(fields, 2));
}
