#pragma once

#include "engine/core/Math.h"
#include "engine/input/InputEvent.h"

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

class Input;
union SDL_Event;

/// Brings what the system reports about the open window to the input queue. Without a window of the system there
/// is nothing to bring.
class SystemInput {
public:
    void Pump(Input& input);

    void StartTextInput(const Rect& place);
    void StopTextInput();

    static bool HasClipboard();
    static std::string GetClipboard();
    static void SetClipboard(const std::string& text);

private:
    void Prepare();
    void Take(const SDL_Event& event, Input& input);
    void TakeFinger(const SDL_Event& event, Input& input);
    void TakeKey(const SDL_Event& event, Input& input);

    bool _isPrepared = false;
    bool _isComposing = false;
    std::vector<InputEvent> _heldBack;
    /// The system's numbers of the fingers that touch the screen.
    std::vector<std::optional<int64_t>> _fingers;
};
