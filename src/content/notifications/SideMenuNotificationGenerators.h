#pragma once

#include "engine/core/SharedState.h"
#include "engine/scene/Component.h"
#include "progression/locks/NotificationGroup.h"

#include <memory>

class UserClient;

/// Beside a button over the battle, it gives that a red dot where its menu has none of its own.
class BaseSideMenuNotificationGenerator : public Component {
public:
    virtual std::unique_ptr<NotificationGroup> GenerateNotification(UserClient& user) = 0;
};

/// All components of one class share one red dot. It stays off where nothing lights it.
template <class Kind>
class SideMenuNotificationGenerator : public BaseSideMenuNotificationGenerator {
public:
    static NotificationGroup& GetNotification(UserClient& user) {
        static SharedState<std::shared_ptr<NotificationGroup>> shared;
        if (!*shared) {
            *shared = std::make_shared<NotificationGroup>();
            Kind::AddNotifications(**shared, user);
        }
        (*shared)->UpdateIsNotified();
        return **shared;
    }
    /// One more, lit by the shared one.
    std::unique_ptr<NotificationGroup> GenerateNotification(UserClient& user) override {
        auto group = std::make_unique<NotificationGroup>();
        group->AddNotification(&GetNotification(user), true);
        return group;
    }

protected:
    /// What lights it.
    static void AddNotifications(NotificationGroup& group, UserClient& user) {}
};

class BoosterMenuNotificationGenerator final : public SideMenuNotificationGenerator<BoosterMenuNotificationGenerator> {};
class ChatMenuNotificationGenerator final : public SideMenuNotificationGenerator<ChatMenuNotificationGenerator> {};
class RankMenuNotificationGenerator final : public SideMenuNotificationGenerator<RankMenuNotificationGenerator> {};
class SettingsMenuNotificationGenerator final : public SideMenuNotificationGenerator<SettingsMenuNotificationGenerator> {};
class StageMenuNotificationGenerator final : public SideMenuNotificationGenerator<StageMenuNotificationGenerator> {};

/// The wheel can be turned.
class RouletteMenuNotificationGenerator final : public SideMenuNotificationGenerator<RouletteMenuNotificationGenerator> {
public:
    static void AddNotifications(NotificationGroup& group, UserClient& user);
};
