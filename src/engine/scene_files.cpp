/*
 * Turns XML files into scenes, and into pieces that are copied while the game runs.
 * read_scene_files() indexes the elements by name and sets build_scene. A Builder makes the nodes
 * of one scene or piece, element by element, and leaves references to connect(), when the whole
 * tree stands. check_scene_files() builds everything ahead, and the first visit to a scene takes
 * over what was built then. Each Source points into a loaded file, so the files must stay as long
 * as the index. Mistakes in a file are thrown as SceneMistake with their place.
 */
#include "engine/scene_files.h"

#include <pugixml.hpp>

#include "engine/ground.h"
#include "engine/inner.h"
#include "engine/label.h"
#include "engine/text.h"
#include "engine/view.h"

namespace {

struct File {
    std::string path, text;
    pugi::xml_document document;

    // A file that can't be read counts as empty, which the parser refuses. The text is kept
    // because mistakes found later are placed by their offset in it.
    explicit File(const std::filesystem::path& from) : path(from.string()), text(read_file(from).value_or("")) {
        auto result = document.load_string(text.c_str());
        if (!result) throw SceneMistake(place_in(path, text, result.offset) + result.description());
    }
};

struct Source {
    const File* file;
    pugi::xml_node element;
};

// Behind pointers, so that a Source stays valid while the list grows.
std::vector<std::unique_ptr<File>> files;
std::map<std::string, Source> scene_sources, piece_sources;

[[noreturn]] void mistake(const Source& at, const std::string& what) {
    // The element's offset leads back to its place in the text.
    throw SceneMistake(place_in(at.file->path, at.file->text, at.element.offset_debug()) + what);
}

// Every attribute that sets a plain value. False: the text is not such a value.
using Setter = bool (*)(Node&, const std::string&);

template <class T>
bool set(T& place, const std::string& text) {
    return types::read(text, place);
}

bool set_stretch(Node& node, const std::string& text) {
    auto margins = types::words(text);  // left, bottom, right, top; one for all
    std::array<float, 4> m;
    // Missing margins repeat the last one given: "10 20" means left 10 and 20 for the other three.
    for (std::size_t i = 0; i < 4; ++i)
        if (margins.empty() || !types::read(margins[std::min(i, margins.size() - 1)], m[i])) return false;
    node.stretch->lower_left = {m[0], m[1]};
    // Negative, so that a positive margin leads inwards on these sides too.
    node.stretch->upper_right = {-m[2], -m[3]};
    return true;
}

bool set_edges(Node& node, const std::string& text) {
    static const std::map<std::string, bool Edges::*> names = {
        {"left", &Edges::left}, {"right", &Edges::right}, {"top", &Edges::top}, {"bottom", &Edges::bottom}};
    // The attribute replaces the edges that a piece brought along; it doesn't add to them.
    node.edges = {};
    for (auto& word : types::words(text)) {
        auto edge = names.find(word);
        if (edge == names.end()) return false;
        node.edges.*edge->second = true;
    }
    return true;
}

// The order differs from that of set_stretch(): here top comes second and bottom last. Missing
// sides repeat the last one given.
bool set_padding(Node& node, const std::string& text) {
    auto sides = types::words(text);  // left, top, right, bottom; one for all
    Layout& l = *node.layout;
    float* places[] = {&l.left, &l.top, &l.right, &l.bottom};
    for (std::size_t i = 0; i < 4; ++i)
        if (sides.empty() || !types::read(sides[std::min(i, sides.size() - 1)], *places[i])) return false;
    return true;
}

bool set_align(Node& node, const std::string& text) {
    static const std::map<std::string, Look::Align> aligns = {
        {"left", Look::left}, {"centre", Look::centre}, {"right", Look::right}};
    auto found = aligns.find(text);
    if (found == aligns.end()) return false;
    node.align = found->second;
    return true;
}

// Called by read_attribute(), which has picked the node and turns false into a mistake. Some names
// depend on the node: "cell" goes to the ground if there is one, else to the layout. "scale" takes
// one number for both directions, "gap" a pair or one number for both.
const std::map<std::string, Setter> setters = {
    {"name", [](Node& n, const std::string& t) { return set(n.name, t); }},
    {"tag", [](Node& n, const std::string& t) { return set(n.tag, t); }},
    {"shown", [](Node& n, const std::string& t) { bool on; return set(on, t) && (n.show(on), true); }},
    {"at", [](Node& n, const std::string& t) { return set(n.position, t); }},
    {"size", [](Node& n, const std::string& t) { Vec2 size; return set(size, t) && (n.resize(size), true); }},
    {"scale", [](Node& n, const std::string& t) { return set(n.scale.x, t) && (n.scale.y = n.scale.x, true); }},
    {"turn", [](Node& n, const std::string& t) { return set(n.rotation.z, t); }},
    {"stretch", set_stretch},
    {"edges", set_edges},
    {"grow", [](Node& n, const std::string& t) { return set(n.grow, t); }},
    {"picture", [](Node& n, const std::string& t) { return set(n.picture, t); }},
    {"colour", [](Node& n, const std::string& t) { return set(n.colour, t); }},
    {"material", [](Node& n, const std::string& t) { return set(n.material, t); }},
    {"fill", [](Node& n, const std::string& t) { float f; return set(f, t) && (n.fill = f, true); }},
    {"image", [](Node& n, const std::string& t) { return set(n.image_on, t); }},
    {"touches", [](Node& n, const std::string& t) { return set(n.takes_touches, t); }},
    {"interactable", [](Node& n, const std::string& t) { return set(n.interactable, t); }},
    {"opacity", [](Node& n, const std::string& t) { return set(n.opacity, t); }},
    {"canvas", [](Node& n, const std::string& t) { return set(n.canvas_on, t); }},
    {"text", [](Node& n, const std::string& t) { return set(n.text, t); }},
    {"text-size", [](Node& n, const std::string& t) { return set(n.text_size, t); }},
    {"align", set_align},
    {"bold", [](Node& n, const std::string& t) { return set(n.bold, t); }},
    {"clips", [](Node& n, const std::string& t) { n.clips = types::words(t); return true; }},
    {"columns", [](Node& n, const std::string& t) { return set(n.layout->columns, t); }},
    {"cell", [](Node& n, const std::string& t) { return set(n.ground ? n.ground->cell : n.layout->cell, t); }},
    {"gap", [](Node& n, const std::string& t) { return set(n.layout->gap, t) || (set(n.layout->gap.x, t) && (n.layout->gap.y = n.layout->gap.x, true)); }},
    {"padding", set_padding},
    {"place", [](Node& n, const std::string& t) { return set(n.layout->align, t); }},
    {"fit", [](Node& n, const std::string& t) { return set(n.layout->fit, t); }},
    {"minimum", [](Node& n, const std::string& t) { float v; return set(v, t) && (n.slider->set_minimum(v), true); }},
    {"maximum", [](Node& n, const std::string& t) { float v; return set(v, t) && (n.slider->set_maximum(v), true); }},
    {"value", [](Node& n, const std::string& t) { float v; return set(v, t) && (n.slider->set(v), true); }},
    {"whole", [](Node& n, const std::string& t) { bool v; return set(v, t) && (n.slider->set_whole_numbers(v), true); }},
    {"hint", [](Node& n, const std::string& t) { return set(n.field->hint, t); }},
    {"most", [](Node& n, const std::string& t) { return set(n.field->most, t); }},
    {"secret", [](Node& n, const std::string& t) { return set(n.field->secret, t); }},
    {"numbers", [](Node& n, const std::string& t) { return set(n.field->numbers, t); }},
    {"lines", [](Node& n, const std::string& t) { return set(n.field->lines, t); }},
    {"isometric", [](Node& n, const std::string& t) { return set(n.ground->isometric, t); }},
    {"half-height", [](Node& n, const std::string& t) { return set(n.camera->half_height, t); }},
    {"sound", [](Node& n, const std::string& t) { return set(n.sound->clip, t); }},
    {"reach", [](Node& n, const std::string& t) { return set(n.sound->reach, t); }},
};

void lay_in_row(Node& node) {
    node.layout->kind = Layout::row;
    node.layout->align = {0.5f, 0.5f};
}

void lay_in_grid(Node& node) {
    node.layout->kind = Layout::grid;
    node.layout->cell = {120, 150};
}

// What an element is before its attributes are read.
struct Element {
    // Left at zero, a root gets the size of the least screen instead.
    Vec2 size{};
    const char* picture = "";
    // Runs before the attributes are read, so that these can change what it sets.
    void (*prepare)(Node&) = [](Node&) {};
};
const std::map<std::string, Element> elements = {
    {"node", {}},
    {"image", {{64, 64}}},
    {"panel", {{}, "Panel_back", [](Node& n) { n.stretch->lower_left = {}; }}},
    {"text", {{200, 32}, "", [](Node& n) { n.takes_touches = false; }}},
    {"button", {{200, 56}, "Button_blue"}},
    {"row", {{400, 64}, "", lay_in_row}},
    {"column", {{400, 400}, "", [](Node& n) { n.layout->kind = Layout::column; }}},
    {"grid", {{400, 400}, "", lay_in_grid}},
    {"list", {{400, 400}, "", [](Node& n) { n.scroll->vertical = true; }}},
    {"slider", {{300, 32}, "", [](Node& n) { n.slider->on = true; }}},
    {"field", {{320, 48}, "Field_back", [](Node& n) { n.field->most = 0, n.align = Look::left; }}},
    {"ground", {{}, "", [](Node& n) { n.ground->isometric = false; }}},
    {"floor", {{}, "", [](Node& n) { n.tiles->kind = Tiles::lie; }}},
    {"walls", {{}, "", [](Node& n) { n.tiles->kind = Tiles::stand; }}},
    {"fog", {{}, "", [](Node& n) { n.tiles->kind = Tiles::cover; }}},
};

// Attributes of a list that are meant for what it scrolls.
const std::set<std::string> content_attributes = {"columns", "cell", "gap", "padding", "place", "fit"};
// On a button these go to the node that holds its text, which text_of() finds or makes.
const std::set<std::string> text_attributes = {"text", "text-size", "align", "bold"};

// Compares the types by address, so only the very same type matches.
Component* component_of(const Node& node, const Type& type) {
    for (auto& component : node.components())
        if (&component->type() == &type) return component.get();
    return nullptr;
}

// Depth first: all that lies below a node is searched before its next sibling.
Component* find_in(const std::vector<Node*>& nodes, const Type& type) {
    for (Node* node : nodes) {
        if (Component* own = component_of(*node, type)) return own;
        if (Component* found = find_in(node->children(), type)) return found;
    }
    return nullptr;
}

// Starts with the node itself.
Component* find_upwards(const Node& node, const Type& type) {
    for (const Node* above = &node; above; above = above->parent())
        if (Component* found = component_of(*above, type)) return found;
    return nullptr;
}

// Whose operation a tap on the node calls: the nearest one's, else that of the first in any scene.
Component& owner_of(const Node& tapped, const Type& type) {
    if (Component* near = find_upwards(tapped, type)) return *near;
    for (auto& scene : scenes())
        if (Component* found = find_in(scene->roots, type)) return *found;
    // Comes up when the tap happens, not when the file is read.
    throw MissingComponent(type.name.c_str());
}

// Finds the nodes of a finished tree by their names: thousands of references ask for them.
class NameIndex {
public:
    // Numbers the tree as it stands now. Nodes that are added, moved or renamed later aren't found
    // rightly, so this is only made when building is done.
    explicit NameIndex(const std::vector<Node*>& roots) { add(roots); }

