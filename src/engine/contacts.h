// Who touches whom on a map. Two solid shapes hold each other off. Every other pair is told when it begins to touch, by
// Component::met, in the late step of that frame; nobody jumps over another, however far he gets in a frame.
//
//   <node name="Maze"><Contacts/>
//       <node name="Wall" tag="wall" size="40 200"><Shape solid="yes"/></node>
//       <node name="Saw" tag="Saw"><Shape circle="14"/></node>
//       <node name="Hero" tag="Player"><Shape circle="9" solid="yes"/><Walker/></node>
//   </node>
//
//   void Walker::step() { node()->get<Shape>()->walk(stick->way() * speed * game_clock.delta); }
//   void Walker::met(Node& other) { if (other.tag == "Saw") lose_health(); }
#pragma once

#include "engine/node.h"
#include "engine/outline.h"

class Contacts;

// As large as its node, unless it has a value of its own. A node can have several. One that is switched off or hidden
// touches nobody; switched on over somebody, it begins to. To put a thing elsewhere without a way there, hide it first.
class Shape : public Component {
public:
    float circle = 0;            // its radius
    std::vector<float> polygon;  // x and y of each corner; hollows are filled
    bool solid = false;          // otherwise it is only felt

    Shape() = default;
    Shape(const Shape& other) : Component(other), circle(other.circle), polygon(other.polygon), solid(other.solid) {}

    // Moves its node, in the parent's points. A solid one slides along what is solid. Who stands in something that has
    // just turned solid gets out of it, but no further in.
    void walk(Vec2 way);

protected:
    void enabled() override;
    void disabled() override;

private:
    friend class Contacts;

    bool stays() const { return on() && node()->active(); }
    void trace();
    void begin_turn();
    void end_turn();

    Ref<Contacts> map_;
    Outline now_, before_;  // where it is, and where the last frame left it
    Bounds reach_;          // around both
    bool was_solid_ = false, changed_ = false, listed_ = false, new_here_ = true;
    std::vector<Ref<Shape>> touched_, touches_;  // in the last frame, and in this one
};

// The shapes in its node meet each other, in that node's own points: when a camera moves or scales it, nobody moves.
class Contacts : public Component {
public:
    Contacts() = default;
    Contacts(const Contacts& other) : Component(other) {}

protected:
    void late_step() override;

private:
    friend class Shape;
    struct Beginning {
        float when;  // the share of the frame
        Shape *one, *other;
    };

    Vec2 free_way(Shape& walker, Vec2 way);
    Vec2 way_along_wall(Vec2 way, Vec2 out) const;
    std::vector<Shape*> begin_turn();
    static void compare(Shape& one, Shape& other, std::vector<Beginning>& begun);
    static void tell(Node& node, Node& other);

    std::vector<Ref<Shape>> shapes_;
};
