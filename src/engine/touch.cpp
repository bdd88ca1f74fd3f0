/*
 * Turns fingers and the wheel into calls on nodes and their components. press, move, release and
 * turn_wheel only queue events, and step runs them in order, with one Press for each finger that
 * is down. A Press finds the topmost node under the finger, asks from there upwards who takes it,
 * and ends as a drag, a pulled list, a pushed slider or a tap. Handlers may hide nodes on the way,
 * so what a Press follows is checked again in each step. All fingers share `last_tap`, which
 * silences the second press of a double click.
 */
#include "engine/touch.h"

#include "engine/clock.h"
#include "engine/field_text.h"
#include "engine/inner.h"
#include "engine/keyboard.h"
#include "engine/scene.h"
#include "engine/view.h"

Fingers fingers;

constexpr float drag_distance = 12;  // points that a finger may tremble before it drags

static bool slides(const Node& node) { return node.slider && node.slider->on && node.interactable; }

// A button counts even when it isn't interactable, so it still keeps a tap from what lies around
// it. Fields and sliders have to be interactable.
static bool answers_taps(const Node& node) {
    return (node.button_on && !node.on_tap.empty()) || (node.field && node.interactable) || slides(node);
}

static bool can_be_touched(const Node& node) {
    if (!node.image_on || !node.takes_touches) return false;
    return node.picture || !node.text.empty() || node.scroll || answers_taps(node);
}

// Children go before their parent and the last child first, as later ones lie on top. A node that
// can't be touched itself may still have children that can.
static Node* topmost(Node& node, const View& above, Vec2 place) {
    if (!node.active() || !node.group_takes_touches || !node.canvas_on || !node.canvas_takes_touches) return nullptr;
    if (node.opacity <= 0) return nullptr;
    View view = above.inside(node);
    if (view.flat()) return nullptr;
    bool covered = node.ground || covers(node, view.in(place));  // a ground has no end
    // A list hides what sticks out of it, so nothing in it is found outside its borders. Children
    // of other nodes are found there.
    if (node.scroll && !covered) return nullptr;
    for (std::size_t i = node.children().size(); i-- > 0;)
        if (Node* found = topmost(*node.children()[i], view, place)) return found;
    return covered && can_be_touched(node) ? &node : nullptr;
}

// The last scene and its last root lie on top, so the search goes backwards.
Node* node_at(Vec2 place) {
    for (std::size_t s = scenes().size(); s-- > 0;)
        for (std::size_t r = scenes()[s]->roots.size(); r-- > 0;)
            if (Node* found = topmost(*scenes()[s]->roots[r], {}, place)) return found;
    return nullptr;
}

// Both presses of a double click are meant for what the first one taps. Once something else has lain there, if only the
// cover of a request that was answered at once, the second does nothing: neither to what has come, nor twice to the
// same.
namespace {

struct LastTap {
    Ref<Node> on;
    Vec2 place;
    double left = 0;  // seconds, counted in frames: what is pressed while the game halts comes late
    bool covered = false;

    bool is_over() const { return left <= 0; }
    // Once covered, it stays so until the next tap, even if the cover has gone again.
    void look() { covered = covered || !on || !Ref<Node>(node_at(place))->lies_in(*on); }
    bool is_doubled_by(Vec2 press) {
        constexpr float tremble = 40;  // points
        if (is_over() || std::hypot(press.x - place.x, press.y - place.y) > tremble) return false;
        // Looks once more, for what has come since the last step.
        look();
        return covered;
    }
};
LastTap last_tap;

}  // namespace

// One finger that is down, and who follows it.
struct Fingers::Press {
    void begin(int finger, Vec2 place);
    void move(Vec2 place);
    void end();
    void cancel();
    Node* button() const;
    // With the movement of the whole frame, where `touch.moved` holds that of the last event only.
    Touch in_this_frame() const { return {touch.finger, touch.place, touch.place - frame_start, touch.on, touch.over}; }
    void begin_frame() { frame_start = touch.place; }
    void forget_lost();  // those who were hidden or destroyed meanwhile
    void measure_speed();

private:
    using Question = bool (Component::*)(const Touch&);
    using News = void (Component::*)(const Touch&);

    Ref<Component> ask(Node& node, Question question);
    Ref<Component> ask_upwards(Ref<Node> node, Question question);
    void tell(Ref<Component> component, News news);
    void begin_drag();
    void pull_list();
    void push_slider();
    void tap();

