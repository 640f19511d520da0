/*
 * Replaces a menu's red dot; references to the former one dangle afterwards.
 */
#include "content/menus/Menu.h"

NotificationGroup& Menu::NewNotification() {
    _notification = std::make_unique<NotificationGroup>();
    _notification->SetLock(GetLock());
    return *_notification;
}
