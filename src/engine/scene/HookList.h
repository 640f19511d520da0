#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

class Component;
struct ClassInfo;

/// The components of one class that have a per-frame hook and are running, oldest first.
class HookList {
public:
    enum EHook { FixedUpdate, Update, Animate, LateUpdate };
    static constexpr int HookCount = 4;

    HookList(const ClassInfo& info, EHook hook) : _class(&info), _hook(hook) {}

    const ClassInfo& GetClass() const { return *_class; }
    void Add(Component& component);
    void Remove(Component& component);
    /// Closes the gaps. What is added from here on has its first turn next time.
    void Prepare();
    void Run();

private:
    /// Its age stands beside it: keeping them in order touches none of them.
    struct Entry {
        Component* component;
        uint64_t serial;
    };

    template <void (Component::*Hook)()>
    void RunTurns(size_t& turn);

    const ClassInfo* _class;
    EHook _hook;
    /// Up to _turns in the order of their age, then those that have come since.
    std::vector<Entry> _entries;
    /// Kept for its memory.
    std::vector<Entry> _merged;
    size_t _turns = 0;
    uint64_t _youngest = 0;
    bool _hasGaps = false;
    bool _isUnsorted = false;
};
