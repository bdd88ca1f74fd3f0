// What scene files know of a component type: its name, the members that they fill and the operations that taps call.
//
//   MEMBERS(Game_Control, Text_Gold_root, Star_unit)     // in any source file, as often as one likes
//   OPERATIONS(Game_Control, Fps_left, Fps_right)
//   COMPONENTS(Energy_Control)                           // once for each type; its SCENE_ lines are read here
//
// A class declares and describes what its scene fills at once, in its body:
//
//   SCENE_NODES(Text_Name, Button_Close, Panel_Info)
//   SCENE_MEMBERS(Colour, color_red, color_green)
//
// A class that spans many features takes its members from a struct per feature, each with such lines:
//
//   class Game_Control : public Component, public Features<HeroPanel, Formations> { ... }
//
// Operations take nothing, or one or more numbers, flags, texts or nodes; a Task is started on the component.
#pragma once

#include <array>
#include <charconv>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/component.h"
#include "engine/node.h"

struct Member {
    bool many = false, reference = false;
    std::function<bool(Component&, Node&)> refer;               // false: that node has no such component
    std::function<bool(Component&, const std::string&)> write;  // false: not such a value
    // After a copy: points references into the copied tree.
    std::function<void(Component&, const std::function<Object*(Object*)>&)> redirect;
};

struct Operation {
    int arguments = 0;
    // The last argument, when it isn't given, is the node that was tapped.
    std::function<bool(Component&, const std::vector<std::string>&, Node*)> call;  // false: unfit arguments
};

struct Type {
    std::string name;
    std::function<std::unique_ptr<Component>()> create;
    std::function<std::unique_ptr<Component>(const Component&)> copy;
    std::map<std::string, Member> members;
    std::map<std::string, Operation> operations;
    mutable bool steps = true, steps_late = true;  // until the first call finds nothing to do

    static std::map<std::string, Type*>& all();
};

