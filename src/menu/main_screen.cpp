/*
 * Copies the player's static gold and crystals into the texts that show them, and ties spending to
 * its sound and its quest progress. Both forms of spend_crystals end in the one that is given the
 * balance.
 */
#include "menu/main_screen.h"

#include "engine/numbers.h"
#include "menu/game_control.h"
#include "menu/int_to_text.h"
#include "player/player_state.h"
#include "quests/quest_numbers.h"
#include "settings/music.h"

void MainScreen::show_gold() const {
    for (auto& text : {Text_Gold_root, Text_market_haveGold, Text_GoldUpgradeWindow})
        text->text = IntToText::CheckNumber(PlayerState::Gold, true);
}

void MainScreen::show_crystals() const {
    for (auto& text : {Text_Crystal_root, Text_market_haveCrystal, Text_Crystal_key})
        text->text = IntToText::CheckNumber(PlayerState::Crystals, true);
}

void MainScreen::play_sound(MenuSound sound) const {
    // The enumerator's number is the index, so a value inserted into MenuSound shifts the clips of
    // all that follow.
    SoundList->sound->clip = at(Sounds, int(sound));
    Music::play_sound(SoundList);
}

// Without a balance from an answer it is worked out here: 500 less a price of 120 leaves 380.
void MainScreen::spend_crystals(int price) const { spend_crystals(price, difference(PlayerState::Crystals, price)); }

void MainScreen::spend_crystals(int price, int left) const {
    PlayerState::Crystals = left;
    show_crystals();
    SoundList->sound->clip = "Coins";
    Music::play_sound(SoundList);
    Game_Control::GC->QuestCheckAchievement(achievement::crystals_spent, price);
    Game_Control::GC->QuestCheckAchievementSort();
}