    // The first one of that name, the node itself or below it.
    Node* find_in(const Node& node, const std::string& name) const {
        const auto& named = by_name(name);
        const Span& span = spans_.at(&node);
        // Each list is in rising order, so the first number from the span's begin on is the only
        // candidate. For a node with the span 4 to 9 and places 2, 6 and 12 that is 6; without the
        // 6 it would be 12, which lies outside.
        const auto found = std::ranges::lower_bound(named, span.begin, {}, &Place::number);
        return found != named.end() && found->number < span.end ? found->node : nullptr;
    }
    Node* find(const std::string& name) const { return by_name(name).empty() ? nullptr : by_name(name).front().node; }

private:
    struct Place {
        int number;  // in drawing order, where all that lies in a node follows it
        Node* node;
    };
    struct Span {
        int begin, end;
    };

    void add(const std::vector<Node*>& nodes) {
        for (Node* node : nodes) {
            const int begin = count_++;
            places_[node->name].push_back({begin, node});
            add(node->children());
            // What was counted in between lies below the node: one numbered 6 without children
            // gets 6 to 7.
            spans_[node] = {begin, count_};
        }
    }
    const std::vector<Place>& by_name(const std::string& name) const {
        static const std::vector<Place> none;
        const auto found = places_.find(name);
        return found == places_.end() ? none : found->second;
    }