namespace types {

template <class T>
std::string short_name() {
    std::string text = __PRETTY_FUNCTION__;
    auto from = text.find("T = ") + 4;
    text = text.substr(from, text.find_first_of(";]", from) - from);
    return text.substr(text.rfind(':') + 1);
}

bool read(const std::string& text, int& value);
bool read(const std::string& text, float& value);
bool read(const std::string& text, double& value);
bool read(const std::string& text, bool& value);
bool read(const std::string& text, std::string& value);
bool read(const std::string& text, Vec2& value);
bool read(const std::string& text, Vec3& value);
bool read(const std::string& text, Colour& value);
bool read(const std::string& text, Picture& value);
std::vector<std::string> words(const std::string& text);

template <class T>
constexpr bool is_node_or_component = std::is_same_v<T, Node> || std::is_base_of_v<Component, T>;

template <class T>
T* part_of(Node& node) {
    if constexpr (std::is_same_v<T, Node>) {
        return &node;
    } else {
        return node.get<T>();
    }
}

// One value, one reference, or a list of either.
template <class T>
struct Slot {
    static constexpr bool many = false, reference = false;
    static bool write(T& slot, const std::string& text) { return read(text, slot); }
};
template <class T>
struct Slot<Ref<T>> {
    static constexpr bool many = false, reference = true;
    static bool refer(Ref<T>& slot, Node& node) { return bool(slot = part_of<T>(node)); }
    static void redirect(Ref<T>& slot, const std::function<Object*(Object*)>& to) {
        if (T* old = slot.get()) slot = static_cast<T*>(to(old));
    }
};
template <class T>
struct Slot<std::vector<T>> {
    static constexpr bool many = true, reference = Slot<T>::reference;
    static bool write(std::vector<T>& slot, const std::string& text) {
        slot.clear();
        for (auto& word : words(text)) {
            T value{};
            if (!Slot<T>::write(value, word)) return false;
            slot.push_back(value);
        }
        return true;
    }
    static bool refer(std::vector<T>& slot, Node& node) { return Slot<T>::refer(slot.emplace_back(), node); }
    static void redirect(std::vector<T>& slot, const std::function<Object*(Object*)>& to) {
        for (auto& one : slot) Slot<T>::redirect(one, to);
    }
};
template <class T, std::size_t size>
struct Slot<std::array<T, size>> {
    static constexpr bool many = true, reference = Slot<T>::reference;
    static bool write(std::array<T, size>& slot, const std::string& text) {
        auto given = words(text);
        if (given.size() > size) return false;
        for (std::size_t i = 0; i < given.size(); ++i)
            if (!Slot<T>::write(slot[i], given[i])) return false;
        return true;
    }
    static bool refer(std::array<T, size>& slot, Node& node) {
        for (auto& one : slot)
            if (!one) return Slot<T>::refer(one, node);
        return false;
    }
    static void redirect(std::array<T, size>& slot, const std::function<Object*(Object*)>& to) {
        for (auto& one : slot) Slot<T>::redirect(one, to);
    }
};

template <class Owner, class Holder, class T>
Member member(T Holder::*place) {
    using S = Slot<T>;
    Member member{S::many, S::reference, {}, {}, {}};
    if constexpr (S::reference) {
        member.refer = [place](Component& c, Node& node) { return S::refer(static_cast<Owner&>(c).*place, node); };
        member.redirect = [place](Component& c, const std::function<Object*(Object*)>& to) {
            S::redirect(static_cast<Owner&>(c).*place, to);
        };
    } else {
        member.write = [place](Component& c, const std::string& text) {
            return S::write(static_cast<Owner&>(c).*place, text);
        };
    }
    return member;
}
// Statics that a scene sets.
template <class Owner, class T>
Member member(T* place) {
    Member member{Slot<T>::many, Slot<T>::reference, {}, {}, {}};
    if constexpr (Slot<T>::reference) {
        member.refer = [place](Component&, Node& node) { return Slot<T>::refer(*place, node); };
    } else {
        member.write = [place](Component&, const std::string& text) { return Slot<T>::write(*place, text); };
    }
    return member;
}

template <class T>
bool argument(T& value, const std::vector<std::string>& given, std::size_t place, Node* tapped) {
    if constexpr (Slot<T>::reference) {
        return place >= given.size() && tapped && Slot<T>::refer(value, *tapped);
    } else if (place < given.size()) {
        return read(given[place], value);
    } else {
        // A changed slider or text field hands over what it holds.
        if constexpr (std::is_same_v<T, float>)
            if (tapped && tapped->slider) return value = tapped->slider->value(), true;
        if constexpr (std::is_same_v<T, std::string>)
            if (tapped && tapped->field) return value = tapped->text, true;
        return false;
    }
}

template <class Owner, class Holder, class Result, class... Arguments>
Operation operation(Result (Holder::*function)(Arguments...)) {
    return {sizeof...(Arguments), [function](Component& c, const std::vector<std::string>& given, Node* tapped) {
                std::tuple<std::decay_t<Arguments>...> values;
                bool fit = [&]<std::size_t... place>(std::index_sequence<place...>) {
                    return (argument(std::get<place>(values), given, place, tapped) && ...);
                }
                (std::index_sequence_for<Arguments...>{});
                if (!fit || given.size() > sizeof...(Arguments)) return false;
                auto& owner = static_cast<Owner&>(c);
                auto call = [&](auto&... value) -> decltype(auto) { return (owner.*function)(value...); };
                if constexpr (std::is_same_v<Result, Task<>>) {
                    c.start(std::apply(call, values));
                } else {
                    std::apply(call, values);
                }
                return true;
            }};
}
template <class Owner, class Result, class... Arguments>
Operation operation(Result (*function)(Arguments...)) {
    return {sizeof...(Arguments), [function](Component& c, const std::vector<std::string>& given, Node* tapped) {
                std::tuple<std::decay_t<Arguments>...> values;
                bool fit = [&]<std::size_t... place>(std::index_sequence<place...>) {
                    return (argument(std::get<place>(values), given, place, tapped) && ...);
                }
                (std::index_sequence_for<Arguments...>{});
                if (!fit || given.size() > sizeof...(Arguments)) return false;
                if constexpr (std::is_same_v<Result, Task<>>) {
                    c.start(std::apply(function, values));
                } else {
                    std::apply(function, values);
                }
                return true;
            }};
}

template <int number>
struct Line {};

// All SCENE_ lines in the class, each told from the others by its place in the header.
template <class Holder, class Owner>
void describe(Type& type) {
    auto line = [&]<int number>(Line<number> at) {
        if constexpr (requires { Holder::template describe_line<Owner>(type, at); })
            Holder::template describe_line<Owner>(type, at);
    };
    [&]<int... number>(std::integer_sequence<int, number...>) { (line(Line<number>{}), ...); }
    (std::make_integer_sequence<int, 300>{});
    if constexpr (requires { Holder::template describe_features<Owner>(type); })
        Holder::template describe_features<Owner>(type);
}

}  // namespace types

