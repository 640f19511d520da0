#pragma once

#include "engine/core/SharedState.h"
#include "engine/scene/Component.h"
#include "progression/locks/NotificationGroup.h"

#include <memory>

class UserClient;

/// A red dot that all components of one class share, for a button beside the battle whose menu has none of its own. It
/// stays off until something is added to it.
template <class Kind>
class SideMenuNotificationGenerator : public Component {
public:
    static NotificationGroup& GetNotification(UserClient& user) {
        static SharedState<std::shared_ptr<NotificationGroup>> shared;
        if (!*shared) *shared = std::make_shared<NotificationGroup>();
        (*shared)->UpdateIsNotified();
        return **shared;
    }
    /// One more, lit by the shared one.
    virtual std::unique_ptr<NotificationGroup> GenerateNotification(UserClient& user) {
        auto group = std::make_unique<NotificationGroup>();
        group->AddNotification(&GetNotification(user), true);
        return group;
    }
};

class BoosterMenuNotificationGenerator final : public SideMenuNotificationGenerator<BoosterMenuNotificationGenerator> {};
class ChatMenuNotificationGenerator final : public SideMenuNotificationGenerator<ChatMenuNotificationGenerator> {};
class RankMenuNotificationGenerator final : public SideMenuNotificationGenerator<RankMenuNotificationGenerator> {};
class RouletteMenuNotificationGenerator final : public SideMenuNotificationGenerator<RouletteMenuNotificationGenerator> {};
class SettingsMenuNotificationGenerator final : public SideMenuNotificationGenerator<SettingsMenuNotificationGenerator> {};
class StageMenuNotificationGenerator final : public SideMenuNotificationGenerator<StageMenuNotificationGenerator> {};