    int count_ = 0;
    std::unordered_map<std::string, std::vector<Place>> places_;
    std::unordered_map<const Node*, Span> spans_;
};

// Serves for one tree: build() for each of its top elements, then connect() once. What waits in
// later_ refers to the builder and to nodes, so both must still be there at that time.
class Builder {
public:
    // Of a piece that stands alone: what it names outside itself is only looked for when it is used.
    Builder(Scene& scene, bool alone) : scene_(scene), alone_(alone) {}

    // Makes the node of an element and all below it; without a parent it becomes a root. For a
    // "use" it first builds the piece, then lays the element's own attributes and children over
    // the result.
    Node* build(const Source& source, Node* parent) {
        auto element = source.element;
        Node* node;
        if (std::string_view(element.name()) == "use") {
            auto piece = piece_sources.find(element.attribute("piece").value());
            if (piece == piece_sources.end())
                mistake(source, std::string("there is no piece ") + element.attribute("piece").value());
            // Counts pieces within pieces. One that uses itself would otherwise never end.
            if (++depth_ > 50) mistake(source, "a piece holds itself");
            const auto around = with_;
            // The given value is filled in turn, so it can pass on what the surroundings give:
            // "Hero{}" in the second of a count gives "Hero2". Without "with" the piece sees the
            // value from around it.
            if (auto with = element.attribute("with")) with_ = filled(source, with.value());
            node = build(piece->second, parent);
            // Put back before the attributes below are read, since these belong to the
            // surroundings and not to the piece.
            with_ = around;
            --depth_;
        } else {
            auto style = elements.find(element.name());
            if (style == elements.end()) mistake(source, std::string("there is no element ") + element.name());
            node = parent ? parent->add_child() : scene_.add_root();
            const auto& [size, picture, prepare] = style->second;
            node->resize(size == Vec2{} && !parent ? least_screen_size : size);
            node->picture = Picture(picture);
            prepare(*node);
        }
        // Where children and layout attributes go: for a list that is its content, else the node
        // itself.
        Node* inside = node;
        if (std::string_view(element.name()) == "list") inside = add_content(source, *node);
        // Applied in the order in which the file gives them.
        for (auto attribute : element.attributes())
            if (auto value = filled(source, attribute.value()))
                read_attribute(source, *node, *inside, attribute.name(), *value);
        // The edges of what it holds are there.
        if (node->stretch) Layouts::stretch(*node, parent ? parent->size() : least_screen_size);
        // Only after the node has been stretched, because a child that stretches takes its size
        // from this one.
        for (auto child : element.children()) {
            // Passes over comments and loose text.
            if (child.type() != pugi::node_element) continue;
            Source below{source.file, child};
            // The name of a component adds to this node, even in a list, while any other name
            // makes a node inside.
            if (Type::all().contains(child.name())) {
                add_component(below, *node);
            } else {
                build_all(below, inside);
            }
        }
        return node;
    }

