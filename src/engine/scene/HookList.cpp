#include "engine/scene/HookList.h"

#include "engine/core/Log.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <string>

void HookList::Add(Component& component) {
    _isUnsorted |= component._serial < _youngest;
    _youngest = std::max(_youngest, component._serial);
    component._hookPlaces[_hook] = static_cast<uint32_t>(_components.size());
    _components.push_back(&component);
}

void HookList::Remove(Component& component) {
    _components[component._hookPlaces[_hook]] = nullptr;
    _hasGaps = true;
}

void HookList::Prepare() {
    if (_hasGaps || _isUnsorted) {
        std::erase(_components, nullptr);
        if (_isUnsorted) {
            // In a battle a few come back out of their pools in every frame, at the end of a long row.
            const auto isOlder = [](const Component* a, const Component* b) { return a->_serial < b->_serial; };
            const auto returned = std::is_sorted_until(_components.begin(), _components.end(), isOlder);
            std::sort(returned, _components.end(), isOlder);
            _merged.resize(_components.size());
            std::merge(_components.begin(), returned, returned, _components.end(), _merged.begin(), isOlder);
            _components.swap(_merged);
        }
        for (size_t i = 0; i < _components.size(); ++i) _components[i]->_hookPlaces[_hook] = static_cast<uint32_t>(i);
        _hasGaps = _isUnsorted = false;
        _youngest = _components.empty() ? 0 : _components.back()->_serial;
    }
    _turns = _components.size();
}

// The compiler knows which hook it is, so that a turn costs no more than its call.
template <void (Component::*Hook)()>
void HookList::RunTurns(size_t& turn) {
    while (turn < _turns) {
        if (Component* component = _components[turn++]) (component->*Hook)();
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
            if (const Component* component = _components[turn - 1]) component->LogHookError(names[_hook]);
            else Log::CaughtError(std::string(_class->name) + "::" + names[_hook]);
        }
    }
}
