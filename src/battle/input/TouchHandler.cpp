/*
 * Marks an interaction in each frame in which a finger touches, and goes back on Escape where the
 * settings allow it.
 */
#include "battle/input/TouchHandler.h"

#include "battle/input/InputManager.h"
#include "battle/input/InputSettings.h"
#include "engine/input/Input.h"
#include "framework/ui/GameUi.h"

#include <algorithm>

void TouchHandler::HandleInput() {
    const Input& input = Input::Get();
    // A tap that began and ended within one frame has only wentDown set.
    const auto isTouching = [](const Input::Pointer& pointer) { return pointer.id > 0 && (pointer.isDown || pointer.wentDown); };
    if (std::any_of(input.GetPointers().begin(), input.GetPointers().end(), isTouching)) InputManager::MarkInteraction();
    if (_settings.IsEscapeEnabled() && input.WasPressed(EKey::Escape)) GameUi::Get().GoBack();
}