    // When all that was built stands below these roots.
    void connect(const std::vector<Node*>& roots) {
        // The names must be there first, since find_named() looks them up when the waiting
        // references run.
        names_.emplace(roots);
        for (auto& later : later_) later();
    }

private:
    // The element, or as many of it as its count says: then {} is the number of each.
    void build_all(const Source& source, Node* parent) {
        // With count="3" the element is built three times, with 1, 2 and 3 for {}. A count of 0,
        // or one that is no number, builds nothing.
        const auto count = source.element.attribute("count");
        if (!count) {
            build(source, parent);
            return;
        }
        const auto around = with_;
        for (int number = 1; number <= count.as_int(); ++number) {
            with_ = std::to_string(number);
            build(source, parent);
        }
        // What follows in the surroundings must see their value again, not the last number.
        with_ = around;
    }

    // The value with what is given for {}. None: a piece that stands alone is given nothing.
    std::optional<std::string> filled(const Source& source, std::string value) const {
        auto gap = value.find("{}");
        if (gap != std::string::npos && !with_) {
            // Callers then leave the attribute out altogether.
            if (alone_) return {};
            mistake(source, "nothing is given for {}");
        }
        // Searches on behind what was put in, so a {} within the given value stays. "Slot{}" with
        // 3 gives "Slot3".
        for (; gap != std::string::npos; gap = value.find("{}", gap + with_->size())) value.replace(gap, 2, *with_);
        return value;
    }

