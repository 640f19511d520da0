#include "engine/core/Lifetime.h"

#include <deque>
#include <mutex>
#include <vector>

namespace {

// Slots are never given back to the system: a Ref may look at its slot long after the object is gone.
struct Slots {
    std::mutex mutex;
    std::deque<Lifetime::Slot> all;
    std::vector<Lifetime::Slot*> free;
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
    std::lock_guard lock(slots.mutex);
    slot->generation.fetch_add(1, std::memory_order_relaxed);
    slots.free.push_back(slot);
}