    Touch touch;
    // `start` stays for the whole press, to measure the drag distance; `frame_start` is set anew
    // in each step.
    Vec2 start, frame_start;
    // `may_drag` falls once the finger has gone far enough, `dragged` tells whether anyone took
    // the drag, and `left` whether the finger is off the presser.
    bool may_drag = true, dragged = false, left = false;
    Ref<Component> presser, dragger;
    Ref<Node> list, slider;
    Vec2 pulled, speed;  // of the list: in this frame, and on average
};

std::map<int, Fingers::Press> Fingers::presses;

Ref<Component> Fingers::Press::ask(Node& node, Question question) {
    // By index, with the size read each time, as a handler may change the components.
    for (std::size_t i = 0; i < node.components().size(); ++i) {
        Component& component = *node.components()[i];
        if (!component.enabled_) continue;
        bool taken = true;  // also by a handler that fails
        guarded(node.name, [&] { taken = (component.*question)(touch); });
        if (taken) return &component;
    }
    return nullptr;
}

Ref<Component> Fingers::Press::ask_upwards(Ref<Node> node, Question question) {
    for (; node; node = node->parent())
        if (auto taker = ask(*node, question)) return taker;
    return nullptr;
}

void Fingers::Press::tell(Ref<Component> component, News news) {
    if (component) guarded(component->node()->name, [&] { ((*component).*news)(touch); });
}

void Fingers::Press::begin(int finger, Vec2 place) {
    start = frame_start = place;
    // An ignored press is kept, but on nothing, so its moves and its release find no one to tell.
    const bool ignored = fingers.ignores_presses() || last_tap.is_doubled_by(place);
    touch = {finger, place, {}, ignored ? nullptr : node_at(place), {}};
    touch.over = touch.on;
    // All lists around the finger stop, in a loop of their own, since the next one ends at the
    // first taker.
    for (Ref<Node> node = touch.on; node; node = node->parent())
        if (node->scroll) node->scroll->stop();
    // The nearest one wins: a component that takes the press, a slider, which jumps to the finger
    // at once, or a node that waits for the tap.
    for (Ref<Node> node = touch.on; node; node = node->parent()) {
        if ((presser = ask(*node, &Component::pressed))) return;
        if (slides(*node)) {
            slider = node;
            return push_slider();
        }
        if (answers_taps(*node)) return;
    }
}

void Fingers::Press::move(Vec2 place) {
    touch.moved = place - touch.place;
    touch.place = place;
    touch.over = node_at(place);
    bool away = presser && !touch.over->lies_in(*presser->node());
    // Told once each time the finger goes off the presser; coming back makes it ready to be told
    // again.
    if (away != std::exchange(left, away) && away) tell(presser, &Component::left);

    Vec2 way = place - start;
    // Squares are compared: 8 by 8 points make 128, below 144, and still tremble; 9 by 9 make 162
    // and drag.
    if (may_drag && way.x * way.x + way.y * way.y > drag_distance * drag_distance) {
        // A drag is offered once in a press. If no one takes it, the press may still end as a tap.
        may_drag = false;
        // The whole way from the start, so that what takes the drag catches up with the finger.
        touch.moved = way;
        begin_drag();
    }
    tell(dragger, &Component::dragged);
    if (list) pull_list();
    if (slider) push_slider();
}

// The nearest one takes it, but a list leaves it to others when it can't move that way.
void Fingers::Press::begin_drag() {
    bool sideways = std::abs(touch.moved.x) > std::abs(touch.moved.y);
    Ref<Node> other_way;
    for (Ref<Node> node = touch.on; node && !dragger && !list && !slider; node = node->parent()) {
        dragger = ask(*node, &Component::drag_began);
        // The components of a node go before its own list.
        if (dragger || !node->scroll) continue;
        bool fits = sideways ? node->scroll->horizontal : node->scroll->vertical;
        if (fits) {
            list = node;
        } else if (!other_way) {
            other_way = node;
        }
    }
    // If no one else wants it, the nearest list takes the drag although it can't move that way, so
    // letting go is no tap.
    if (!dragger && !list && !slider) list = other_way;
    dragged = dragger || list || slider;
    // A press that turned into another's drag is over: nothing may go on as if it were held.
    if (dragged && presser != dragger) tell(std::exchange(presser, {}), &Component::released);
}