    Node* add_content(const Source& source, Node& list) {
        // The name can be chosen with "content", for references that ask for it.
        Node* content = list.add_child(source.element.attribute("content").as_string("Content"));
        const auto cell = source.element.attribute("cell");
        // Columns make a grid, and so does a cell unless it begins with a minus, which leaves a
        // column.
        bool grid = source.element.attribute("columns") || (cell && cell.value()[0] != '-');
        content->layout->kind = grid ? Layout::grid : Layout::column;
        // Only a first setting: a "fit" attribute goes to the content too and is read after this.
        content->layout->fit = true;
        // The place within the list is the scroll position's; only the width follows the list.
        if (source.element.attribute("horizontal").as_string()[0] == 'y') {
            // Wins over the grid from above, and turns round the scrolling that the element had
            // set.
            content->layout->kind = Layout::row;
            list.scroll->vertical = false;
            list.scroll->horizontal = true;
        }
        return content;
    }

    void read_attribute(const Source& source, Node& node, Node& inside, const std::string& name,
                        const std::string& value) {
        static const std::set<std::string> read_elsewhere = {"piece", "with", "count", "content", "horizontal"};
        // build(), build_all() and add_content() read these; here they would be taken for unknown
        // ones.
        if (read_elsewhere.contains(name)) return;
        if (name == "fills" || name == "content-fills") {
            // In a list "content-fills" means the content, "fills" the list itself; elsewhere both
            // mean the same node.
            Node& filling = name == "fills" ? node : inside;
            for (auto& member : types::words(value))
                later_.push_back([=, this, &filling] { fill(source, filling, member); });
        } else if (name == "tap") {
            // A tap can hold several calls, while "change" and "move" below take only the first.
            node.on_tap = read_actions(source, node, value);
        } else if (name == "change") {
            auto action = read_actions(source, node, value).front();
            (node.slider ? node.slider->on_change : node.field->on_change) = action;
        } else if (name == "move") {
            node.scroll->on_move = read_actions(source, node, value).front();
        } else if (name == "key") {
            // A label that is there already only gets the new key.
            Node& text = text_of(source, node);
            Label* label = text.get<Label>();
            (label ? label : text.add<Label>())->key = value;
        } else {
            auto setter = setters.find(name);
            if (setter == setters.end()) mistake(source, "there is no attribute " + name);
            // Layout attributes of a list go to its content, and those of a text to the node that
            // shows it. Everything else stays with the node.
            Node& target = content_attributes.contains(name) ? inside
                           : text_attributes.contains(name)  ? text_of(source, node)
                                                             : node;
            if (!setter->second(target, value)) mistake(source, name + " can't be \"" + value + "\"");
        }
    }

