// A button that begins an e-mail to the game's support.
#pragma once

#include "engine/engine.h"

class UIMailButton : public Component {
public:
    void SendEmail(bool feedback);  // true on the panel that asks for a rating, which closes then
};
