/*
 * Builds the events from the settings, starts their expiry timers and answers lookups. It also
 * tells the code that handles drops what fallen enemies give, which depends on whether a shop
 * event runs at that moment. Initialize fills the list, and Activate and the lookups work on it.
 */
#include "content/events/EventServiceClient.h"

#include "content/events/ShopEvent.h"

void EventServiceClient::Initialize(const GamerServiceSettingsSo& settingsSo) {
    GamerServiceClientT::Initialize(settingsSo);
    for (const EventData& data : _settingsSo->GetEvents()) {
        if (std::unique_ptr<GameEvent> event = GameEvent::NewInstance(data)) _events.push_back(std::move(event));
    }
    // Registered last, when the events that the drop methods search are already there.
    IEventDrops::Use(this);
}

void EventServiceClient::Activate() {
    for (const auto& event : _events) event->Activate();
}

GameEvent* EventServiceClient::FindEventFirst(const std::function<bool(const GameEvent&)>& match) const {
    for (const auto& event : _events) {
        if (match(*event)) return event.get();
    }
    return nullptr;
}

GameEvent* EventServiceClient::GetEvent(uint32_t eventId) const {
    return FindEventFirst([=](const GameEvent& event) { return event.GetId() == eventId; });
}

// ---- what enemies drop

const ShopEvent* EventServiceClient::FindShopEvent() const {
    // With two running shop events the first in the settings wins. When nothing matches, the cast
    // passes the null on.
    return dynamic_cast<const ShopEvent*>(FindEventFirst([](const GameEvent& event) { return event.GetType() == EEventType::Shop && !event.IsExpired(); }));
}

int32_t EventServiceClient::GetEventDropCount() const {
    const ShopEvent* event = FindShopEvent();
    return event ? event->GetDropCount() : 0;
}

const std::vector<EventDropReward>& EventServiceClient::GetEventDropRewards() const {
    // Static because a reference to it is returned and must outlive the call.
    static const std::vector<EventDropReward> nothing;
    const ShopEvent* event = FindShopEvent();
    return event ? event->GetEventDropRewards() : nothing;
}