    // A button's text stands on a node of its own, so that both have their colours; so does that of many a piece.
    Node& text_of(const Source& source, Node& node) {
        std::string_view element = source.element.name();
        // A piece may have its text on a node named "Text", like a button. If it has none, the
        // piece's own node takes the attribute, while a button gets such a node here.
        if (element == "button" || element == "use")
            if (Node* text = node.find("Text")) return *text;
        if (element != "button") return node;
        Node* text = node.add_child("Text");
        // Touches must reach the button, not the text that lies on it.
        text->takes_touches = false;
        text->stretch->lower_left = {};
        return *text;
    }

    // Plain values are written at once, while references wait until connect(), since they may name
    // nodes that come later in the file. On a component that a piece brought along, only the named
    // values change.
    void add_component(const Source& source, Node& node) {
        const Type& type = *Type::all().at(source.element.name());
        Component* component = component_of(node, type);
        if (!component) component = node.add(type);  // a piece may bring it along
        for (auto attribute : source.element.attributes()) {
            const std::string name = attribute.name();
            const auto value = filled(source, attribute.value());
            if (!value) continue;
            // Switches the component itself, so it isn't looked up among the type's members.
            if (name == "on") {
                bool on;
                if (!types::read(*value, on)) mistake(source, "on can't be \"" + *value + "\"");
                component->switch_on(on);
                continue;
            }
            auto member = type.members.find(name);
            if (member == type.members.end()) mistake(source, type.name + " has no value " + name);
            if (member->second.kind->refer) {
                // Several names may stand in one attribute; each is referred to in turn.
                later_.push_back([=, this, &node, &member = member->second, names = types::words(*value)] {
                    for (auto& wanted : names) refer(source, node, *component, member, wanted);
                });
                continue;
            }
            if (!member->second.kind->write(member->second.place(*component), *value))
                mistake(source, name + " can't be \"" + *value + "\"");
        }
    }

    void refer(const Source& source, Node& node, Component& component, const Member& member, const std::string& name) {
        Node* named = find_named(node, name);
        // What a lone piece names may lie in the scene that it is copied into, so here it just
        // stays unset. A node that is found but doesn't fit is still a mistake.
        if (!named && alone_) return;
        if (!named) mistake(source, "there is no node " + name);
        if (!member.kind->refer(member.place(component), *named)) mistake(source, name + " is no such node");
    }

    // The nearest one: in the node itself, around it, or anywhere in the scene.
    Node* find_named(const Node& node, const std::string& name) const {
        // The circle widens from the node's own tree to that of each one above it. So when a piece
        // stands there twice and each has an "Icon", each finds its own.
        for (const Node* above = &node; above; above = above->parent())
            if (Node* found = names_->find_in(*above, name)) return found;
        // Only another root can still hold it; the first in drawing order wins.
        return names_->find(name);
    }

    // "Type.name"
    static std::pair<const Type&, std::string> read_name(const Source& source, const std::string& text) {
        // "Shop.open" gives the type Shop and the name "open". What follows is checked by the
        // caller, against members or operations.
        auto point = text.find('.');
        auto type = Type::all().find(text.substr(0, point));
        if (point == std::string::npos || type == Type::all().end())
            mistake(source, "there is no component for " + text);
        return {*type->second, text.substr(point + 1)};
    }

