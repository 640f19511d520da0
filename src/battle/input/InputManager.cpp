/*
 * Chooses the input handler for the platform and switches it on and off together with itself. The
 * time of the last interaction is shared state behind static functions, which need no instance.
 * OnCreate has to run before Activate, Deactivate or an update, because they use the handler it
 * makes.
 */
#include "battle/input/InputManager.h"

#include "battle/input/InputSettings.h"
#include "battle/input/MouseHandler.h"
#include "battle/input/TouchHandler.h"
#include "engine/core/Time.h"
#include "engine/platform/Device.h"
#include "engine/ui/Interface.h"

static SharedState<double> lastInteractionTime;

double InputManager::GetTimeFromLastInteraction() { return Time::RealNow() - *lastInteractionTime; }
void InputManager::MarkInteraction() { *lastInteractionTime = Time::RealNow(); }
bool InputManager::IsCursorOnUI(int pointer) { return Interface::Get().IsUnderPointer(pointer); }

void InputManager::Fields(FieldVisitor& fields) {
    Singleton::Fields(fields);
    fields("settings", _settings);
}

void InputManager::OnCreate() {
    Singleton::OnCreate();
    // Stands in when no settings are assigned. It is static because the handler keeps only a
    // reference to it.
    static const InputSettings usual;
    const InputSettings& settings = _settings ? *_settings : usual;
    if (Device::GetIdentity().platform != Device::EPlatform::Desktop) _inputHandler = std::make_unique<TouchHandler>(settings);
    else _inputHandler = std::make_unique<MouseHandler>(settings);
    if (settings.IsInitialDisable()) Deactivate();
}

void InputManager::Activate() {
    Singleton::Activate();
    _inputHandler->Enable();
}

void InputManager::Deactivate() {
    Singleton::Deactivate();
    _inputHandler->Disable();
}
