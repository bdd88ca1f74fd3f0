// The torches beside the campaign's gate.
#include "engine/touch.h"
#include "menu/control_panel.h"

// They burn before the player's eyes only: beneath a window each move would have to be softened anew.
class Torches : public Component {
public:
    SCENE_NODES(Fire_torch_back)
    SCENE_MEMBERS(Nodes, flames)

protected:
    void step() override {
        const Node* seen = node_at({});
        const bool in_view = seen && seen->lies_in(*node());
        if (in_view) burn();
        while (seen && seen->tag != "Screen") seen = seen->parent();
        if (in_view || seen) Fire_torch_back->show(in_view || Control_Panel::is_anim);
    }

private:
    void burn() const {
        constexpr int pictures = 16, a_second = 12;
        int picture = int(std::fmod(game_clock.real, 1e6) * a_second);
        for (auto& flame : flames) {
            picture += pictures / 2 - 1;  // neighbours burn differently
            flame->picture = Picture("Flame_" + std::to_string(picture % pictures + 1));
        }
    }
};
COMPONENTS(Torches)
