/*
 * Edits the text of one focused field and turns the names of keys into edits or taps. The state is
 * the focus and two byte offsets into its UTF-8 text, cursor and mark, which are put back on the
 * border of a character whenever they are read. press() and type() queue their work with the
 * fingers, while hold() and let_go() change the set of held keys at once. A pressed key is looked
 * up in `anywhere` first, and in `in_a_field` otherwise, which needs an active field.
 */
#include "engine/keyboard.h"

#include <ranges>

#include "engine/platform.h"
#include "engine/shown_nodes.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/view.h"

Keyboard keyboard;

namespace {

std::set<std::string> held;

Ref<Node> focus;
// The marked text lies between them.
std::size_t cursor_place = 0, mark_place = 0;

// Code may have changed the text since.
std::size_t kept_inside(std::size_t place) {
    const std::string& text = focus->text;
    // Also turns npos, the default of write_in(), into the end of the text. The end is a border
    // already, so the loop looks at bytes inside the text: in "é", two bytes long, place 1 becomes
    // 0.
    place = std::min(place, text.size());
    while (place > 0 && place < text.size() && (text[place] & 0xC0) == 0x80) --place;
    return place;
}

// Where the cursor goes from a place.
using Way = std::size_t (*)(const std::string& text, std::size_t from);

std::size_t before(const std::string& text, std::size_t place) {
    // Bytes of the form 10xxxxxx continue a character and are passed over: in "aé" place 3 leads
    // to 1. At 0 it stays.
    while (place > 0 && (text[--place] & 0xC0) == 0x80) {}
    return place;
}

std::size_t behind(const std::string& text, std::size_t place) {
    if (place < text.size()) ++place;
    while (place < text.size() && (text[place] & 0xC0) == 0x80) ++place;
    return place;
}

std::size_t to_begin(const std::string&, std::size_t) { return 0; }
std::size_t to_end(const std::string& text, std::size_t) { return text.size(); }

void move(Way way, bool marks) {
    cursor_place = way(focus->text, keyboard.cursor());
    // With `marks` the mark stays where it was, and the marked part stretches to the new cursor.
    if (!marks) mark_place = cursor_place;
}

void mark_all() {
    mark_place = 0;
    cursor_place = focus->text.size();
}

// What finds no room is left out, rather than what stands behind it.
void replace_marked(const std::string& written) {
    const TextField& rules = *focus->field;
    const auto [begin, end] = keyboard.marked();
    const std::string rest = focus->text.substr(end);
    // The written text is cut from its end, character by character, until the rest fits behind it.
    // If fitted() allowed 5 characters, "xyz" written between "ab" and "cd" would give "abxcd".
    // What stood before the mark isn't cut by the loop.
    std::string text = rules.fitted(focus->text.substr(0, begin) + written);
    while (text.size() > begin && rules.fitted(text + rest) != text + rest) text.resize(before(text, text.size()));
    cursor_place = mark_place = text.size();
    focus->write(text + rest);
}

void erase(Way way) {
    const auto [begin, end] = keyboard.marked();
    // With nothing marked, the character on the way is marked first: Backspace behind "aé" marks
    // bytes 1 to 3 and leaves "a". At the text's border the mark stays empty and nothing goes.
    if (begin == end) move(way, true);
    replace_marked("");
}

void copy_marked() {
    const auto [begin, end] = keyboard.marked();
    if (begin < end && !focus->field->secret) platform.copy_text(focus->text.substr(begin, end - begin));
}

void cut_marked() {
    // copy_marked() copies nothing from a secret field, so cutting there would lose the text.
    if (focus->field->secret) return;
    copy_marked();
    replace_marked("");
}

using Keys = std::map<std::string_view, void (*)(bool shift)>;

const Keys in_a_field = {
    {"Left", [](bool shift) { move(before, shift); }},
    {"Right", [](bool shift) { move(behind, shift); }},
    {"Home", [](bool shift) { move(to_begin, shift); }},
    {"End", [](bool shift) { move(to_end, shift); }},
    {"Backspace", [](bool) { erase(before); }},
    {"Delete", [](bool) { erase(behind); }},
    {"Ctrl+A", [](bool) { mark_all(); }},
    {"Ctrl+C", [](bool) { copy_marked(); }},
    {"Ctrl+X", [](bool) { cut_marked(); }},
    {"Ctrl+V", [](bool) { replace_marked(platform.copied_text()); }},
};

bool can_be_reached(const Node& node) {
    // Asks what a finger would hit at the middle: if that lies outside the node, something covers
    // it.
    const Node* touched = node.active() ? node_at(view_of(node).middle) : nullptr;
    return touched && touched->lies_in(node);
}

// Round and round through those of the panel on top.
void go_to_field(int step) {
    std::vector<Node*> fields;
    for_each_shown_node([&](Node& node) {
        if (node.field && node.interactable && can_be_reached(node)) fields.push_back(&node);
    });
    if (fields.empty()) return;
    const int count = int(fields.size()), place = int(std::ranges::find(fields, focus.get()) - fields.begin());
    // Without a focused field among them, forward begins at the first and backward at -1, the
    // last. With three fields, 2 + 1 gives (3 + 3) % 3 = 0, and 0 - 1 gives 2.
    const int next = place < count ? place + step : step > 0 ? 0 : -1;
    keyboard.write_in(fields[(next + count) % count]);
    // So that the next typed text replaces the old one.
    mark_all();
}

// In the order in which they are drawn.
std::vector<Node*> buttons_of(std::string_view key) {
    std::vector<Node*> buttons;
    for_each_shown_node([&](Node& node) {
        // A tag can hold several words, of which one has to be the key.
        if (std::ranges::count(split(node.tag, " "), key)) buttons.push_back(&node);
    });
    return buttons;
}

// The one that is nearest to what was written, even if it sleeps; else the first on top.
Node* main_button(const Node* written) {
    const std::vector<Node*> buttons = buttons_of("Enter");
    // Climbs from the field to its parents, so the smallest surroundings that hold such a button
    // decide.
    for (const Node* around = written; around; around = around->parent())
        for (Node* button : buttons)
            if (button->lies_in(*around)) return button;
    auto on_top = std::ranges::find_if(buttons, [](Node* button) { return can_be_reached(*button); });
    return written || on_top == buttons.end() ? nullptr : *on_top;
}

void enter() {
    if (keyboard.field() && focus->field->lines) return replace_marked("\n");
    // Sought before the focus is cleared, because field() depends on it.
    const Node* button = main_button(keyboard.field());
    focus = {};
    if (button && can_be_reached(*button)) fingers.tap(view_of(*button).middle);
}

// A backdrop can be reached beside what lies on it.
std::optional<Vec2> spot_to_touch(const Node& node) {
    // The middle, then two corners just inside the border: for a node of 200 by 100 these are
    // {-98, 49} and {98, 49}.
    for (const Vec2 part : {Vec2{}, Vec2{-0.49f, 0.49f}, Vec2{0.49f, 0.49f}}) {
        const Vec2 spot = view_of(node).out({part.x * node.size().x, part.y * node.size().y});
        const Node* touched = node_at(spot);
        if (touched && touched->lies_in(node)) return spot;
    }
    return {};
}

void go_back() {
    focus = {};
    // top_button() returns a button for which spot_to_touch() found a spot, so there is one to
    // tap.
    if (const Node* button = keyboard.top_button("Escape")) fingers.tap(*spot_to_touch(*button));
}

const Keys anywhere = {
    {"Escape", [](bool) { go_back(); }},
    {"Return", [](bool) { enter(); }},
    {"Keypad Enter", [](bool) { enter(); }},
    {"Tab", [](bool shift) { go_to_field(shift ? -1 : 1); }},
};

}  // namespace

