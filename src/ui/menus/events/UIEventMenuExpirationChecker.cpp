/*
 * Shows its object only if the event is found and has not expired.
 */
#include "ui/menus/events/UIEventMenuExpirationChecker.h"

#include "content/events/EventServiceClient.h"
#include "engine/scene/SceneObject.h"

void UIEventMenuExpirationChecker::CheckExpiration() {
    const GameEvent* event = EventServiceClient::GetInstance().GetEvent(_eventId);
    GetObject().SetActive(event && !event->IsExpired());
}