template <class... Feature>
struct Features : Feature... {
    template <class Owner>
    static void describe_features(Type& type) {
        (types::describe<Feature, Owner>(type), ...);
    }
};

template <class T>
Type& type_of() {
    static Type type = [] {
        Type t;
        t.name = types::short_name<T>();
        t.create = [] { return std::make_unique<T>(); };
        if constexpr (std::is_copy_constructible_v<T>)
            t.copy = [](const Component& c) { return std::make_unique<T>(static_cast<const T&>(c)); };
        return t;
    }();
    static bool listed = (Type::all()[type.name] = &type, true);
    (void)listed;
    return type;
}

#define ENGINE_PARENS ()
#define ENGINE_EXPAND(...) ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(ENGINE_EXPAND4(__VA_ARGS__))))
#define ENGINE_EXPAND4(...) ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(ENGINE_EXPAND3(__VA_ARGS__))))
#define ENGINE_EXPAND3(...) ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(ENGINE_EXPAND2(__VA_ARGS__))))
#define ENGINE_EXPAND2(...) ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(ENGINE_EXPAND1(__VA_ARGS__))))
#define ENGINE_EXPAND1(...) __VA_ARGS__
#define ENGINE_EACH(macro, type, ...) __VA_OPT__(ENGINE_EXPAND(ENGINE_EACH_NEXT(macro, type, __VA_ARGS__)))
#define ENGINE_EACH_NEXT(macro, type, first, ...) \
    macro(type, first) __VA_OPT__(ENGINE_EACH_AGAIN ENGINE_PARENS(macro, type, __VA_ARGS__))
#define ENGINE_EACH_AGAIN() ENGINE_EACH_NEXT

#define ENGINE_MEMBER(type, name) type_of<type>().members[#name] = types::member<type>(&type::name);
#define ENGINE_OPERATION(type, name) type_of<type>().operations[#name] = types::operation<type>(&type::name);
#define ENGINE_NODE(type, name) described.members[#name] = types::member<type>(&type::name);
#define ENGINE_NAME2(a, b) a##b
#define ENGINE_NAME(a, b) ENGINE_NAME2(a, b)
#define ENGINE_AT_START(...) \
    [[maybe_unused]] static const bool ENGINE_NAME(described_, __COUNTER__) = [] { __VA_ARGS__ return true; }();

#define ENGINE_COMPONENT(_, type) types::describe<type, type>(type_of<type>());

#define COMPONENTS(...) ENGINE_AT_START(ENGINE_EACH(ENGINE_COMPONENT, _, __VA_ARGS__))
#define MEMBERS(type, ...) ENGINE_AT_START(type_of<type>(); ENGINE_EACH(ENGINE_MEMBER, type, __VA_ARGS__))
#define OPERATIONS(type, ...) ENGINE_AT_START(type_of<type>(); ENGINE_EACH(ENGINE_OPERATION, type, __VA_ARGS__))

#define SCENE_NODES(...) SCENE_MEMBERS(Ref<Node>, __VA_ARGS__)
#define SCENE_MEMBERS(type, ...)                                          \
    type __VA_ARGS__;                                                     \
    template <class Owner>                                                \
    static void describe_line(::Type& described, types::Line<__LINE__>) { \
        static_assert(__LINE__ < 300, "describe() looks no further");     \
        ENGINE_EACH(ENGINE_NODE, Owner, __VA_ARGS__)                      \
    }
