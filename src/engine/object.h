// Checked references. A destroyed or unset thing reads as none everywhere, statics included.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <type_traits>
#include <typeinfo>

class Node;
class Object;

// Outlives its object, so that a reference can always ask whether the object still stands.
struct Life {
    Object* object = nullptr;
    std::uint32_t number = 0;
};

class Object {
public:
    Object();
    Object(const Object&) : Object() {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();

private:
    template <class T>
    friend class Ref;
    Life* life_;
};

// Ends the handler, step or task that reached for a component that isn't there; the engine reports it and goes on.
struct MissingComponent : std::runtime_error {
    explicit MissingComponent(const char* type) : std::runtime_error(type) {}
};

// Takes the place of a node that isn't there: writes vanish, reads give the defaults.
Node& blank_node();
bool is_blank(const Node* node);

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : life_(object ? object->life_ : nullptr), number_(object ? life_->number : 0) {}
    template <class U>
    requires std::is_convertible_v<U*, T*> Ref(const Ref<U>& other) : Ref(other.get()) {}

    explicit operator bool() const { return life_ && life_->number == number_; }
    T* get() const { return *this ? static_cast<T*>(life_->object) : nullptr; }
    T& operator*() const {
        if (T* object = get()) return *object;
        if constexpr (std::is_same_v<T, Node>) {
            return blank_node();
        } else {
            throw MissingComponent(typeid(T).name());
        }
    }
    T* operator->() const { return &**this; }

    friend bool operator==(const Ref& a, const Ref& b) { return a ? b && a.life_ == b.life_ : !b; }
    friend bool operator==(const Ref& a, const T* b) { return a.get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    Life* life_ = nullptr;
    std::uint32_t number_ = 0;
};
