#include "online/PostBox.h"

#include "progression/rewards/RewardManager.h"
#include "records/values/TimeUtils.h"

#include <algorithm>

Post* PostBox::GetPost(const std::string& id) {
    const auto found = std::ranges::find(_posts, id, &Post::ReceivedPostId);
    return found == _posts.end() ? nullptr : &*found;
}
Rewards PostBox::Open(const std::vector<std::string>& ids) {
    Rewards rewards;
    for (const std::string& id : ids) {
        Post* post = GetPost(id);
        if (!post) continue;
        post->IsOpen = true;
        rewards.MergeRewards(RewardManager::NewRewardsFrom(post->Rewards));
    }
    rewards.RewardTo(_user);
    UpdateNotification();
    OnBoxChangedEvent();
    return rewards;
}
void PostBox::MarkOpened(const std::vector<std::string>& ids) {
    for (const std::string& id : ids)
        if (Post* post = GetPost(id)) post->IsOpen = true;
    UpdateNotification();
    OnBoxChangedEvent();
}
void PostBox::SetPosts(std::vector<Post> posts) {
    _posts = std::move(posts);
    UpdateNotification();
    OnBoxChangedEvent();
}
void PostBox::DeleteOpenPost() {
    std::erase_if(_posts, [](const Post& post) { return post.IsOpen; });
    OnBoxChangedEvent();
}
Notification& PostBox::GetNotification() {
    if (!_notification) {
        _notification = std::make_unique<Notification>();
        UpdateNotification();
    }
    return *_notification;
}
void PostBox::UpdateNotification() {
    if (!_notification) return;
    const DateTime now = TimeUtils::Now();
    _notification->SetNotified(std::ranges::any_of(_posts, [now](const Post& post) { return !post.IsOpen && now <= post.ExpirationTime; }));
}
