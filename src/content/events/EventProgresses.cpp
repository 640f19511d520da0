/*
 * Holds a player's progress objects, one for each event that the EventServiceClient knows, and
 * moves their records to and from his state by event id. Loading creates them, so it comes before
 * Activate and saving.
 */
#include "content/events/EventProgresses.h"

#include "content/events/EventServiceClient.h"

EventProgress* EventProgresses::GetEventProgress(uint32_t eventId) const {
    for (const auto& progress : _eventProgresses) {
        if (progress->GetEventId() == eventId) return progress.get();
    }
    return nullptr;
}

void EventProgresses::LoadPersistentDataNew(const NewModels::EventProgresses& data) {
    if (!EventServiceClient::HasInstance()) return;
    // Appends to the list, so a second load would add every event again.
    for (const auto& event : EventServiceClient::GetInstance().GetEventAll()) _eventProgresses.push_back(EventProgress::NewInstance(*event, _user));
    for (const auto& [id, stored] : data.events) {
        // A stored id without an event here is passed over.
        if (EventProgress* progress = GetEventProgress(id)) progress->LoadPersistentDataNew(stored);
    }
}

void EventProgresses::Activate() const {
    for (const auto& progress : _eventProgresses) {
        if (!progress->GetEvent().IsExpired()) progress->Activate();
    }
}

void EventProgresses::UpdatePersistentDataNew(NewModels::EventProgresses& data) const {
    // Writes only the ids it has, which leaves the other records in data as they were.
    for (const auto& progress : _eventProgresses) data.events[progress->GetEventId()] = progress->GetPersistentDataNew();
}
