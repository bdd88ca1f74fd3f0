// The things of a scene, as plain records in a tree. Interface state is game state: rules read it back, so all of it
// is true with nothing drawn, and drawing only reads.
#pragma once

#include <functional>
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/component.h"
#include "engine/geometry.h"
#include "engine/object.h"
#include "engine/parts.h"
#include "engine/picture.h"

struct Scene;
struct ClipPlay;
struct Ground;
class Tiles;
template <class T>
Type& type_of();

// All that is plainly read and written. A copy of a node starts with the same.
struct Look {
    std::string name, tag;

    // Place of the middle within the middle of the parent; y goes up. Rotation in degrees.
    Vec3 position, rotation, scale{1, 1, 1};

    Picture picture;
    Rect texture_rect;     // the piece of the picture that is shown
    Colour colour;         // tints the picture, or is the text's colour
    std::string material;  // "" is none; "Grayscale" greys
    Vec3 breath;           // phase, speed and strength with which the picture moves; strength 0 is still
    Fraction fill = 1;     // how much of the picture is shown
    bool image_on = true;  // the picture or text is drawn and can be touched
    bool outline = false;
    bool takes_touches = true;  // the picture stops fingers
    bool button_on = true;      // the button is there
    bool interactable = true;   // the button answers

    std::vector<Action> on_tap;

    std::string text;  // as written, with its tags
    float text_size = 24;
    enum Align { left, centre, right } align = centre;
    bool bold = false;

    float opacity = 1;  // of the node and all in it
    bool group_takes_touches = true;
    bool canvas_on = true;  // draws the node and all in it
    bool canvas_takes_touches = true;

    Part<Slider> slider;
    Part<TextField> field;
    Part<Scroll> scroll;
    Part<Layout> layout;    // places the children
    Part<Stretch> stretch;  // follows the parent's size
    Edges edges;            // without any it stays where it is, counted from the parent's middle
    float grow = 0;         // its share of the room that a row or column leaves
    Part<Sound> sound;
    Part<Camera> camera;
    Part<Animator> animator;
    Part<Particles> particles;
    Part<Ground> ground;  // of tiles, which lie in its children: ground.h
    Part<Tiles> tiles;
    std::vector<std::string> clips;  // the first is the default
};

class Node final : public Object, public Look {
public:
    explicit Node(std::string name = "");
    ~Node() override;

    // Shown is the node's own flag; it is active when its parents are shown too.
    bool shown() const { return shown_; }
    bool active() const { return active_; }
    void show(bool shown = true);
    void hide() { show(false); }

    // The tree. Places among siblings count hidden ones too; the last is drawn on top.
    Node* parent() const { return parent_; }
    const std::vector<Node*>& children() const { return children_; }
    Node* child(int index) const;               // none when there is no such child
    Node* find(const std::string& name) const;  // the first of that name below this node
    bool lies_in(const Node& outer) const;      // at any depth; a node lies in itself too
    int sibling_index() const;
    void set_sibling_index(int index);
    void set_parent(Ref<Node> parent, bool keep_place_on_screen = false);
    Node* add_child(std::string name = "");
    // Goes at the end of the frame, after all its handlers; until then everything can still be read.
    void destroy();

    Vec2 size() const { return size_; }
    void resize(Vec2 size);
    void lay_out();  // at once; otherwise at the end of the frame
    Vec3 world_position() const;
    void set_world_position(Vec3 position);
    Vec3 world_scale() const;

    // Components. `get` gives none when there is no such component.
    template <class T>
    T* add();
    Component* add(const Type& type);
    template <class T>
    T* get() const;
    template <class T>
    T* get_in_parents() const;  // this node first
    template <class T>
    T* get_in_children() const;  // this node first
    std::span<const std::unique_ptr<Component>> components() const { return components_; }

    // Clips: the default one or one by name, from its start; the last one wins. A missing clip is skipped.
    void play(const std::string& clip = "");
    void stop_clip();
    bool playing() const;

    void tap();                           // as a finger would: only if image, button and interactable allow
    void write(const std::string& text);  // into a text field, as a player would

    Scene* scene() const;

private:
    friend struct Scene;
    friend struct Layouts;
    friend struct Clips;
    friend void run_destroying();
    friend Node* copy(Ref<Node> original, Ref<Node> parent);
    friend void put_first(const std::vector<Node*>& nodes);

    void update_active();
    void spread_active(std::vector<Ref<Component>>& changed);
    void need_layout();
    void keep_to_edges(Vec2 growth);
    void detach();
    void retire();
    Node* twin() const;

    Node* parent_ = nullptr;
    Scene* scene_ = nullptr;  // of a root; what has neither is not active
    std::vector<Node*> children_;
    std::vector<std::unique_ptr<Component>> components_;
    Vec2 size_;
    bool shown_ = true, active_ = false, destroying_ = false, needs_layout_ = false;
    std::unique_ptr<ClipPlay> clip_;
};

using Nodes = std::vector<Ref<Node>>;

// An entry of a list, or none when the index lies outside: for numbers that came from the server or a file.
template <class List>
auto at(const List& list, std::int64_t index) -> std::decay_t<decltype(list[0])> {
    if (index < 0 || index >= std::int64_t(std::size(list))) return {};
    return list[index];
}

// A copy with all values set on the original; references inside it point into the copy. None without a parent.
Node* copy(Ref<Node> original, Ref<Node> parent);

// Puts nodes before all their siblings, in this order: for long lists, which one by one would be slow.
void put_first(const std::vector<Node*>& nodes);

template <class T>
T* Node::get() const {
    for (auto& component : components_)
        if (auto* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
}

template <class T>
T* Node::get_in_parents() const {
    for (const Node* node = this; node; node = node->parent_)
        if (T* found = node->get<T>()) return found;
    return nullptr;
}

template <class T>
T* Node::get_in_children() const {
    if (T* found = get<T>()) return found;
    for (Node* child : children_)
        if (T* found = child->get_in_children<T>()) return found;
    return nullptr;
}

template <class T>
T* Node::add() {
    return static_cast<T*>(add(type_of<T>()));
}

#include "engine/type.h"