void Fingers::Press::pull_list() {
    Node* content = list->child(0);
    if (!content) return;
    View view = view_of(*list);
    if (view.flat()) return;
    // Both places are taken into the list's own measure, so that its scale counts.
    Vec2 moved = view.in(touch.place) - view.in(touch.place - touch.moved);
    Vec2 room = content->size() - list->size();
    Scroll& scroll = *list->scroll;
    // The position is a share of what doesn't fit: with 1000 of content in a list of 400, pulling
    // by 60 shifts it by 60 / 600 = 0.1, against the finger. Content that fits stays where it is.
    if (scroll.horizontal && room.x > 0) scroll.position.x = std::clamp(scroll.position.x - moved.x / room.x, 0.f, 1.f);
    if (scroll.vertical && room.y > 0) scroll.position.y = std::clamp(scroll.position.y - moved.y / room.y, 0.f, 1.f);
    pulled = pulled + moved;
}

void Fingers::Press::measure_speed() {
    // Half the old speed and half the new one, which smooths it: a steady 600 a second is measured
    // as 300, 450, 525. A frame that took no time leaves it alone.
    if (game_clock.unscaled_delta > 0) speed = (speed + pulled * (1 / game_clock.unscaled_delta)) * 0.5f;
    pulled = {};
}

void Fingers::Press::push_slider() {
    View view = view_of(*slider);
    if (view.flat()) return;
    Slider& s = *slider->slider;
    float reach = slider_reach(*slider);
    // From -reach to reach becomes 0 to 1: with a reach of 100, a finger at 50 gives 150 / 200 =
    // 0.75 of the way from minimum to maximum.
    float fraction = std::clamp((view.in(touch.place).x + reach) / (2 * reach), 0.f, 1.f);
    s.set(s.minimum() + fraction * (s.maximum() - s.minimum()));
}

void Fingers::Press::end() {
    touch.moved = {};
    touch.over = node_at(touch.place);  // a panel may have come between
    tell(presser, &Component::released);
    // Who lies under the finger hears of the drop before the dragger hears of the end.
    if (dragger) ask_upwards(touch.over, &Component::dropped);
    tell(dragger, &Component::drag_ended);
    if (list) {
        // Counts the pull since the last step too, before the list glides on with it. The sign
        // turns, as the position runs against the finger.
        measure_speed();
        list->scroll->speed = speed * -1;
    }
    if (!dragged && !slider) tap();
}

// No drop, no tap and no gliding on, unlike end().
void Fingers::Press::cancel() {
    tell(presser, &Component::released);
    tell(dragger, &Component::drag_ended);
}

void Fingers::Press::forget_lost() {
    auto lost = [](Ref<Component>& taker) { return taker && !taker->node()->active(); };
    // The field is emptied before its component is told, so it isn't told again when the press
    // ends.
    if (lost(presser)) tell(std::exchange(presser, {}), &Component::released);
    if (lost(dragger)) tell(std::exchange(dragger, {}), &Component::drag_ended);
    if (list && !list->active()) list = {};
    if (slider && !slider->active()) slider = {};
}

// None while it is dragged, off the button or on one that isn't interactable.
Node* Fingers::Press::button() const {
    Node* node = dragged ? nullptr : touch.on.get();
    while (node && !answers_taps(*node)) node = node->parent();
    return node && node->interactable && touch.over->lies_in(*node) ? node : nullptr;
}

static Vec2 first_place;
static bool first_down, first_missed;

// Goes to the nearest taker that the finger neither left nor came from outside.
void Fingers::Press::tap() {
    // Ends the writing in any field first; a field that is tapped gets it back below.
    keyboard.write_in(nullptr);
    // A handler of the release may have hidden it.
    if (!touch.on->active()) return;
    for (Ref<Node> node = touch.on; node; node = node->parent()) {
        bool listens = answers_taps(*node);
        if (!touch.over->lies_in(*node)) {
            // The finger slid off something that might have answered: the tap ends here and
            // doesn't count as missed.
            if (listens || !node->components().empty()) return;
            continue;
        }
        bool taken = bool(ask(*node, &Component::tapped));
        if (listens && node->field) keyboard.write_in(node.get(), place_at(*node, view_of(*node).in(touch.place)));
        if (listens && !node->on_tap.empty() && node->interactable) fingers.button_sounds();
        if (listens) node->tap();
        if (!taken && !listens) continue;
        last_tap = {node, touch.place, 0.3};
        // Looks at once, as the tap itself may have brought something over the node.
        last_tap.look();
        if (taken || node->interactable) return;
        // A button that isn't interactable stops the tap, which still counts as missed.
        break;
    }
    first_missed = true;
}

