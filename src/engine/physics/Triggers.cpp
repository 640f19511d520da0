/*
 * Compares the contacts that exist now with the remembered ones, queues what differs, and calls
 * OnTriggerEnter and OnTriggerExit on the components of both objects. Both lists must be sorted by
 * pair, since they are walked side by side. Hooks may lead back into End; what it queues is told
 * by the loop that is already running. A contact's end is told only if its beginning was.
 */
#include "engine/physics/Triggers.h"

#include "engine/core/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <string>

void Triggers::Update(std::vector<Contact>& touching) {
    // Ends are queued ahead of beginnings. With 3 and 5 remembered and 5 and 8 touching, 3 ends, 8
    // begins and 5 causes nothing.
    AddMissing(_contacts, touching, false);
    AddMissing(touching, _contacts, true);
    // Carries isTold over to contacts that last; otherwise their end would later go untold.
    for (size_t i = 0, old = 0; i < touching.size() && old < _contacts.size(); ++old) {
        while (i < touching.size() && touching[i].pair < _contacts[old].pair) ++i;
        if (i < touching.size() && touching[i].pair == _contacts[old].pair) touching[i].isTold = _contacts[old].isTold;
    }
    // This has to come before telling, because BeginTelling looks the contacts up in _contacts.
    _contacts.swap(touching);
    TellAll();
}

void Triggers::AddMissing(const std::vector<Contact>& some, const std::vector<Contact>& others, bool isEnter) {
    auto other = others.begin();
    for (const Contact& contact : some) {
        while (other != others.end() && other->pair < contact.pair) ++other;
        const bool isMissing = other == others.end() || other->pair != contact.pair;
        if (isMissing && (isEnter || contact.isTold)) _changes.push_back({contact, isEnter});
    }
}

void Triggers::End(const Collider& collider) {
    const auto isOver = [&](const Contact& contact) {
        if (contact.first != &collider && contact.second != &collider) return false;
        if (contact.isTold) _changes.push_back({contact, false});
        return true;
    };
    std::erase_if(_contacts, isOver);
    TellAll();
}

void Triggers::Tell(Collider& collider, uint32_t age, Collider& other, bool isEnter) {
    const SceneObject& object = collider.GetObject();
    // One that came back meanwhile has never met the other in its new life.
    const auto isReborn = [&] { return collider._slot != Collider::NoSlot && collider._age != age; };
    // Hooks may add components.
    for (size_t i = 0; i < object.GetComponents().size() && !isReborn(); ++i) {
        Component& component = *object.GetComponents()[i];
        try {
            if (isEnter) component.OnTriggerEnter(other);
            else component.OnTriggerExit(other);
        } catch (...) {
            component.LogHookError(isEnter ? "OnTriggerEnter" : "OnTriggerExit");
        }
    }
}

// Hooks may disable colliders, which ends their contacts. That is told after the hooks that run now, so that
// whoever hears of an end has heard of the beginning.
void Triggers::TellAll() {
    // A call from within a hook leaves its changes to the outer loop, which reads the size anew at
    // every step.
    if (_isTelling) return;
    _isTelling = true;
    for (size_t i = 0; i < _changes.size(); ++i) {
        // A copy, since a hook can make _changes grow and move its elements.
        const auto [contact, isEnter] = _changes[i];
        if (isEnter && !BeginTelling(contact)) continue;
        // The upper 32 bits are the age of the first, the lower ones that of the second:
        // 0x0000000200000007 means 2 and 7.
        Tell(*contact.first, uint32_t(contact.pair >> 32), *contact.second, isEnter);
        Tell(*contact.second, uint32_t(contact.pair), *contact.first, isEnter);
    }
    _changes.clear();
    _isTelling = false;
}

// True when the object or one of its parents is destroyed.
static bool IsGoing(const SceneObject* object) {
    while (object && !object->IsDestroyed()) object = object->GetParent();
    return object != nullptr;
}

bool Triggers::BeginTelling(const Contact& contact) {
    const auto place = std::lower_bound(_contacts.begin(), _contacts.end(), contact.pair, [](const Contact& one, uint64_t pair) { return one.pair < pair; });
    if (place == _contacts.end() || place->pair != contact.pair) return false;
    // What is being destroyed meets nobody any more.
    if (IsGoing(&contact.first->GetObject()) || IsGoing(&contact.second->GetObject())) return false;
    // Marked before the hooks run, so that one which ends this contact right away still gets its
    // exit queued.
    return place->isTold = true;
}
