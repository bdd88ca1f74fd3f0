/*
 * Gives nodes their sizes and places. Nodes wait in a list until run takes them in rounds, the
 * deepest first; lay_out then stretches or lines up one node's children and may fit the node to
 * them. Resizing a node asks for layout again, so a change travels through the tree in later
 * rounds. Places are counted from the parent's middle with y upwards, while the sums here run down
 * from the top, hence the turned signs. Scrolling is a step of its own that reads the sizes found
 * by then.
 */
#include "engine/clock.h"
#include "engine/inner.h"

static auto& waiting = *new Nodes;
static auto& scrolls = *new Nodes;

// Does not look for duplicates: Node::need_layout calls it only when the node's flag was not yet
// set.
void Layouts::need(Node& node) { waiting.push_back(&node); }

static int depth(const Node& node) {
    int count = 0;
    for (const Node* above = node.parent(); above; above = above->parent()) ++count;
    return count;
}

// Inner ones first: a node that fits its content needs their sizes. What that changes comes again.
void Layouts::run() {
    // Nodes that keep changing each other would never finish, so after 20 rounds the rest stays
    // waiting for the next run.
    for (int round = 0; !waiting.empty() && round < 20; ++round) {
        std::vector<std::pair<int, Ref<Node>>> order;
        // The list is emptied first, so whatever asks during this round goes to the next. A node
        // that was laid out directly in the meantime has its flag cleared and is left out.
        for (auto& node : std::exchange(waiting, {}))
            if (node && node->needs_layout_) order.emplace_back(depth(*node), node);
        std::ranges::stable_sort(order, [](auto& a, auto& b) { return a.first > b.first; });
        for (auto& [_, node] : order)
            if (node) lay_out(*node);
    }
}

void Layouts::stretch(Node& child, Vec2 room) {
    const Stretch& s = *child.stretch;
    // Shares of the room run from 0 to 1, and the half moves their origin to the middle. With
    // shares 0 and 1, a room of 200 and offsets 10 and -10, the child reaches from -90 to 90: 180
    // wide, at 0.
    Vec2 low{(s.low.x - 0.5f) * room.x + s.lower_left.x, (s.low.y - 0.5f) * room.y + s.lower_left.y};
    Vec2 high{(s.high.x - 0.5f) * room.x + s.upper_right.x, (s.high.y - 0.5f) * room.y + s.upper_right.y};
    child.resize({std::max(high.x - low.x, 0.f), std::max(high.y - low.y, 0.f)});
    child.position = {(low.x + high.x) / 2, (low.y + high.y) / 2, child.position.z};
}

// Sizes and places along one line, its main axis x for a row and y for a column.
static Vec2 lay_line(Node& node, const std::vector<Node*>& children) {
    const Layout& l = *node.layout;
    bool row = l.kind == Layout::row;
    Vec2 room{node.size().x - l.left - l.right, node.size().y - l.top - l.bottom};
    float gap = row ? l.gap.x : l.gap.y, used = 0, grow = 0, widest = 0;
    std::vector<Vec2> sizes;  // each child is resized once, when its size is known: a change lays all out again
    for (Node* child : children) {
        Vec2 size = child->size();
        // A cell of 0 keeps the child's own size, a negative one takes the whole room, and a
        // positive one is the size itself.
        if (l.cell.x != 0) size.x = l.cell.x < 0 ? room.x : l.cell.x;
        if (l.cell.y != 0) size.y = l.cell.y < 0 ? room.y : l.cell.y;
        // A growing child counts as nothing here, so its former size cannot eat into the room that
        // is shared out below.
        if (child->grow > 0) (row ? size.x : size.y) = 0;
        sizes.push_back(size);
        used += row ? size.x : size.y;
        widest = std::max(widest, row ? size.y : size.x);
        grow += child->grow;
    }
    if (!children.empty()) used += gap * float(children.size() - 1);
    // An overfull line has nothing left over: it starts at its near edge and growing children get
    // 0.
    float left_over = std::max((row ? room.x : room.y) - used, 0.f);
    // Growing children take up all that is left, so there is nothing to align by.
    float along = grow > 0 ? 0 : left_over * (row ? l.align.x : l.align.y);
    for (std::size_t i = 0; i < children.size(); ++i) {
        Node* child = children[i];
        Vec2 size = sizes[i];
        // In a room of 300 with gaps of 10, a child of 100 and two that grow by 1 and 3 use 120.
        // The 180 left over are split into 45 and 135.
        if (child->grow > 0) (row ? size.x : size.y) = left_over * child->grow / grow;
        child->resize(size);
        float across = row ? (room.y - size.y) * l.align.y : (room.x - size.x) * l.align.x;
        float x = l.left + (row ? along : across) + size.x / 2 - node.size().x / 2;
        float y = l.top + (row ? across : along) + size.y / 2 - node.size().y / 2;
        child->position = {x, -y, child->position.z};
        along += (row ? size.x : size.y) + gap;
    }
    // Growing children are not in this sum, so a node that fits its content is measured without
    // them.
    return row ? Vec2{used, widest} : Vec2{widest, used};
}

