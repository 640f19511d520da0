/*
 * Makes the progress object that fits the kind of an event, and sends its record to the replicas
 * under the event's id. Subclasses call UpdateReplica after a change, and it takes the same record
 * that is saved.
 */
#include "content/events/EventProgress.h"

#include "content/events/DailyEvent.h"
#include "content/events/ShopEvent.h"
#include "content/events/SpecialDrawEvent.h"
#include "records/state/GameStateFieldPathIds.h"
#include "state/GameStateReplicas.h"

std::unique_ptr<EventProgress> EventProgress::NewInstance(GameEvent& event, UserClient& user) {
    switch (event.GetType()) {
    case EEventType::Daily: return std::make_unique<DailyEventProgress>(event, user);
    case EEventType::Shop: return std::make_unique<ShopEventProgress>(event, user);
    // GameEvent::NewInstance makes only three kinds, so SpecialDraw is what remains. A new kind
    // needs its own case, or it gets this progress.
    default: return std::make_unique<SpecialDrawEventProgress>(event, user);
    }
}

uint32_t EventProgress::GetEventId() const { return _event.GetId(); }

void EventProgress::UpdateReplica() const {
    const ReplicaFieldPath path = ReplicaFieldPath::Element(GameStateFieldPathIds::Events_Events_Id, GetEventId());
    std::visit([&](const auto& record) {
        // An empty record holds std::monostate and isn't sent. The type compared is a const
        // reference because record is one.
        if constexpr (!std::is_same_v<decltype(record), const std::monostate&>) GameStateReplicas::AddReplica(path, record);
    }, GetPersistentDataNew().progress);
}
