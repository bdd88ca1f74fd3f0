// Calls the player to the adventures as long as one that is open calls him.
#include "menu/game_control.h"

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