static Vec2 lay_grid(Node& node, const std::vector<Node*>& children) {
    const Layout& l = *node.layout;
    float room = node.size().x - l.left - l.right;
    Vec2 cell = l.cell;
    // One gap more on both sides makes up for the last column having none: a room of 320 with
    // cells of 100 and gaps of 10 holds 330 / 110 = 3. There is at least one column, however
    // narrow the room.
    int columns = l.columns > 0 ? l.columns : std::max(1, int((room + l.gap.x) / (cell.x + l.gap.x)));
    // The reverse: three columns in a room of 320 with gaps of 10 are 330 / 3 - 10 = 100 wide.
    if (cell.x < 0) cell.x = (room + l.gap.x) / float(columns) - l.gap.x;
    // Rounded up, so that 7 children in 3 columns take 3 rows.
    int rows = (int(children.size()) + columns - 1) / columns;
    // With fewer children than columns, only the filled ones count for the width and the
    // alignment.
    int filled = std::min(columns, int(children.size()));
    Vec2 used{filled * (cell.x + l.gap.x) - l.gap.x, rows * (cell.y + l.gap.y) - l.gap.y};
    float left = l.left + std::max(room - used.x, 0.f) * l.align.x;
    for (int i = 0; i < int(children.size()); ++i) {
        children[i]->resize(cell);
        float x = left + (i % columns) * (cell.x + l.gap.x) + cell.x / 2 - node.size().x / 2;
        float y = l.top + (i / columns) * (cell.y + l.gap.y) + cell.y / 2 - node.size().y / 2;
        children[i]->position = {x, -y, children[i]->position.z};
    }
    // Without children the sum above would be a gap below zero.
    return children.empty() ? Vec2{} : used;
}

// What a list scrolls one way is as wide as the list the other way. If the list has no width, what it scrolls keeps its
// own: fitting its children, it would never come to rest.
static void fit_content(Node& list) {
    Node* content = list.child(0);
    // Only a list that scrolls exactly one way has another way in which to set the content's size.
    if (!content || list.scroll->vertical == list.scroll->horizontal) return;
    const float width = list.scroll->vertical ? list.size().x : list.size().y;
    if (width <= 0) return;
    Vec2 size = content->size();
    (list.scroll->vertical ? size.x : size.y) = width;
    content->resize(size);
}

void Layouts::lay_out(Node& node) {
    // Cleared before the work, so that a child's resize below can ask for this node again.
    node.needs_layout_ = false;
    if (node.scroll && node.active()) watch_scroll(node);
    if (node.scroll) fit_content(node);
    std::vector<Node*> placed;
    for (Node* child : node.children()) {
        if (child->stretch) {
            // A stretched child is placed even while hidden and takes no room from the others. Of
            // the rest, hidden ones are passed over and leave no gap.
            stretch(*child, node.size());
        } else if (child->shown()) {
            placed.push_back(child);
        }
    }
    if (!node.layout) return;
    const Layout& l = *node.layout;
    auto place = [&] { return l.kind == Layout::grid ? lay_grid(node, placed) : lay_line(node, placed); };
    Vec2 used = place();
    if (!l.fit) return;
    Vec2 size{used.x + l.left + l.right, used.y + l.top + l.bottom};
    // A list keeps the width that it was given, and a row its height.
    if (l.kind != Layout::row && node.size().x > 0) size.x = node.size().x;
    if (l.kind == Layout::row && node.size().y > 0) size.y = node.size().y;
    if (size == node.size()) return;
    // Alignment and growth were reckoned with the old size, so the children are placed once more.
    node.resize(size);
    place();
}

void Layouts::watch_scroll(Node& node) {
    // A list entered twice would be moved by its speed twice in a frame.
    if (std::ranges::find(scrolls, &node) == scrolls.end()) scrolls.push_back(&node);
}

// Puts each list's content where its position says, and tells who wants to know.
void Layouts::move_scrolls() {
    // Lists that are no longer active are dropped; Node::spread_active enters them again when they
    // are.
    std::erase_if(scrolls, [](auto& node) { return !node || !node->active(); });
    // Goes through a copy, since on_move may activate other lists and so lengthen the original.
    for (Ref<Node> node : std::vector(scrolls)) {
        Node* content = node->child(0);
        if (!content) continue;
        Scroll& scroll = *node->scroll;
        // How far the content reaches beyond the list. The scroll position is a share of this,
        // from 0 at the left or bottom to 1 at the right or top.
        Vec2 room{std::max(content->size().x - node->size().x, 0.f), std::max(content->size().y - node->size().y, 0.f)};
        if (scroll.speed != Vec2{}) {
            // Speed is in points a second, and dividing by the room makes it a share. Without room
            // there is nothing to divide by.
            scroll.position.x += room.x > 0 ? scroll.speed.x * game_clock.unscaled_delta / room.x : 0;
            scroll.position.y += room.y > 0 ? scroll.speed.y * game_clock.unscaled_delta / room.y : 0;
            // A frame of 0.05 seconds leaves 0.8 of the speed. One longer than 0.25 would turn it
            // round but for the max.
            scroll.speed = scroll.speed * std::max(0.f, 1 - 4 * game_clock.unscaled_delta);
            if (std::abs(scroll.speed.x) + std::abs(scroll.speed.y) < 5) scroll.stop();
        }
        scroll.position = {std::clamp(scroll.position.x, 0.f, 1.f), std::clamp(scroll.position.y, 0.f, 1.f)};
        // Content of 500 in a list of 300 has a room of 200: at 0 it stands at 100, and its left
        // edge at 100 - 250 = -150, the list's own.
        if (scroll.horizontal) content->position.x = room.x * (0.5f - scroll.position.x);
        if (scroll.vertical) {
            // Content shorter than the list goes to the top: 100 in 300 is raised by 100, so its
            // upper edge is at 150.
            float spare = content->size().y < node->size().y ? (node->size().y - content->size().y) / 2 : 0;
            content->position.y = spare + room.y * (0.5f - scroll.position.y);
        }
        if (scroll.position == scroll.told) continue;
        // Noted before the call, so that a move made by on_move itself is told in the next call.
        // The action is copied because it may replace on_move.
        scroll.told = scroll.position;
        if (Action moved = scroll.on_move) guarded(node->name, moved);
    }
}
