#pragma once

#include "content/events/GameEvent.h"
#include "net/services/EventService.h"

#include <functional>

/// All events, from the start of the program to its end; those that are over, too. While a shop event runs, enemies drop
/// what can be spent in it.
class EventServiceClient final : public GamerServiceClientT<EventServiceClient, EventService, EventServiceSettingsSo>, public IEventDrops {
public:
    void Initialize(const GamerServiceSettingsSo& settingsSo) override;
    void Activate() override;

    /// None for an id that isn't there.
    GameEvent* GetEvent(uint32_t eventId) const;
    GameEvent* FindEventFirst(const std::function<bool(const GameEvent&)>& match) const;
    const std::vector<std::unique_ptr<GameEvent>>& GetEventAll() const { return _events; }

    int32_t GetEventDropCount() const override;
    const std::vector<EventDropReward>& GetEventDropRewards() const override;

private:
    const class ShopEvent* FindShopEvent() const;

    std::vector<std::unique_ptr<GameEvent>> _events;
};
