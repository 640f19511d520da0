#pragma once

#include "engine/core/Lifetime.h"

#include <concepts>
#include <stdexcept>
#include <type_traits>

/// Thrown when a Ref that holds nothing is used: one missed test costs one hook, not the game.
class NullRefError : public std::logic_error {
public:
    explicit NullRefError(const char* type) : std::logic_error(type) {}
};

/// Holds an object, a component or an interface that may die at any time, and reads as null once it is gone.
template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}

    template <class U>
        requires std::convertible_to<U*, T*>
    Ref(U* object) : _object(object) {
        if (!object) return;
        if constexpr (std::derived_from<U, Lifetime>) {
            _life = Lifetime::Watch(*object);
        } else {
            // An interface: the object behind it has the lifetime.
            const auto* lifetime = dynamic_cast<const Lifetime*>(object);
            if (!lifetime) throw std::logic_error("Ref :: what it is to hold has no lifetime");
            _life = Lifetime::Watch(*lifetime);
        }
    }

    template <class U>
        requires(std::convertible_to<U*, T*> && !std::same_as<U, T>)
    Ref(const Ref<U>& other) : _object(other.Get()), _life(other.GetLife()) {}

    T* Get() const { return _life.IsAlive() ? _object : nullptr; }
    explicit operator bool() const { return _life.IsAlive(); }

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* object = Get()) return *object;
        throw NullRefError(__PRETTY_FUNCTION__);
    }

    const Lifetime::Watch& GetLife() const { return _life; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.Get() == b.Get(); }
    friend bool operator==(const Ref& a, const T* b) { return a.Get() == b; }
    friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

private:
    T* _object = nullptr;
    Lifetime::Watch _life;
};
