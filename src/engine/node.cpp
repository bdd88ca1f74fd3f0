/*
 * Holds the tree of nodes and carries changes through it. Being active spreads downwards from the
 * scene or parent: the flags of a whole branch are set first, and only then are its components
 * told. Changes of size, order or membership only mark nodes for Layouts, which works later. A
 * copy is made in two steps, first a tree of the same shape, then its references turned from the
 * originals to their twins.
 */
#include "engine/node.h"

#include <unordered_set>

#include "engine/ground.h"
#include "engine/inner.h"
#include "engine/scene.h"
#include "engine/view.h"

Node::Node(std::string name) { this->name = std::move(name); }

Node::~Node() {
    // Deletes the branch below, but does not leave the parent's list; a node deleted by itself
    // must be detached first.
    for (Node* child : std::exchange(children_, {})) delete child;
}

void Node::show(bool shown) {
    if (shown_ == shown || is_blank(this)) return;
    shown_ = shown;
    // Hidden children take no room in a row, column or grid, so the others may move.
    if (parent_) parent_->need_layout();
    update_active();
}

void Node::update_active() {
    // Components are told after the walk, since what they do may change the tree. The references
    // turn empty for those that are gone by then.
    std::vector<Ref<Component>> changed;
    spread_active(changed);
    for (auto& component : changed)
        if (component) component->update_life();
}

void Node::spread_active(std::vector<Ref<Component>>& changed) {
    // A root is active only in an open scene, and a node with neither parent nor scene is not. The
    // parent's flag must already be right, so the walk goes from the top down.
    bool active = shown_ && (parent_ ? parent_->active_ : scene_ && scene_->open);
    // The flags below depend on this one, so nothing there changes either.
    if (active == active_) return;
    active_ = active;
    if (active && scroll) Layouts::watch_scroll(*this);
    for (auto& component : components_) changed.push_back(component.get());
    for (Node* child : children_) child->spread_active(changed);
}

Node* Node::child(int index) const { return index >= 0 && index < int(children_.size()) ? children_[index] : nullptr; }

Node* Node::find(const std::string& wanted) const {
    // Searches a child's whole branch before the next child, and does not test this node itself.
    for (Node* child : children_) {
        if (child->name == wanted) return child;
        if (Node* found = child->find(wanted)) return found;
    }
    return nullptr;
}

bool Node::lies_in(const Node& outer) const {
    // A node lies in itself too.
    const Node* node = this;
    while (node && node != &outer) node = node->parent_;
    return node;
}

