#pragma once

#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "progression/locks/Notification.h"
#include "records/state/ContentRecords.h"

class UserClient;

/// The red dot of a player's wheel. Nothing of it is stored: how often it has turned, the advertisements know.
class RouletteProgresses final : public Lifetime {
public:
    explicit RouletteProgresses(UserClient& user) : _user(user) {}

    /// It can be turned.
    Notification& GetNotification();
    void UpdateNotification();

    void LoadPersistentDataNew(const NewModels::ContentProgresses&) {}
    void Activate();
    void UpdatePersistentDataNew(NewModels::ContentProgresses&) const {}

private:
    UserClient& _user;
    std::unique_ptr<Notification> _notification;
    Subscription _onDayChanged;
};
