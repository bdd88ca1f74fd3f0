#include "menu/main_screen.h"

#include "menu/int_to_text.h"
#include "player/player_state.h"
#include "settings/music.h"

void MainScreen::show_gold() const {
    for (auto& text : {Text_Gold_root, Text_market_haveGold, Text_GoldUpgradeWindow})
        text->text = IntToText::CheckNumber(PlayerState::Gold, true);
}

void MainScreen::show_crystals() const {
    for (auto& text : {Text_Crystal_root, Text_market_haveCrystal, Text_Crystal_key})
        text->text = IntToText::CheckNumber(PlayerState::Crystals, true);
}

void MainScreen::play_sound(int number) const {
    Sound& sound = *SoundList->sound;
    sound.clip = at(Sounds, number);
    if (Music::_Sound) sound.play();
}
