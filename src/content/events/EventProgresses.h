#pragma once

#include "content/events/EventProgress.h"

#include <vector>

/// A player's progress in all events that run. That of others stays in his state, for when they come back.
class EventProgresses {
public:
    explicit EventProgresses(UserClient& user) : _user(user) {}

    /// None for an event that doesn't run.
    EventProgress* GetEventProgress(uint32_t eventId) const;
    const std::vector<std::unique_ptr<EventProgress>>& GetEventProgressAll() const { return _eventProgresses; }

    /// Makes them first: the EventServiceClient is there before.
    void LoadPersistentDataNew(const NewModels::EventProgresses& data);
    void Activate() const;
    void UpdatePersistentDataNew(NewModels::EventProgresses& data) const;

private:
    UserClient& _user;
    std::vector<std::unique_ptr<EventProgress>> _eventProgresses;
};
