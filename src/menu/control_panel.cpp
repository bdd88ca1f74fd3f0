#include "menu/control_panel.h"

#include "engine/touch.h"

MEMBERS(Control_Panel, open_position, open_scale)
OPERATIONS(Control_Panel, OpenPanel, ClosePanel, JustOpen, JustClose)

namespace {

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
    }
};

// These two keep their long lists ready: only their canvas is switched.
bool stays_ready(const Node& panel) { return panel.name == "Panel_Heroes" || panel.name == "Panel_Leader"; }

}  // namespace

// So a double click presses nothing in the panel that its first click opens.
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

void Control_Panel::OpenPanel() {
    if (ignores_presses()) return;
    auto preparation = panel_preparations().find(Target->name);
    if (preparation != panel_preparations().end() && !preparation->second(*this)) return;

    // A button's first opening has no clip, so that a panel which is still being filled doesn't stutter.
    if (!not_first_time_open) {
        JustOpen();
        not_first_time_open = true;
    } else {
        place_panel();
        Target->play("open_panel");
    }
    Target->position = open_position;
    is_anim = true;
    auto& timer = PanelTimer::of(*node()->scene());
    timer.start(timer.end_opening());
}

void Control_Panel::JustOpen() {
    if (ignores_presses()) return;
    place_panel();
    if (Target->opacity == 0) Target->opacity = 1;
    Target->scale = open_scale;
}

void Control_Panel::place_panel() {
    Target->animator->unscaled = true;
    Target->show();
    TargetCanvas->canvas_on = true;
    EnableCanvas->canvas_on = true;
}

void Control_Panel::ClosePanel() {
    if (ignores_presses()) return;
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
    end();
}

void Control_Panel::JustClose() {
    if (ignores_presses()) return;
    Target->hide();
    end();
}

void Control_Panel::end() {
    DisableCanvas->canvas_on = false;
    const auto ending = panel_endings().find(Target->name);
    if (ending != panel_endings().end()) ending->second();
}
