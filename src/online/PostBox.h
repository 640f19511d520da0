#pragma once

#include "engine/core/Event.h"
#include "progression/locks/Notification.h"
#include "progression/rewards/Rewards.h"
#include "records/protocol/PostMessages.h"

#include <memory>

class UserClient;

class PostBox {
public:
    explicit PostBox(UserClient& user) : _user(user) {}
    Event<> OnBoxChangedEvent;
    DateTime LastFetchTime;

    template <class State> void LoadPersistentDataNew(const State&) {}
    template <class State> void UpdatePersistentDataNew(State&) const {}
    void Activate() {}

    Post* GetPost(const std::string& id);
    const std::vector<Post>& GetPostAll() const { return _posts; }
    Rewards Open(const std::vector<std::string>& ids);
    /// Paid before.
    void MarkOpened(const std::vector<std::string>& ids);
    void SetPosts(std::vector<Post> posts);
    void DeleteOpenPost();
    Notification& GetNotification();
    void UpdateNotification();

private:
    UserClient& _user;
    std::vector<Post> _posts;
    std::unique_ptr<Notification> _notification;
};
