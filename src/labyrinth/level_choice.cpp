// The fifteen levels of a location: who waits there, what they give, and the ways to win one.
#include "engine/text.h"
#include "engine/words.h"
#include "items/goods.h"
#include "items/inventory.h"
#include "items/item.h"
#include "items/item_list.h"
#include "labyrinth/labyrinth.h"
#include "labyrinth/levels.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "net/error_list.h"
#include "net/request.h"
#include "net/server_urls.h"
#include "player/energy_control.h"
#include "quests/quest_numbers.h"

// Fills the panel in which a level is chosen, and wins a level for tickets instead of a battle.
// PreviewLevel comes first: it takes over the location, marks which levels are open and hides the
// rewards. SelectDiffucult then stores SelectedLevel and shows enemies, symbols, energy and the
// changes of the day. Whether Objects_reward is shown stands for whether a level is chosen, and
// show_energy and Win do nothing without it. Win goes on to WinLabMap, which changes tries,
// tickets and goods only after the server has answered.
OPERATIONS(Labyrinth, SelectDiffucult, Win)

namespace {

void show_enemies(const Labyrinth& labyrinth, int level) {
    constexpr int plain_stars = 5;
    const Game_Control& menu = *Game_Control::GC;
    const auto [stars, hero_level] = enemies_of_level[level - 1];
    labyrinth.Text_Level->text = std::to_string(hero_level);
    labyrinth.GradeEllipse->colour = menu.grade_colour(stars);
    labyrinth.BackEllipse->colour = menu.grade_back_colour(stars);
    // Up to five stars get the empty picture. Level 8 has 7 stars and takes outline 1, counted
    // from 0.
    labyrinth.Stars_icon->picture =
        stars > plain_stars ? menu.Star_unit_outline[stars - plain_stars - 1] : menu.Sprite_Empty;
}

void show_symbols_to_win(const Labyrinth& labyrinth, int level) {
    const std::pair<Ref<Item>, Ref<Node>> cards[] = {{labyrinth.Reward_lab_1, labyrinth.Text_Count_rew_1},
                                                     {labyrinth.Reward_lab_2, labyrinth.Text_Count_rew_2}};
    for (std::size_t i = 0; auto& [symbol, count] : symbols_of_level(level)) {
        auto& [card, text] = cards[i++];
        card->Id = symbol;
        card->Sprite_Item->picture = picture_of_good(symbol);
        // Level 1 gives one plain symbol and no golden one, so its second card is hidden.
        card->node()->show(count > 0);
        text->text = std::to_string(count);
    }
}

std::string told_of_level(int level) {
    // 1.05f is a little less than 1.05, so cutting off the fraction would tell of 4 per cent
    // instead of 5.
    const long stronger = std::lround(100 * (enemy_factor_of_level(level) - 1));  // per cent
    const int twice = 2 * level;
    return localized("Lab_modification_info", stronger, twice, level + 6, twice, 10 * level, twice, twice, level + 4,
                     "+-10", "+-16");
}

std::string told_of_day(int blessings) {
    if (blessings > 0)
        return localized("Blessing_lab_mod") +
               localized("Blessing_lab_mod_info", blessings, blessings, blessings, 5 * blessings);
    if (blessings == 0) return "";
    // Three curses leave 380 seconds, passed on as 6, 2 and 0 for 6:20.
    const int curses = -blessings, time = 440 - 20 * curses;  // in seconds
    return localized("Weakening_lab_mod") + localized("Weakening_lab_mod_info", curses, curses, time / 60,
                                                      time % 60 / 10, time % 10, curses, 10 * curses);
}

}  // namespace

void Labyrinth::PreviewLevel(const Map_Labyrinth& location) {
    const Game_Control& menu = *Game_Control::GC;
    SelectedMap = location.numberLocation;
    SelectedWeather = location.weather;
    GO_SelectedDifficultLab->position = {0, -5000};
    enable(Button_Select_Hero_Labyrinth, false);
    Text_modificator->text.clear();
    Objects_reward->hide();
    const int won_without_battle = location.level_around() - 1;
    for (int level = 1; auto& icon : SelectDifficultIcon) {
        // With levelLocation at 4, levels 1 to 5 are open. SelectDiffucult knows a closed level by
        // the grey material set below.
        const bool open = level <= location.levelLocation + 1;
        icon->material = open ? "" : menu.Grayscale;
        icon->picture = open ? active_button_dif : inactive_button_dif;
        at(Text_Dif, level - 1)->colour = open ? menu.selectUnit_color_normal : menu.selectUnit_color_gray;
        at(icon_auto_available, level - 1)->show(level <= won_without_battle);
        ++level;
    }
    Text_Have_Lab_auto->text =
        std::to_string(tickets_for_a_victory) + "/" + IntToText::CheckNumber(Inventory::Inv->Auto_Battle, true);
    show_tries();
}

