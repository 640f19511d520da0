#include "engine/core/Lifetime.h"

#include <deque>
#include <mutex>
#include <unordered_map>
#include <utility>
#include <vector>

namespace {

// Slots are never given back to the system: a Ref may look at its slot long after the object is gone.
struct Slots {
    std::mutex mutex;
    std::deque<Lifetime::Slot> all;
    std::vector<Lifetime::Slot*> free;

    struct Listeners {
        std::vector<std::weak_ptr<Lifetime::Listener>> all;
        /// At this size those that no longer listen are left out.
        size_t limit = 8;
    };
    std::unordered_map<const Lifetime::Slot*, Listeners> listeners;
};

Slots& GetSlots() {
    static Slots* slots = new Slots;
    return *slots;
}

}

Lifetime::Slot* Lifetime::Acquire() {
    Slots& slots = GetSlots();
    std::lock_guard lock(slots.mutex);
    if (slots.free.empty()) return &slots.all.emplace_back();
    Slot* slot = slots.free.back();
    slots.free.pop_back();
    return slot;
}

void Lifetime::Release(Slot* slot) {
    Slots& slots = GetSlots();
    std::vector<std::weak_ptr<Listener>> listeners;
    {
        std::lock_guard lock(slots.mutex);
        slot->generation.fetch_add(1, std::memory_order_relaxed);
        if (slot->hasListeners.exchange(false, std::memory_order_relaxed)) {
            listeners = std::move(slots.listeners.extract(slot).mapped().all);
        }
        slots.free.push_back(slot);
    }
    for (const auto& listener : listeners) {
        if (const auto alive = listener.lock()) alive->OnLifeEnded();
    }
}

void Lifetime::Watch::Add(std::weak_ptr<Listener> listener) const {
    Slots& slots = GetSlots();
    // Let go of outside the lock: the last one to hold a listener may end it.
    std::vector<std::shared_ptr<Listener>> held;
    std::lock_guard lock(slots.mutex);
    if (!IsAlive()) return;
    _slot->hasListeners.store(true, std::memory_order_relaxed);
    Slots::Listeners& listeners = slots.listeners[_slot];
    if (listeners.all.size() >= listeners.limit) {
        std::erase_if(listeners.all, [&](const auto& one) {
            const auto& alive = held.emplace_back(one.lock());
            return !alive || !alive->IsListening();
        });
        listeners.limit = listeners.all.size() * 2 + 8;
    }
    listeners.all.push_back(std::move(listener));
}
