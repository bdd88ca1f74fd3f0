// The way to the adventures, which have a screen of their own.
#include "menu/control_panel.h"
#include "menu/game_control.h"

ENGINE_AT_START(panel_preparations()["Panel_SelectAdventure"] = [](Control_Panel& button) {
    button.opening_clip = "open_panel_adventure";
    return true;
};)

// Calls the player as long as an adventure that is open calls him.
class AdventureMark : public Component {
public:
    SCENE_NODES(Red_Point_Adventure)

protected:
    void step() override {
        const Game_Control& menu = *Game_Control::GC;
        const Nodes marks{menu.Red_Point_Mine, menu.Red_Point_Lab, menu.Red_Point_BossGlobal};
        Red_Point_Adventure->show(std::ranges::any_of(
            marks, [](const Ref<Node>& mark) { return mark->shown() && mark->parent()->interactable; }));
    }
};
COMPONENTS(AdventureMark)
