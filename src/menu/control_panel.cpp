#include "menu/control_panel.h"

#include "battle/info_panels.h"
#include "engine/touch.h"
#include "menu/game_control.h"
#include "net/error_list.h"
#include "net/send_data.h"
#include "settings/music.h"

OPERATIONS(Control_Panel, OpenPanel, ClosePanel, JustOpen, JustClose)

namespace {

// As it is while open. A clip that was cut short would leave it unseen, and yet under every finger.
void stand_still(Ref<Node> panel) {
    panel->stop_clip();
    panel->opacity = 1;
    panel->scale = {1, 1, 1};
}

// Panels move in real time: they open and close while a battle is paused, too.
Task<> animation_end() {
    const double end = game_clock.real + 0.2;
    while (game_clock.real < end) co_await next_frame();
}

// Lives through all scenes: the button that began an animation may be gone before its end.
struct PanelTimer : Component {
    static PanelTimer& of(Scene& scene) {
        static Ref<PanelTimer> timer;
        if (!timer) {
            Node* root = scene.add_root("Panel timer");
            timer = root->add<PanelTimer>();
            keep_through_scenes(root);
        }
        return *timer;
    }

    Task<> end_opening() {
        co_await animation_end();
        Control_Panel::is_anim = false;
    }
    Task<> end_closing(Ref<Control_Panel> button, Ref<Node> panel) {
        co_await animation_end();
        Control_Panel::is_anim = false;
        if (button) {
            button->LateClosePanel();
        } else {
            panel->hide();
        }
        stand_still(panel);
    }
};

// These two keep their long lists ready: only their canvas is switched.
bool stays_ready(const Node& panel) { return panel.name == "Panel_Heroes" || panel.name == "Panel_Leader"; }

// The player has to save his arena defence first, or to take it back.
bool asks_for_saving() {
    if (!SendData::SD || !SendData::SD->block_arenasave_exit) return false;
    Game_Control::GC->Select_Block_ParentArenaSave->play();
    return true;
}

}  // namespace

ENGINE_AT_START(fingers.ignores_presses = [] { return Control_Panel::is_anim; };)

bool Control_Panel::ignores_presses() { return is_anim || fingers.count() > 1; }

std::map<std::string, PanelPreparation>& panel_preparations() {
    static std::map<std::string, PanelPreparation> preparations;
    return preparations;
}

std::map<std::string, std::function<void()>>& panel_endings() {
    static std::map<std::string, std::function<void()>> endings;
    return endings;
}

bool Control_Panel::prepare() {
    const bool holds_a_fighter = CurrentScene == battle_scene && InfoPanels::activateTimerShowInfo;
    if (ignores_presses() || holds_a_fighter || asks_for_saving()) return false;
    const auto preparation = panel_preparations().find(Target->name);
    return preparation == panel_preparations().end() || preparation->second(*this);
}

// A button's first opening has no clip, so that a panel which is still being filled doesn't stutter.
void Control_Panel::OpenPanel() {
    if (!prepare()) return;
    if (std::exchange(not_first_time_open, true)) {
        open_with_clip();
    } else {
        open_at_once();
    }
    Target->position = open_position;
}

void Control_Panel::JustOpen() {
    if (prepare()) open_at_once();
}

void Control_Panel::open_at_once() {
    place_panel();
    stand_still(Target);
    Target->scale = open_scale;
}

void Control_Panel::open_with_clip() {
    place_panel();
    Target->play(opening_clip);
    if (Target->name == "Panel_Heroes") return;  // its cards fade in meanwhile
    is_anim = true;
    auto& timer = PanelTimer::of(*node()->scene());
    timer.start(timer.end_opening());
}

void Control_Panel::place_panel() {
    ErrorList::leave_window();
    Music::play_sound(&Music::Sound_Opens);
    Target->animator->unscaled = true;
    Target->show();
    TargetCanvas->canvas_on = true;
    EnableCanvas->canvas_on = true;
}

void Control_Panel::ClosePanel() {
    if (!ignores_presses()) close();
}

void Control_Panel::close_around(Ref<Node> part) {
    const Ref<Control_Panel> panel = part->get_in_parents<Control_Panel>();
    if (panel && panel->Target->shown()) panel->close();
}

void Control_Panel::close() {
    leave();
    is_anim = true;
    Target->play("close_panel");
    auto& timer = PanelTimer::of(*node()->scene());
    timer.start(timer.end_closing(this, Target));
}

void Control_Panel::LateClosePanel() {
    is_anim = false;
    if (stays_ready(*Target)) {
        TargetCanvas->canvas_on = false;
    } else {
        Target->hide();
    }
}

void Control_Panel::JustClose() {
    if (!ignores_presses()) close_at_once();
}

void Control_Panel::close_at_once() {
    leave();
    Target->hide();
    stand_still(Target);
}

void Control_Panel::leave() {
    ErrorList::leave_window();
    Music::play_sound(&Music::Sound_Closes);
    Beneath->play();
    const auto ending = panel_endings().find(Target->name);
    if (ending != panel_endings().end()) ending->second();
}
