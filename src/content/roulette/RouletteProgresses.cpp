/*
 * Keeps the wheel's red dot in step with CanSpin. The Notification is made when first asked for;
 * until then UpdateNotification, which runs after a spin and on a new day, changes nothing.
 */
#include "content/roulette/RouletteProgresses.h"

#include "app/ApplicationManager.h"
#include "content/ContentManager.h"
#include "content/roulette/RouletteContent.h"

Notification& RouletteProgresses::GetNotification() {
    if (!_notification) {
        _notification = std::make_unique<Notification>();
        // Needs the Notification to exist already, and gives it its first state.
        UpdateNotification();
    }
    return *_notification;
}

void RouletteProgresses::UpdateNotification() {
    const auto* roulette = ContentManager::Find<RouletteContent>();
    if (_notification) _notification->SetNotified(roulette && roulette->CanSpin(_user));
}

void RouletteProgresses::Activate() {
    _onDayChanged = ApplicationManager::RegisterEveryDayTask([this] { UpdateNotification(); });
}
