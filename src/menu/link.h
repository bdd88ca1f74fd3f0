// Buttons that open the game's pages outside the game.
#pragma once

#include "engine/engine.h"

class Link : public Component {
public:
    void VK_Group();
    void Telegram_Author();
    void Telegram_Group();
    void Discord_Group();
    void Terms();
    // The game's page in an app store.
    void Google();
    void RuStore();
    void Apple();
};
