#pragma once

#include <atomic>
#include <cstdint>
#include <memory>

/// Base of everything that others may hold a Ref to, and that tasks may belong to: it lets them notice
/// that the object is gone.
class Lifetime {
public:
    /// Where one life is written down. Slots are used again, so a life is a slot and a generation.
    struct Slot {
        std::atomic<uint32_t> generation{1};
        std::atomic<bool> hasListeners = false;
    };

    /// Hears at once that an object is gone.
    class Listener {
    public:
        virtual ~Listener() = default;
        virtual void OnLifeEnded() = 0;
        /// False once it has nothing more to hear.
        virtual bool IsListening() const = 0;
    };

    /// Remembers one object's life without keeping it alive.
    class Watch {
    public:
        Watch() = default;
        explicit Watch(const Lifetime& object) : _slot(object.GetSlot()), _generation(_slot->generation.load(std::memory_order_relaxed)) {}

        bool IsSet() const { return _slot != nullptr; }
        bool IsAlive() const { return _slot && _slot->generation.load(std::memory_order_relaxed) == _generation; }
        bool operator==(const Watch&) const = default;
        /// Of an object that lives.
        void Add(std::weak_ptr<Listener> listener) const;

    private:
        Slot* _slot = nullptr;
        uint32_t _generation = 0;
    };

    Lifetime() = default;
    Lifetime(const Lifetime&) {}
    Lifetime& operator=(const Lifetime&) { return *this; }
    virtual ~Lifetime() { EndLife(); }

protected:
    /// From here on every Ref to this object reads as null.
    void EndLife() {
        if (_slot) Release(_slot);
        _slot = nullptr;
    }

private:
    Slot* GetSlot() const { return _slot ? _slot : _slot = Acquire(); }
    static Slot* Acquire();
    static void Release(Slot* slot);

    mutable Slot* _slot = nullptr;
};