bool Fingers::ready() const { return !ignores_presses() && !last_tap.is_doubled_by(last_tap.place); }
int Fingers::count() const { return int(presses.size()); }
Vec2 Fingers::place() const { return first_place; }
bool Fingers::went_down() const { return first_down; }
bool Fingers::missed() const { return first_missed; }

// Those that began on the node, wherever they are now.
std::vector<Touch> Fingers::on(const Node& node) const {
    std::vector<Touch> there;
    for (auto& [_, press] : presses)
        if (Touch touch = press.in_this_frame(); touch.on->lies_in(node)) there.push_back(touch);
    return there;
}

// Turned in this frame, over what no list lies around.
static Vec2 wheel_steps;
static Ref<Node> under_wheel;

Vec2 Fingers::wheel(const Node& under) const { return under_wheel->lies_in(under) ? wheel_steps : Vec2{}; }

static std::vector<std::function<void()>> events;

void Fingers::press(int finger, Vec2 place) {
    events.push_back([=, this] {
        // Other fingers than 0 count only with `several`, and one that is already down doesn't
        // begin again.
        if ((finger != 0 && !several) || presses.contains(finger)) return;
        if (finger == 0) {
            first_place = place;
            first_down = true;
        }
        presses[finger].begin(finger, place);
    });
}

void Fingers::move(int finger, Vec2 place) {
    events.push_back([=] {
        // Followed even when it isn't down, since the wheel turns what lies under this place.
        if (finger == 0) first_place = place;
        if (auto press = presses.find(finger); press != presses.end()) press->second.move(place);
    });
}

void Fingers::release(int finger) {
    events.push_back([=] {
        auto press = presses.find(finger);
        if (press == presses.end()) return;
        press->second.end();  // which still counts as a finger for its handlers
        presses.erase(press);
    });
}

void Fingers::turn_wheel(Vec2 steps) {
    constexpr float push = 600;  // points a second
    events.push_back([=] {
        Node* node = node_at(first_place);
        under_wheel = node;
        while (node && !node->scroll) node = node->parent();
        if (!node) {
            wheel_steps = wheel_steps + steps;
            return;
        }
        Scroll& list = *node->scroll;
        // Most mice have one wheel only: on a list that only goes sideways, down is onwards.
        const Vec2 way = list.vertical ? steps : Vec2{steps.x - steps.y, 0};
        // Steps add up: two quick ones give 1200 points a second.
        list.speed = list.speed + way * push;
    });
}

void Fingers::in_turn(std::function<void()> event) { events.push_back(std::move(event)); }

void Fingers::tap(Vec2 place) {
    // Runs at once, past the queue and `presses`. The last tap is forgotten before, so that this
    // one isn't taken for its double, and after, so that the next press isn't taken for the double
    // of this one.
    last_tap = {};
    Press press;
    press.begin(0, place);
    press.end();
    last_tap = {};
}

Node* Fingers::pressed_button() const {
    auto press = presses.find(0);
    return press == presses.end() ? nullptr : press->second.button();
}

void Fingers::step() {
    first_down = first_missed = false;
    wheel_steps = {};
    last_tap.left -= game_clock.unscaled_delta;
    if (!last_tap.is_over()) last_tap.look();
    // Before the events, so lost takers get none of them and the movement of this frame counts
    // from here.
    for (auto& [_, press] : presses) {
        press.forget_lost();
        press.begin_frame();
    }
    // Events that a handler queues wait for the next step. `input_on` is asked for each one, as
    // the one before may have changed it.
    for (auto& event : std::exchange(events, {}))
        if (input_on) event();
    // Taken out before they are cancelled, so their handlers find no finger down.
    if (!input_on)
        for (auto& [_, press] : std::exchange(presses, {})) press.cancel();
    // After the events, so that this frame's pulls are in it.
    for (auto& [_, press] : presses) press.measure_speed();
}
