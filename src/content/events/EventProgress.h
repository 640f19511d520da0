#pragma once

#include "engine/core/Lifetime.h"
#include "framework/ui/INotification.h"
#include "records/state/EventRecords.h"

#include <memory>

class GameEvent;
class UserClient;

/// How far a player is in one event.
class EventProgress : public Lifetime {
public:
    static std::unique_ptr<EventProgress> NewInstance(GameEvent& event, UserClient& user);

    GameEvent& GetEvent() const { return _event; }
    uint32_t GetEventId() const;
    UserClient& GetUser() const { return _user; }

    /// Once, while the event runs.
    virtual void Activate() {}
    /// None for events that never wait for the player.
    virtual INotification* GetNotification() { return nullptr; }

    virtual NewModels::EventProgress GetPersistentDataNew() const = 0;
    /// A record of another kind is left alone: the event of this id was another one then.
    virtual void LoadPersistentDataNew(const NewModels::EventProgress& data) = 0;

protected:
    EventProgress(GameEvent& event, UserClient& user) : _event(event), _user(user) {}
    void UpdateReplica() const;

private:
    GameEvent& _event;
    UserClient& _user;
};