Node* Keyboard::top_button(std::string_view tag) const {
    for (Node* button : buttons_of(tag) | std::views::reverse)
        if (spot_to_touch(*button)) return button;
    return nullptr;
}

Node* Keyboard::field() const { return focus && focus->active() ? focus.get() : nullptr; }

void Keyboard::write_in(Node* field, std::size_t place) {
    // The focus comes first, because kept_inside() reads its text; `field` therefore has to be a
    // node.
    focus = field;
    cursor_place = mark_place = kept_inside(place);
}

std::size_t Keyboard::cursor() const { return kept_inside(cursor_place); }

Keyboard::Part Keyboard::marked() const {
    // The braces make minmax return copies; with two plain arguments it would return references to
    // values that are gone after this line. A mark at 5 and a cursor at 2 give {2, 5}.
    const auto [begin, end] = std::minmax({kept_inside(mark_place), cursor()});
    return {begin, end};
}

void Keyboard::type(const std::string& text) {
    fingers.in_turn([=, this] {
        // Asked when the turn comes, since a tap queued earlier may have changed the field.
        if (field()) replace_marked(text);
    });
}

// At once: who lets go while the game takes no input must not hold it for ever.
void Keyboard::hold(const std::string& key) { held.insert(key); }
void Keyboard::let_go(const std::string& key) { held.erase(key); }
bool Keyboard::holds(const std::string& key) const { return fingers.input_on && !field() && held.contains(key); }

void Keyboard::press(const std::string& key) {
    fingers.in_turn([=, this] {
        const bool shift = key.starts_with("Shift+");
        const std::string_view name = std::string_view(key).substr(shift ? 6 : 0);
        const Keys& keys = anywhere.contains(name) ? anywhere : in_a_field;
        // The editing functions use the focus without checking it, so they run with an active
        // field. An unknown name does nothing.
        if (auto found = keys.find(name); found != keys.end() && (field() || &keys == &anywhere)) found->second(shift);
    });
}
