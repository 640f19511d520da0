#pragma once

#include <cstdint>
#include <vector>

class Collider;

/// Remembers who touches whom, and tells the components of both objects when that begins and ends.
class Triggers {
public:
    struct Contact {
        /// The ages of both, that of the older one first: unique for the time in which both are enabled.
        uint64_t pair;
        Collider* first;
        Collider* second;
        bool isTold = false;
    };

    /// All that touch now, each pair once, in the order of their numbers. The list is used up.
    void Update(std::vector<Contact>& touching);
    /// This one was disabled.
    void End(const Collider& collider);

private:
    struct Change {
        Contact contact;
        bool isEnter;
    };

    void AddMissing(const std::vector<Contact>& some, const std::vector<Contact>& others, bool isEnter);
    void TellAll();
    /// The age tells which life of the collider is meant.
    static void Tell(Collider& collider, uint32_t age, Collider& other, bool isEnter);
    /// False when it has ended before anybody heard of it.
    bool BeginTelling(const Contact& contact);

    std::vector<Contact> _contacts;
    std::vector<Change> _changes;
    bool _isTelling = false;
};
