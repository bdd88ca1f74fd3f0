// A tab: shows its page in place of the one before.
#pragma once

#include "engine/engine.h"

// Frames a tab as the chosen one, behind what is on it.
void mark_tab(Ref<Node> marker, Ref<Node> tab);

class SwitchButton : public Component {
public:
    static inline Ref<SwitchButton> PrevSelectedRef, SelectedInventory;  // the tab shown now, by window

    int ValueSwitch = 0;  // its number in the window, from 1

    SCENE_NODES(Target)

    void SwitchRef();
    void SwitchInventory(int value);  // 0 all, 1 consumables, 2 heroes, 3 artefacts, 5 special artefacts
    void OpenInventoryFromRoot();
    void OpenQuestFromRoot();

protected:
    void wake() override;
};
