// The button that opens or closes a panel. While a panel opens or closes, the game's buttons ignore presses.
#pragma once

#include "engine/engine.h"

class Control_Panel : public Component {
public:
    static inline bool is_anim = false;  // a panel is opening or closing with a clip
    static bool ignores_presses();       // then, and while several fingers touch the screen

    Vec2 open_position;        // where the panel opens
    Vec3 open_scale{1, 1, 1};  // its size
    bool not_first_time_open = false;
    std::string opening_clip;  // the panel's first one, unless a preparation chooses another

    // Target is the panel and TargetCanvas its own canvas. EnableCanvas is switched on when the panel opens.
    SCENE_NODES(Target, TargetCanvas, EnableCanvas)
    SCENE_NODES(Beneath)  // comes into view when the panel closes, with its first clip

    // Taps. The last two do without a clip.
    void OpenPanel();
    void ClosePanel();
    void JustOpen();
    void JustClose();

    // What an answer closes, whatever fingers do meanwhile.
    void close();
    void close_at_once();
    static void close_around(Ref<Node> part);  // the panel that this stands on, if it is open

    void LateClosePanel();  // the end of a closing
    void Back_From_Info_Unit();
    void Back_From_Info_Leader();

    // Steps of the evolution's animation, which its clip and the button that skips it call.
    void PlaySoundEvol();
    void EvolutionAnimDone();
    void HideButtonSkipAnimEvol();
    void CloseEvolutionAnim();
    void EvolutionAnimSkip();

private:
    bool prepare();  // false: it stays closed
    void open_at_once();
    void open_with_clip();
    void place_panel();
    void leave();
};

// What is done before a panel opens, by the panel's name. False: it stays closed.
//     ENGINE_AT_START(panel_preparations()["Panel_Arena"] = prepare_arena;)
using PanelPreparation = std::function<bool(Control_Panel& button)>;
std::map<std::string, PanelPreparation>& panel_preparations();
// What is done when a panel closes, by the panel's name.
std::map<std::string, std::function<void()>>& panel_endings();