    // A reference from the other side: the node names the member that shall point to it. The owner
    // is the nearest component of that type from the node upwards, else the first in the scene.
    void fill(const Source& source, Node& node, const std::string& text) {
        auto [type, name] = read_name(source, text);
        auto member = type.members.find(name);
        if (member == type.members.end() || !member->second.kind->refer)
            mistake(source, type.name + " has no reference " + name);
        Component* owner = find_upwards(node, type);
        if (!owner && alone_) return;
        if (!owner) owner = first_in_scene(type);
        if (!owner) mistake(source, "no " + type.name + " in this scene");
        // A member that holds one node may be filled once for each owner; without this the later
        // node would silently win.
        if (!member->second.kind->many && !filled_.emplace(owner, name).second)
            mistake(source, text + " is filled twice");
        if (!member->second.kind->refer(member->second.place(*owner), node)) mistake(source, "this can't be " + text);
    }

    // Thousands of nodes ask for the same few.
    Component* first_in_scene(const Type& type) {
        // The entry starts as null and is filled through the reference. A search without result
        // isn't remembered and is made again.
        Component*& first = first_[&type];
        if (!first) first = find_in(scene_.roots, type);
        return first;
    }

    // Calls of operations, behind semicolons.
    static std::vector<Action> read_actions(const Source& source, Node& node, const std::string& text) {
        std::vector<Action> actions;
        // Splits at each semicolon and, in read_action(), at each comma, so no argument can hold
        // either of them.
        for (auto call : split(text, ";")) actions.push_back(read_action(source, node, trim(call)));
        return actions;
    }

    // "Type.operation(argument, argument)"
    static Action read_action(const Source& source, Node& node, std::string_view text) {
        // Without a bracket the whole text is the name, and the operation gets no arguments from
        // the file.
        const auto [type, name] = read_name(source, std::string(before_first(text, "(").value_or(text)));
        auto operation = type.operations.find(name);
        if (operation == type.operations.end()) mistake(source, type.name + " has no operation " + name);

        std::vector<std::string> arguments;
        const auto inside = section(text, "(", ")").value_or("");
        if (!inside.empty())
            for (auto argument : split(inside, ",")) arguments.emplace_back(trim(argument));
        const int missing = operation->second.arguments - int(arguments.size());
        // One argument may be left out, as call() is also handed the tapped node. An operation
        // that takes two accepts "(5)" and "(5, 6)", but not "()".
        if (missing < 0 || missing > 1)
            mistake(source,
                    type.name + "." + name + " takes " + std::to_string(operation->second.arguments) + " arguments");
        // The owner is looked for at each tap, not now, when it may not be built yet.
        return Action(node, [&type = type, &operation = *operation, arguments](Node& tapped) {
            if (!operation.second.call(owner_of(tapped, type), arguments, &tapped))
                throw std::runtime_error(type.name + "." + operation.first + ": unfit arguments");
        });
    }

