/*
 * Opens the features of the menu by the player's progress, which is counted in levels won or, for
 * one feature, in the depth of the dungeon. A lock finds its row in the table by its number, and
 * the row gives the threshold and the texts. CheckOpenButtons() closes and releases the ways;
 * step() then lets each released lock spring open as soon as it can be seen. Pressing a lock tells
 * what is needed, and write_levels() writes it on the large cards.
 */
#include "story/tutorial.h"

#include "campaign/campaing_level.h"
#include "chat/chat.h"
#include "engine/words.h"
#include "labyrinth/labyrinth.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "quests/quest.h"
#include "quests/quest_numbers.h"
#include "settings/composed_texts.h"
#include "settings/music.h"
#include "story/menu_lock.h"

OPERATIONS(Tutorial, PressLockMenuButton)

namespace {

using T = Tutorial;

// Counted on through all difficulties: whoever plays on a higher one has opened everything.
int levels_won() { return Campaing_Level::CL->total_lastLevel - 1; }

int dungeon_depth() {
    const auto quest = at(Game_Control::GC->All_quest_Achievement, achievement::dungeon_depth);
    return quest ? quest->CurrentValue : 0;
}

// A row of two values counts levels won and has the usual texts. The labyrinth's names its own
// measure: at a depth of 59 it is closed, at 60 open, and without the quest the depth counts as 0.
struct Feature {
    int number;  // by which its locks in the scenes name it
    int needed;
    int (*reached)() = levels_won;
    const char* told = "text_error_10000";  // when a player presses the lock
    const char* written = "NeedLvlTrial";   // on large cards

    bool is_open() const { return reached() >= needed; }
};
constexpr int depth_for_labyrinth = 60;
const Feature features[] = {
    {1, T::LevelFor_Leaders},     {2, T::LevelFor_Friends},
    {3, T::LevelFor_Chat},        {4, T::LevelFor_Mail},
    {5, T::LevelFor_Store},       {6, T::LevelFor_EveryDay},
    {7, T::LevelFor_Quest},       {8, T::LevelFor_Collection},
    {9, T::LevelFor_Guild},       {10, T::LevelFor_Summon},
    {11, T::LevelFor_Army},       {12, T::LevelFor_Arena},
    {13, T::LevelFor_Undeground}, {14, T::LevelFor_RedCode},
    {15, T::LevelFor_Shop},       {T::elite_campaign, T::LevelFor_EliteCamp},
    {20, T::LevelFor_Trials},     {21, T::LevelFor_Boss_Global},
    {22, T::LevelFor_Tower},      {24, depth_for_labyrinth, dungeon_depth, "text_error_depth_needed", "NeedLvlLab"},
};

// Null for a number without a row. Such a lock is never closed, and no text is written on it.
const Feature* find_feature(int number) {
    const auto found = std::ranges::find(features, number, &Feature::number);
    return found == std::end(features) ? nullptr : found;
}

void point_to_choice_of_day() {
    const Game_Control& menu = *Game_Control::GC;
    for (auto& point : {menu.Red_Point_Lab, menu.Red_Point_LabChange}) point->show();
}

}  // namespace

// With total_lastLevel at 6 the player has won 5 levels, so a threshold of 5 is open and one of 6
// isn't.
bool Tutorial::is_open(int level) { return levels_won() >= level; }

void Tutorial::CheckOpenButtons() {
    for (auto& lock : locks) {
        const Feature* feature = find_feature(lock->number);
        lock->lock(feature && !feature->is_open());
    }
    for (auto& part_of_shop : {Vip_bar, Button_ADS_ShowPanel, Block_unit_evol_coll_1})
        part_of_shop->show(is_open(LevelFor_Shop));
    Button_FirstGift->show(is_open(LevelFor_Shop) && Game_Control::GC->FirstPurchase < 2);
    Button_Referals->show(is_open(LevelFor_Referral));
    Button_StoreBlacksmith->show(is_open(LevelFor_Blacksmith));
    const Chat& chat = *Chat::CH;
    const bool has_chat_line = is_open(LevelFor_Chat) && chat.showChatMainScreen;
    chat.MiniChat->show(has_chat_line);
    chat.Button_Open_Chat->show(!has_chat_line);  // until then it tells by its lock what opens the chat
    if (Button_Open_Labyrinth->interactable && !Labyrinth::Lab->_lab_changes_map) point_to_choice_of_day();
}

void Tutorial::write_levels() {
    for (auto& lock : locks)
        if (const Feature* feature = find_feature(lock->number))
            lock->Text_block->text = localized(feature->written, feature->needed);
}
ENGINE_AT_START(composed_texts().push_back([] { Tutorial::TUT->write_levels(); });)

void Tutorial::PressLockMenuButton(int number) {
    const Ref<Node> message = ErrorList::ErList->Text_error;
    const Feature* feature = find_feature(number);
    // Composed before CheckError() and written after it, so it replaces whatever that call puts
    // into the same node. An unknown number keeps the text that stood there.
    const std::string text = feature ? localized(feature->told, feature->needed) : message->text;
    ErrorList::CheckError("Error: 10000");
    message->text = text;
}

void Tutorial::step() {
    bool any = false;
    // Every lock is asked, even after one has opened; with || the rest would be skipped. Several
    // that open together share one sound.
    for (auto& lock : locks) any |= lock->spring_open();
    if (any) Music::play_sound(Sound_of_locks);
}
