/*
 * Switches the power save on and off. Activation brings up the overlay, tells the listeners, waits
 * half a second and only then lowers the drawing rate; Deactivate undoes all this in one go.
 * _isActivating covers the time until the rate is lowered, _isActivated the time after it. Input
 * only resets a clock, which HandleAutoActivation compares with the permitted idle time.
 */
#include "app/power/PowerSaveHandler.h"

#include "app/ApplicationSettings.h"
#include "app/IPowerSaveListener.h"
#include "engine/core/Async.h"
#include "engine/Engine.h"
#include "engine/input/Input.h"
#include "framework/entities/EntityManager.h"
#include "framework/entities/WorldEntity.h"

#include <stdexcept>

PowerSaveHandler::PowerSaveHandler(const ApplicationSettings& settings, SceneObject& parent)
    : _settings(settings), _worldPowerSaveParent(&parent), _lastInteractionTime(Time::RealNow()) {
    _onInput = Input::Get().GetEvent().Add([this](const InputEvent& event) {
        using enum EInput;
        // Releases count as well, so the idle time after a long press begins at its end.
        if (event.kind == PointerDown || event.kind == PointerUp || event.kind == KeyDown || event.kind == Text) _lastInteractionTime = Time::RealNow();
    });
    IPowerSave::Use(this);
}

PowerSaveHandler::~PowerSaveHandler() {
    // If another handler has registered itself since, its entry must stay.
    if (IPowerSave::Get() == this) IPowerSave::Use(nullptr);
}

Task<> PowerSaveHandler::ActivateAsync() {
    // A second call while the first is still under way returns at once and doesn't wait for it.
    if (_isActivating || _isActivated) co_return;
    _isActivating = true;
    try {
        co_await ShowOverlayAsync();
    } catch (...) {
        // Without this reset IsOn would stay true, and each later attempt would return at the
        // check above.
        _isActivating = false;
        throw;
    }
    for (IPowerSaveListener* listener : IPowerSaveListener::GetAll()) listener->OnPowerSaveEnabled();
    // The dark screen is still coming down.
    co_await Delay(0.5);
    Engine::Get().GetPacing().SetDrawInterval(_settings.GetPowerSaveRenderFrameInterval());
    _isActivated = true;
    _isActivating = false;
}

Task<> PowerSaveHandler::ShowOverlayAsync() {
    if (_worldPowerSave) co_return;
    _worldPowerSave = co_await EntityManager::NewEntityAsync(_settings.GetPowerSavePopupSpawn(), _worldPowerSaveParent);
    if (!_worldPowerSave) throw std::runtime_error("PowerSaveHandler :: there is no dark screen");
    _worldPowerSave->Initialize(EntityManager::GetNewInstanceId(), nullptr);
}

void PowerSaveHandler::Deactivate() {
    // During activation the call has no effect: otherwise the rest of ActivateAsync would run on
    // and switch everything on again after the listeners had been told it was off.
    if (_isActivating || !_isActivated) return;
    if (_worldPowerSave) _worldPowerSave->Destroy();
    _worldPowerSave = nullptr;
    for (IPowerSaveListener* listener : IPowerSaveListener::GetAll()) listener->OnPowerSaveDisabled();
    Engine::Get().GetPacing().SetDrawInterval(_settings.GetDefaultRenderFrameInterval());
    _isActivated = false;
}

void PowerSaveHandler::HandleAutoActivation() {
    // An activation under way needs no check here, since ActivateAsync makes it.
    if (!_isActivated && _autoModeEnabled && IsTimeToAutoActivation()) Activate();
}

// The limit itself isn't enough: with 600 seconds, an idle time of exactly 600 is not yet due.
bool PowerSaveHandler::IsTimeToAutoActivation() const { return Time::RealNow() - _lastInteractionTime > _settings.GetPowerSaveAutoActivationTime(); }