    Scene& scene_;
    bool alone_;
    // How many pieces are being built within each other.
    int depth_ = 0;
    std::optional<std::string> with_;           // what {} stands for in the piece that is being built
    std::vector<std::function<void()>> later_;  // when every component of the scene is there
    // None until connect(), so find_named() can't be used while nodes are still being made.
    std::optional<NameIndex> names_;
    // Which single references "fills" has already set, by owner and name.
    std::set<std::pair<Component*, std::string>> filled_;
    std::map<const Type*, Component*> first_;  // of the whole scene
};

// Nothing wakes before all is in its place.
void build(Scene& scene, const Source& source) {
    // Stays closed until Scene::wake(), so that no node becomes active while others are missing or
    // references unset.
    scene.open = false;
    Builder builder(scene, false);
    for (auto root : source.element.children())
        if (root.type() == pugi::node_element) builder.build({source.file, root}, nullptr);
    builder.connect(scene.roots);
}

// What was built to be checked is what the game shows when it first comes to that scene.
auto& checked_scenes = *new std::map<std::string, Scene>;

// Pieces that stand ready to be copied, and never wake.
auto& prototypes = *new std::unique_ptr<Scene>;

// Builds the piece on first demand and gives the same one from then on; null for an unknown name.
Node* prototype(const std::string& name) {
    auto source = piece_sources.find(name);
    if (source == piece_sources.end()) return nullptr;
    if (!prototypes) {
        prototypes = std::make_unique<Scene>();
        // Never opened again, so the pieces in it stay asleep.
        prototypes->open = false;
    }
    // Each piece hangs as the only child below a root of its own, which bears the piece's name.
    for (Node* holder : prototypes->roots)
        if (holder->name == name) return holder->child(0);
    Builder builder(*prototypes, true);
    // With the holder as its parent the piece isn't a root, which would get the size of the
    // screen.
    Node* holder = prototypes->add_root(name);
    Node* piece = builder.build(source->second, holder);
    builder.connect({holder});
    return piece;
}

void index(const File& file, std::map<std::string, Source>& sources, pugi::xml_node element) {
    Source source{&file, element};
    std::string name = element.attribute("name").value();
    if (name.empty()) mistake(source, "this needs a name");
    // Names must be unique over all files, but a scene and a piece may share one.
    if (!sources.emplace(name, source).second) mistake(source, name + " is there twice");
}

}  // namespace

void read_scene_files(const std::filesystem::path& folder) {
    // May be called again: everything goes that was made from the earlier files, the index before
    // the files that it points into.
    prototypes.reset();
    checked_scenes.clear();
    scene_sources.clear();
    piece_sources.clear();
    files.clear();
    // Sorted, so that the order doesn't hang on how the file system lists them, nor does which of
    // two equal names is reported.
    std::set<std::filesystem::path> paths;
    for (auto& entry : std::filesystem::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".xml") paths.insert(entry.path());
    for (auto& path : paths) {
        const File& file = *files.emplace_back(std::make_unique<File>(path));
        auto top = file.document.document_element();
        // A file holds either one scene or, under any other top element, a number of pieces.
        if (top.name() == std::string_view("scene")) {
            index(file, scene_sources, top);
        } else {
            for (auto piece : top.children())
                if (piece.type() == pugi::node_element) index(file, piece_sources, piece);
        }
    }
    build_scene = [](Scene& scene, const std::string& name) {
        auto source = scene_sources.find(name);
        if (source == scene_sources.end()) throw SceneMistake("there is no scene " + name);
        // Taken out of the map, so a second visit builds the scene afresh.
        if (const auto checked = checked_scenes.extract(name)) {
            // Empties the checked scene's own list, as its destructor would delete the roots that
            // move over.
            for (Node* root : std::exchange(checked.mapped().roots, {})) scene.take(root);
        } else {
            build(scene, source->second);
        }
        // Sizes are settled before anything wakes and may ask for them.
        fit_to_screen(scene, least_screen_size);
        scene.wake();
    };
}

// Builds every piece and scene, so that a mistake in any file comes up here and not in the middle
// of the game. Throws at the first one.
void check_scene_files() {
    for (auto& [name, _] : piece_sources) prototype(name);
    // A second call would otherwise build the roots once more into the same scenes.
    checked_scenes.clear();
    // Built in its place in the map, where it doesn't move: the nodes point to their scene.
    for (auto& [name, source] : scene_sources) build(checked_scenes[name], source);
}

// Works without check_scene_files() too, because prototype() builds what doesn't stand ready yet.
Node* add_piece(const std::string& name, Ref<Node> parent) { return copy(prototype(name), parent); }
