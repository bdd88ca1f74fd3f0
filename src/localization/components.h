// For scenes: a text of the word table, and a choice of its language.
#pragma once

#include "engine/node.h"
#include "localization/localize_manager.h"

namespace Fenwarp {

class UILocalize : public Component, public ILocalizable {
public:
    SCENE_MEMBERS(std::string, wordId)

    void UpdateLocalize() override;

protected:
    void enabled() override { UpdateLocalize(); }  // the language may have changed while it was hidden
};

// The first child of its node is the pattern of all choices.
class UIFillDropdown : public Component {
public:
    std::vector<std::string> LanguageNames;

    void fill();  // again, when the manager's languages have changed
    void SelectLanguageFromDropdown(int index);

protected:
    void wake() override { fill(); }
};

}  // namespace Fenwarp