void Labyrinth::show_tries() {
    Text_count_try->text = localized("Try_lab", Try_Enter > 0 ? "<#fff>" : "<#FF4B4B>", std::max(Try_Enter, 0));
}

void Labyrinth::SelectDiffucult(int valueLevel) {
    show_tries();
    const Ref<Node> icon = at(SelectDifficultIcon, valueLevel - 1);
    if (!icon || icon->material == Game_Control::GC->Grayscale) return ErrorList::CheckError("Error: 10006");
    SelectedLevel = valueLevel;
    // Must come before show_energy, which does nothing while this is hidden and also reads the
    // SelectedLevel set above.
    Objects_reward->show();
    lay_behind(GO_SelectedDifficultLab, icon);
    color_light_back->colour = at(Color_level_circle, valueLevel - 1);
    show_energy();
    show_enemies(*this, valueLevel);
    show_symbols_to_win(*this, valueLevel);
    const Ref<Map_Labyrinth> location = selected_location();
    Text_modificator->text = told_of_level(valueLevel) + told_of_day(location ? location->changes : 0);
}

bool Labyrinth::has_energy_and_try() const {
    return EnergyControl::Cur_Energy >= energy_of_level(SelectedLevel) && Try_Enter > 0;
}

bool Labyrinth::is_marked() const {
    // The mark that PreviewLevel showed or hid is itself the answer, so no levels are compared
    // again here.
    const Ref<Node> mark = at(icon_auto_available, SelectedLevel - 1);
    return mark && mark->shown();
}

void Labyrinth::show_energy() {
    if (!Objects_reward->shown()) return;  // no level is chosen
    const Game_Control& menu = *Game_Control::GC;
    Text_Have_Energy_Lab->text =
        std::to_string(energy_of_level(SelectedLevel)) + "/" + IntToText::CheckNumber(EnergyControl::Cur_Energy);
    enable(Button_Select_Hero_Labyrinth, has_energy_and_try());
    // A grey one answers too: it tells what is missing.
    const bool wins = has_energy_and_try() && is_marked() && Inventory::Inv->Auto_Battle >= tickets_for_a_victory;
    // Win reads this picture back to decide whether it may go on, so show_energy has to run again
    // when energy, tries or tickets change.
    Button_WinLab_auto->picture = wins ? menu.Button_blue : menu.Button_gray;
}

void Labyrinth::Win() {
    if (!Objects_reward->shown()) return;
    if (Button_WinLab_auto->picture != Game_Control::GC->Button_gray) {
        start(WinLabMap());
    } else if (!is_marked()) {
        ErrorList::CheckError("Error: 10005");
        // Written after CheckError, so that the text with the number is the last one set. Level 3
        // asks for level 4, since marks end one below level_around().
        ErrorList::ErList->Text_error->text = localized("text_error_10005", SelectedLevel + 1);
    } else if (Try_Enter < 1) {
        ErrorList::CheckError("Error: 10007");
    }
}

void Labyrinth::count_run() {
    Game_Control& menu = *Game_Control::GC;
    menu.QuestCheckDaily(quest::labyrinth_runs, 1);
    menu.QuestCheckWeekly(quest::labyrinth_runs, 1);
    menu.QuestCheckAchievementSort();
    --Try_Enter;
}

Task<> Labyrinth::WinLabMap() {
    Game_Control& menu = *Game_Control::GC;
    // Lives as long as the coroutine, so also through the wait for the server.
    const Blocked blocked;
    const Form form = session_form("m_winLabAuto", {{"SelectedMap", SelectedMap}, {"SelectedDiff", SelectedLevel}});
    const Reply reply = co_await post(ServerUrls::LabyrinthUrl, form);
    if (!reply) co_return;
    const auto progress = before_last(reply.text, mark::boxed_dot);
    // Nothing has been counted or taken so far, so an unreadable answer leaves tries, tickets and
    // quests here as they were.
    if (!progress) co_return ErrorList::CheckError("Error: labyrinth_unreadable");
    menu.QuestCheckAchievement(achievement::labyrinth_levels, 1);
    // Lowers Try_Enter, so show_tries has to come after it.
    count_run();
    show_tries();
    set_owned("Auto", Inventory::Inv->Auto_Battle - tickets_for_a_victory);
    menu.Panel_MapLabInfo->hide();
    NewLabVisual(std::string(*progress));
    menu.empty_reward_panel();
    // A count of 0 does occur, as for the golden symbol of level 1, and is not awarded.
    for (auto& [good, count] : goods_of_level(SelectedLevel))
        if (count > 0) award(*good_of_battle(good), count);
    menu.open_reward_panel();
}
