#pragma once

#include "content/events/EventData.h"
#include "engine/core/Async.h"
#include "engine/core/Event.h"
#include "engine/core/Lifetime.h"
#include "framework/ui/UITextArgs.h"

#include <memory>

/// An event that runs for a while, for all players. What a single one has reached in it, his EventProgress knows.
class GameEvent : public Lifetime {
public:
    Event<> OnExpiredEvent;

    /// None for a type that no event has. The data outlives it.
    static std::unique_ptr<GameEvent> NewInstance(const EventData& data);

    uint32_t GetId() const { return _data.id; }
    EEventType GetType() const { return _data.type; }
    const LocalizedString& GetLocalizedName() const { return _data.name; }

    /// Tells of its end when that comes.
    void Activate();
    bool IsExpired() const;
    /// Otherwise it never ends.
    bool HasDue() const;
    /// The days that are left; the last one counts as a whole.
    UITextArgs GetDueText() const;
    /// The price of the first thing that it sells; none where it sells nothing.
    virtual const EventProductCost* GetAnyCost() const { return nullptr; }

protected:
    explicit GameEvent(const EventData& data) : _data(data) {}

    const EventData& _data;

private:
    CancelSource _expiry;
};
