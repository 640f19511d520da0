#include "engine/scene/HookList.h"

#include "engine/core/Log.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <cstdint>
#include <string>

void HookList::Add(Component& component) {
    _isUnsorted |= component._serial < _youngest;
    _youngest = std::max(_youngest, component._serial);
    _entries.push_back({&component, component._serial});
}

void HookList::Remove(Component& component) {
    const auto newer = _entries.begin() + static_cast<std::ptrdiff_t>(_turns);
    auto place = std::ranges::lower_bound(_entries.begin(), newer, component._serial, {}, &Entry::serial);
    // It may have gone and come back since.
    if (place == newer || place->component != &component) place = std::ranges::find(newer, _entries.end(), &component, &Entry::component);
    place->component = nullptr;
    _hasGaps = true;
}

void HookList::Prepare() {
    if (_hasGaps || _isUnsorted) {
        std::erase_if(_entries, [](const Entry& entry) { return !entry.component; });
        if (_isUnsorted) {
            // In a battle a few come back out of their pools in every frame, at the end of a long row.
            const auto isOlder = [](const Entry& a, const Entry& b) { return a.serial < b.serial; };
            const auto returned = std::is_sorted_until(_entries.begin(), _entries.end(), isOlder);
            std::sort(returned, _entries.end(), isOlder);
            _merged.resize(_entries.size());
            std::merge(_entries.begin(), returned, returned, _entries.end(), _merged.begin(), isOlder);
            _entries.swap(_merged);
        }
        _hasGaps = _isUnsorted = false;
        _youngest = _entries.empty() ? 0 : _entries.back().serial;
    }
    _turns = _entries.size();
}

/// In a crowd each component lies somewhere else: the processor fetches those whose turn is near while others have theirs.
static void FetchAhead(const Component* component) {
    constexpr uintptr_t CacheLine = 64;
    const auto begin = reinterpret_cast<uintptr_t>(component);
    for (uintptr_t line = 0; line < 3; ++line) __builtin_prefetch(reinterpret_cast<const void*>(begin + line * CacheLine));
}

// The compiler knows which hook it is, so that a turn costs no more than its call.
template <void (Component::*Hook)()>
void HookList::RunTurns(size_t& turn) {
    constexpr size_t TurnsAhead = 4;
    while (turn < _turns) {
        if (turn + TurnsAhead < _turns) FetchAhead(_entries[turn + TurnsAhead].component);
        if (Component* component = _entries[turn++].component) (component->*Hook)();
    }
}

void HookList::Run() {
    size_t turn = 0;
    // The loop stands inside the try block, so that a frame pays for errors only when there are any.
    while (turn < _turns) {
        try {
            switch (_hook) {
                case FixedUpdate: RunTurns<&Component::OnFixedUpdate>(turn); break;
                case Update: RunTurns<&Component::OnUpdate>(turn); break;
                case Animate: RunTurns<&Component::OnAnimate>(turn); break;
                case LateUpdate: RunTurns<&Component::OnLateUpdate>(turn); break;
            }
        } catch (...) {
            static constexpr const char* names[] = {"OnFixedUpdate", "OnUpdate", "OnAnimate", "OnLateUpdate"};
            // It may have switched itself off before.
            if (const Component* component = _entries[turn - 1].component) component->LogHookError(names[_hook]);
            else Log::CaughtError(std::string(_class->name) + "::" + names[_hook]);
        }
    }
}
