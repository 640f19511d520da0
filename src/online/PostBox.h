#pragma once

#include "engine/core/Event.h"
#include "progression/locks/Notification.h"
#include "progression/rewards/Rewards.h"
#include "records/protocol/PostMessages.h"

#include <memory>

class UserClient;

namespace NewModels {
struct VT_GameState;
}

/// The player's mail, as the server last told. Nothing of it is stored here.
class PostBox {
public:
    Event<> OnBoxChangedEvent;
    /// Of the last answer that brought the box.
    DateTime LastFetchTime;

    explicit PostBox(UserClient& user) : _user(user) {}

    void LoadPersistentDataNew(const NewModels::VT_GameState&) {}
    void UpdatePersistentDataNew(NewModels::VT_GameState&) const {}
    void Activate() {}

    /// None for an id that isn't there.
    Post* GetPost(const std::string& receivedPostId);
    const std::vector<Post>& GetPostAll() const { return _posts; }
    void SetPosts(std::vector<Post> posts);
    /// Pays what is in them, all together, and gives it. The server has decided which these are.
    Rewards Open(const std::vector<std::string>& receivedPostIds);
    /// Of those that were paid before.
    void MarkOpened(const std::vector<std::string>& receivedPostIds);
    void DeleteOpenPost();

    /// Lit while there is something to open.
    Notification& GetNotification();

private:
    void UpdateNotification();

    UserClient& _user;
    std::vector<Post> _posts;
    std::unique_ptr<Notification> _notification;
};
