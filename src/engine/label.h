// Shows the text of a key, and follows the language by itself.
#pragma once

#include "engine/component.h"

class Label : public Component {
public:
    std::string key;

    void show_key(const std::string& key);
    void refresh();

protected:
    void enabled() override {
        if (!std::exchange(begun, true)) refresh();
    }

private:
    bool begun = false;
};
