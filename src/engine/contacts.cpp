#include "engine/contacts.h"

#include "engine/ground.h"
#include "engine/inner.h"
#include "engine/view.h"

COMPONENTS(Contacts)
MEMBERS(Shape, circle, polygon, solid)

static View view_on(const Node& map, const Node& node) {
    return &node == &map ? View() : view_on(map, *node.parent()).inside(node);
}

void Shape::enabled() {
    if (!map_) map_ = node()->get_in_parents<Contacts>();
    if (!std::exchange(listed_, true)) map_->shapes_.push_back(this);
}

// What is hidden with the whole map comes back to the same neighbours.
void Shape::disabled() {
    if (map_ && map_->node()->active()) new_here_ = true;
}

void Shape::trace() {
    const View view = view_on(*map_->node(), *node());
    now_.middle = view.middle;
    now_.skin = circle * std::sqrt(std::abs(view.area()));
    now_.corners.clear();
    if (circle > 0) {
        now_.corners.push_back(view.middle);
    } else if (!polygon.empty()) {
        for (std::size_t i = 0; i + 1 < polygon.size(); i += 2)
            now_.corners.push_back(view.out({polygon[i], polygon[i + 1]}));
    } else {
        const auto [x, y] = node()->size() * 0.5f;
        for (Vec2 corner : {Vec2{-x, -y}, {x, -y}, {x, y}, {-x, y}}) now_.corners.push_back(view.out(corner));
    }
}

void Shape::begin_turn() {
    trace();
    if (new_here_) before_ = now_;
    changed_ = new_here_ || now_ != before_ || solid != was_solid_;
    was_solid_ = solid;
    reach_ = around(now_);
    reach_.add(before_);
}

void Shape::end_turn() {
    for (auto& other : touched_)
        if (!changed_ && other && other->listed_ && !other->changed_) touches_.push_back(other);
    std::swap(touched_, touches_);
    touches_.clear();
    std::swap(before_, now_);
    new_here_ = false;
}

void Shape::walk(Vec2 way) {
    if (!map_) throw MissingComponent("Contacts");
    const View parent = view_on(*map_->node(), *node()->parent());
    if (solid && stays()) way = parent.in(parent.middle + map_->free_way(*this, parent.out(way) - parent.middle));
    node()->position = node()->position + way;
}

// The part of a way that leads along a wall. On a tilted ground, what lies square to the wall is seen at a slant: the
// way is measured both as it is seen and as it lies on the ground, and the smaller part counts. So whoever is pushed
// straight against a wall, in either sense or between them, stays where he is.
Vec2 Contacts::way_along_wall(Vec2 way, Vec2 out) const {
    const Vec2 along{out.y, -out.x};
    const float seen = dot(way, along);
    const auto& ground = node()->ground;
    if (!ground || !ground->isometric) return along * seen;
    const float tilt = ground->cell.x / ground->cell.y;  // heights are seen so many times smaller than they are
    const Vec2 lying{along.x, along.y * tilt * tilt};
    const float gone = dot(way, lying) / dot(along, lying);
    if (seen * gone <= 0) return {};
    return along * (std::abs(seen) < std::abs(gone) ? seen : gone);
}

// Straight on to the next obstacle, then along it, until the way is used up or leads into a corner.
Vec2 Contacts::free_way(Shape& walker, Vec2 way) {
    walker.trace();
    const float length = std::hypot(way.x, way.y);
    const auto [low, high] = around(walker.now_);
    const Bounds reach{low - Vec2{length, length}, high + Vec2{length, length}};

    std::vector<Obstacle> obstacles;
    for (auto& shape : shapes_) {
        if (!shape || !shape->solid || !shape->stays() || shape->node() == walker.node()) continue;
        shape->trace();
        if (around(shape->now_).overlaps(reach)) obstacles.emplace_back(walker.now_, shape->now_);
    }

    constexpr int most_bends = 20;
    const float aside = length * 1e-5f;  // is no way towards anything
    Vec2 gone;
    std::optional<Vec2> wall;  // that it slides along: the way away from it
    for (int bend = 0; bend < most_bends; ++bend) {
        float share = 1;
        Obstacle::Gap next;
        for (auto& obstacle : obstacles) {
            const Obstacle::Gap gap = obstacle.gap(gone);
            const float towards = -dot(way, gap.out), until = std::max(gap.width, 0.f);
            if (towards > aside && until < towards * share) share = until / towards, next = gap;
        }
        gone = gone + way * share;
        if (share == 1) break;
        way = way * (1 - share);
        if (next.width > Obstacle::touch) continue;
        way = way_along_wall(way, next.out);
        if (wall && dot(way, *wall) < -aside) break;
        wall = next.out;
    }
    return gone;
}

// All that are there, from left to right.
std::vector<Shape*> Contacts::begin_turn() {
    std::vector<Shape*> present;
    for (auto& shape : std::exchange(shapes_, {})) {
        if (!shape) continue;
        shape->listed_ = shape->stays();
        if (shape->listed_) {
            shape->begin_turn();
            present.push_back(shape.get());
            shapes_.push_back(shape);
        } else {
            shape->new_here_ = true;
        }
    }
    std::ranges::sort(present, {}, [](Shape* shape) { return shape->reach_.low.x; });
    return present;
}

void Contacts::compare(Shape& one, Shape& other, std::vector<Beginning>& begun) {
    const bool both_solid = one.solid && other.solid;
    if (both_solid || one.node() == other.node() || !one.reach_.overlaps(other.reach_)) return;
    const bool touches = Obstacle(one.now_, other.now_).touches();
    if (touches) {
        one.touches_.push_back(&other);
        other.touches_.push_back(&one);
    }
    const bool is_new = one.new_here_ || other.new_here_;
    if (!is_new && std::ranges::find(one.touched_, &other) != one.touched_.end()) return;
    const Vec2 way = one.now_.middle - one.before_.middle - (other.now_.middle - other.before_.middle);
    const float when = Obstacle(one.before_, other.before_).first_touch(way);
    if (touches || when <= 1) begun.push_back({std::min(when, 1.f), &one, &other});
}

void Contacts::tell(Node& node, Node& other) {
    for (std::size_t i = 0; i < node.components().size(); ++i)
        guarded(node.name, [&] { node.components()[i]->met(other); });
}

void Contacts::late_step() {
    const std::vector<Shape*> present = begin_turn();
    std::vector<Beginning> begun;
    for (auto one = present.begin(); one != present.end(); ++one)
        for (auto other = one + 1; other != present.end() && (*other)->reach_.low.x <= (*one)->reach_.high.x; ++other)
            if ((*one)->changed_ || (*other)->changed_) compare(**one, **other, begun);
    for (Shape* shape : present) shape->end_turn();

    // In their order: an arrow that a wall stops doesn't reach who stands behind it.
    std::ranges::stable_sort(begun, {}, &Beginning::when);
    for (auto& [_, one, other] : begun) {
        if (!one->stays() || !other->stays()) continue;
        tell(*one->node(), *other->node());
        tell(*other->node(), *one->node());
    }
}
