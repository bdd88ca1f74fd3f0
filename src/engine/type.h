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
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/component.h"
#include "engine/node.h"

using Redirect = std::function<Object*(Object*)>;

// How members of one C++ type are filled.
struct MemberKind {
    bool many;
    bool (*refer)(void* place, Node&);               // none for plain values; false: that node has no such component
    bool (*write)(void* place, const std::string&);  // none for references; false: not such a value
    void (*redirect)(void* place, const Redirect&);  // after a copy: points references into the copied tree
};

struct Member {
    const MemberKind* kind;
    std::ptrdiff_t offset;  // within its component
    void* fixed = nullptr;  // of a static one
    void* place(Component& of) const { return fixed ? fixed : reinterpret_cast<char*>(&of) + offset; }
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
bool read(const std::string& text, bool& value);
bool read(const std::string& text, std::string& value);
bool read(const std::string& text, Vec2& value);
bool read(const std::string& text, Vec3& value);
bool read(const std::string& text, Colour& value);
bool read(const std::string& text, Picture& value);
std::vector<std::string> words(const std::string& text);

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
    static void redirect(Ref<T>& slot, const Redirect& to) {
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
    static void redirect(std::vector<T>& slot, const Redirect& to) {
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
    static void redirect(std::array<T, size>& slot, const Redirect& to) {
        for (auto& one : slot) Slot<T>::redirect(one, to);
    }
};

template <class T>
const MemberKind* kind_of() {
    using S = Slot<T>;
    if constexpr (S::reference) {
        static const MemberKind kind{
            S::many, [](void* place, Node& node) { return S::refer(*static_cast<T*>(place), node); }, nullptr,
            [](void* place, const Redirect& to) { S::redirect(*static_cast<T*>(place), to); }};
        return &kind;
    } else {
        static const MemberKind kind{
            S::many, nullptr,
            [](void* place, const std::string& text) { return S::write(*static_cast<T*>(place), text); }, nullptr};
        return &kind;
    }
}

template <class Owner, class Holder, class T>
Member member(T Holder::*place) {
    static Owner& sample = *new Owner;
    auto start = reinterpret_cast<char*>(static_cast<Component*>(&sample));
    return {kind_of<T>(), reinterpret_cast<char*>(&(sample.*place)) - start};
}
// Statics that a scene sets.
template <class Owner, class T>
Member member(T* place) {
    return {kind_of<T>(), 0, place};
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

template <class Result, class... Arguments, class Function>
Operation operation_from(Function function) {
    auto call = [function](Component& c, const std::vector<std::string>& given, Node* tapped) {
        std::tuple<std::decay_t<Arguments>...> values;
        bool fit = std::apply(
            [&](auto&... value) {
                std::size_t place = 0;
                return (argument(value, given, place++, tapped) && ...);
            },
            values);
        if (!fit || given.size() > sizeof...(Arguments)) return false;
        auto with_component = [&](auto&... value) -> Result { return function(c, value...); };
        if constexpr (std::is_same_v<Result, Task<>>) {
            c.start(std::apply(with_component, values));
        } else {
            std::apply(with_component, values);
        }
        return true;
    };
    return {sizeof...(Arguments), call};
}
template <class Owner, class Holder, class Result, class... Arguments>
Operation operation(Result (Holder::*function)(Arguments...)) {
    return operation_from<Result, Arguments...>(
        [function](Component& c, auto&... value) -> Result { return (static_cast<Owner&>(c).*function)(value...); });
}
template <class Owner, class Result, class... Arguments>
Operation operation(Result (*function)(Arguments...)) {
    return operation_from<Result, Arguments...>(
        [function](Component&, auto&... value) -> Result { return function(value...); });
}

template <class Owner, class Place>
[[gnu::noinline]] void add_member(Type& type, const char* name, Place place) {
    type.members[name] = member<Owner>(place);
}
template <class Owner, class Function>
[[gnu::noinline]] void add_operation(Type& type, const char* name, Function function) {
    type.operations[name] = operation<Owner>(function);
}

template <int number>
struct Line {};
constexpr int most_lines = 250;  // clang unfolds 256 at most

// All SCENE_ lines in the class, each told from the others by its place in the header.
template <class Holder, class Owner>
void describe(Type& type) {
    auto line = [&]<int number>(Line<number> at) {
        if constexpr (requires { Holder::template describe_line<Owner>(type, at); })
            Holder::template describe_line<Owner>(type, at);
    };
    [&]<int... number>(std::integer_sequence<int, number...>) { (line(Line<number>{}), ...); }
    (std::make_integer_sequence<int, most_lines>{});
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

#define ENGINE_MEMBER(type, name) types::add_member<type>(type_of<type>(), #name, &type::name);
#define ENGINE_OPERATION(type, name) types::add_operation<type>(type_of<type>(), #name, &type::name);
#define ENGINE_NODE(type, name) types::add_member<type>(described, #name, &type::name);
#define ENGINE_NAME2(a, b) a##b
#define ENGINE_NAME(a, b) ENGINE_NAME2(a, b)
#define ENGINE_AT_START(...) \
    [[maybe_unused]] static const bool ENGINE_NAME(described_, __COUNTER__) = [] { __VA_ARGS__ return true; }();

#define ENGINE_COMPONENT(_, type) types::describe<type, type>(type_of<type>());

#define COMPONENTS(...) ENGINE_AT_START(ENGINE_EACH(ENGINE_COMPONENT, _, __VA_ARGS__))
#define MEMBERS(type, ...) ENGINE_AT_START(type_of<type>(); ENGINE_EACH(ENGINE_MEMBER, type, __VA_ARGS__))
#define OPERATIONS(type, ...) ENGINE_AT_START(type_of<type>(); ENGINE_EACH(ENGINE_OPERATION, type, __VA_ARGS__))

#define SCENE_NODES(...) SCENE_MEMBERS(Ref<Node>, __VA_ARGS__)
#define SCENE_MEMBERS(type, ...)                                                      \
    type __VA_ARGS__;                                                                 \
    template <class Owner>                                                            \
    static void describe_line(::Type& described, types::Line<__LINE__>) {             \
        static_assert(__LINE__ < ::types::most_lines, "describe() looks no further"); \
        ENGINE_EACH(ENGINE_NODE, Owner, __VA_ARGS__)                                  \
    }