int Node::sibling_index() const {
    if (!parent_) return 0;
    auto& siblings = parent_->children_;
    return int(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void Node::set_sibling_index(int index) {
    if (!parent_) return;
    auto& siblings = parent_->children_;
    index = std::clamp(index, 0, int(siblings.size()) - 1);
    if (siblings[index] == this) return;  // the usual case when a sorted list is numbered anew
    // Taken out first, so the index is the final place: moving A to 2 in A B C D gives B C A D.
    siblings.erase(std::find(siblings.begin(), siblings.end(), this));
    siblings.insert(siblings.begin() + index, this);
    parent_->need_layout();
}

void put_first(const std::vector<Node*>& nodes) {
    std::map<Node*, std::vector<Node*>> families;
    for (Node* node : nodes)
        if (node->parent_) families[node->parent_].push_back(node);
    for (auto& [parent, order] : families) {
        // The wanted nodes go in front of the full list, and then only the first appearance of
        // each stays. C and A before A B C D become C A B D.
        order.insert(order.end(), parent->children_.begin(), parent->children_.end());
        std::unordered_set<Node*> placed;
        std::erase_if(order, [&](Node* child) { return !placed.insert(child).second; });
        if (order == parent->children_) continue;
        parent->children_ = std::move(order);
        parent->need_layout();
    }
}

// Does not update whether the node is active; set_parent does so once the new parent is set.
void Node::detach() {
    if (parent_) {
        std::erase(parent_->children_, this);
        parent_->need_layout();
    } else if (scene_) {
        std::erase(scene_->roots, this);
    }
    parent_ = nullptr;
    scene_ = nullptr;
}

void Node::set_parent(Ref<Node> parent, bool keep_place_on_screen) {
    Node* target = parent.get();
    // A node put below itself would close a ring, and walks up the tree would never end.
    for (Node* above = target; above; above = above->parent_)
        if (above == this) return;
    if (!target || target == parent_ || is_blank(this) || is_blank(target)) return;
    // Measured while the old parents still count.
    Vec3 place = world_position(), size_on_screen = world_scale();
    detach();
    parent_ = target;
    target->children_.push_back(this);
    target->need_layout();
    if (keep_place_on_screen) {
        set_world_position(place);
        Vec3 above = target->world_scale();
        // A size of 2 on the screen under a parent scaled by 4 needs a scale of 0.5. A parent
        // scaled to 0 cannot be divided by, so the scale then stays.
        if (above.x != 0 && above.y != 0) scale = {size_on_screen.x / above.x, size_on_screen.y / above.y, scale.z};
    }
    update_active();
}

Node* Node::add_child(std::string name) {
    if (is_blank(this)) return this;
    Node* child = new Node(std::move(name));
    child->parent_ = this;
    children_.push_back(child);
    need_layout();
    child->update_active();
    return child;
}

void Node::destroy() {
    // The flag makes a second call do nothing, so a node is handed over once.
    if (is_blank(this) || std::exchange(destroying_, true)) return;
    destroy_at_frame_end(*this);
}

// Ends all life below, while every object can still be asked.
void Node::retire() {
    // Hiding it first lets the components go inactive in the usual way before any of them ends.
    shown_ = false;
    update_active();
    std::vector<Node*> below{this};
    while (!below.empty()) {
        Node* node = below.back();
        below.pop_back();
        for (auto& component : node->components_) component->end_life();
        below.insert(below.end(), node->children_.begin(), node->children_.end());
    }
}

void Node::resize(Vec2 size) {
    if (size == size_ || is_blank(this)) return;
    // The new size is stored before the children follow, and the growth is what they need to know.
    const Vec2 growth = size - std::exchange(size_, size);
    for (Node* child : children_) child->keep_to_edges(growth);
    need_layout();
    if (parent_) parent_->need_layout();
}

void Node::keep_to_edges(Vec2 growth) {
    const auto [left, right, top, bottom] = edges;
    // For a growth of 40, a child held on the right moves by 20 and one on the left by -20. Held
    // on both sides it stays in the middle and becomes 40 wider.
    position.x += growth.x / 2 * float(right - left);
    position.y += growth.y / 2 * float(top - bottom);
    resize(size_ + Vec2{left && right ? growth.x : 0, top && bottom ? growth.y : 0});
}

void Node::need_layout() {
    // The flag keeps a node from waiting twice; Layouts::lay_out clears it.
    if (!std::exchange(needs_layout_, true)) Layouts::need(*this);
}

void Node::lay_out() { Layouts::lay_out(*this); }

Vec3 Node::world_position() const { return view_of(*this).middle; }

void Node::set_world_position(Vec3 place) {
    // Turned into the parent's own measure. The depth given is ignored and the node keeps its own.
    Vec2 own = (parent_ ? view_of(*parent_) : View()).in(place.flat());
    position = {own.x, own.y, position.z};
}

Vec3 Node::world_scale() const {
    Vec3 all = scale;
    for (Node* above = parent_; above; above = above->parent_) {
        all.x *= above->scale.x;
        all.y *= above->scale.y;
    }
    return all;
}

Component* Node::add(const Type& type) {
    // There is no component to give back for a blank node, so this throws where other methods just
    // return.
    if (is_blank(this)) throw MissingComponent(type.name.c_str());
    Component* component = components_.emplace_back(type.create()).get();
    // Both are set before update_life, where the component may already ask for them.
    component->node_ = this;
    component->type_ = &type;
    if (active_) component->update_life();
    return component;
}

Scene* Node::scene() const {
    // Only the top is asked: detach clears the scene of a node that gets a parent.
    const Node* top = this;
    while (top->parent_) top = top->parent_;
    return top->scene_;
}

void Node::tap() {
    if (!active_ || !image_on || !takes_touches || !button_on || !interactable) return;
    // Goes through a copy, since an action may change on_tap.
    for (auto& action : std::vector(on_tap)) guarded(name, action);
}

void Node::write(const std::string& written) {
    std::string fitted = field->fitted(written);
    // Text that comes out the same is not told, which also ends the round when on_change writes it
    // again.
    if (fitted == text) return;
    text = fitted;
    if (Action changed = field->on_change) guarded(name, changed);
}

Action::Action(Node& subject, std::function<void(Node&)> call) : subject_(&subject), call_(std::move(call)) {}

void Action::operator()() const { call_(*subject_); }

void Action::redirect(const std::function<Object*(Object*)>& to) {
    if (subject_) subject_ = static_cast<Node*>(to(subject_.get()));
}

namespace {
// Original things and their copies, to turn references inside a copied tree.
using Twins = std::unordered_map<const Object*, Object*>;

void list_twins(Node& original, Node& twin, Twins& twins) {
    // Pairs things by their index, so both trees must have the same shape; copy calls this right
    // after twin, before any life begins.
    twins[&original] = &twin;
    for (std::size_t i = 0; i < original.components().size(); ++i)
        twins[original.components()[i].get()] = twin.components()[i].get();
    for (std::size_t i = 0; i < original.children().size(); ++i)
        list_twins(*original.children()[i], *twin.children()[i], twins);
}

void redirect_references(Node& twin, const std::function<Object*(Object*)>& to) {
    for (auto& component : twin.components())
        for (auto& [name, member] : component->type().members)
            if (member.kind->redirect) member.kind->redirect(member.place(*component), to);
    for (auto& action : twin.on_tap) action.redirect(to);
    if (twin.slider) twin.slider->on_change.redirect(to);
    if (twin.field) twin.field->on_change.redirect(to);
    if (twin.scroll) twin.scroll->on_move.redirect(to);
    for (Node* child : twin.children()) redirect_references(*child, to);
}
}  // namespace

// A copy without a parent, whose references still point into the original.
Node* Node::twin() const {
    Node* twin = new Node;
    static_cast<Look&>(*twin) = *this;
    twin->size_ = size_;
    twin->shown_ = shown_;
    // Cleared so that need_layout below can enter the copy in the waiting list. Only nodes with a
    // layout or stretched children ask.
    twin->needs_layout_ = false;
    for (auto& component : components_) {
        auto& copied = twin->components_.emplace_back(component->type_->copy(*component));
        copied->node_ = twin;
        copied->type_ = component->type_;
    }
    for (Node* child : children_) {
        Node* below = child->twin();
        below->parent_ = twin;
        twin->children_.push_back(below);
    }
    if (layout || std::ranges::any_of(children_, [](Node* child) { return bool(child->stretch); })) twin->need_layout();
    return twin;
}

Node* copy(Ref<Node> original, Ref<Node> parent) {
    if (!original || !parent) return nullptr;
    Node* twin = original->twin();
    Twins twins;
    list_twins(*original, *twin, twins);
    // Comes before update_active, so no component begins its life pointing into the original. What
    // lies outside of the copied tree has no twin and stays as it is.
    redirect_references(*twin, [&](Object* old) {
        auto found = twins.find(old);
        return found == twins.end() ? old : found->second;
    });
    twin->parent_ = parent.get();
    parent->children_.push_back(twin);
    parent->need_layout();
    twin->update_active();
    return twin;
}
