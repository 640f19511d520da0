/*
 * Ties the mail's notification to its menu entry, so that the entry is lit together with the
 * PostBox.
 */
#include "online/PostMenuNotificationGenerator.h"

#include "online/PostBox.h"
#include "progression/locks/NotificationGroup.h"
#include "state/UserClient.h"

void PostMenuNotificationGenerator::SetupMenuNotification() const {
    NotificationGroup& group = NewGroup(_postMenuId);
    group.AddNotification(&GetUser().Get<PostBox>().GetNotification(), false);
    group.UpdateIsNotified();
}
