// The torches beside the campaign's gate.
#include "engine/drift.h"
#include "engine/touch.h"

// They burn before the player's eyes, and are gone beneath a screen. Beneath a window they rest: what moves there has to
// be softened anew in each frame.
class Torches : public Component {
public:
    SCENE_NODES(Fire_torch_back)
    SCENE_MEMBERS(std::vector<Ref<Drift>>, flames)

protected:
    void step() override {
        const Node* seen = node_at({});
        if (!seen || seen->picture.name() == "Sprite_Empty") return;  // which only holds fingers off
        const bool in_view = seen->lies_in(*node());
        std::string cover;
        for (; seen; seen = seen->parent())
            if (seen->stretch) cover = seen->picture.name();
        Fire_torch_back->show(in_view || cover == "Shade");
        for (auto& flame : flames) flame->switch_on(in_view);
    }
};
COMPONENTS(Torches)
