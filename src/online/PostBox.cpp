/*
 * Keeps the mail in memory and pays out what is in it. SetPosts replaces the whole list, Open pays
 * first and marks afterwards, and DeleteOpenPost drops what was marked. The notification follows
 * the list once GetNotification has made it.
 */
#include "online/PostBox.h"

#include "progression/rewards/RewardManager.h"

#include <algorithm>

// The pointer leads into _posts, so it must not be kept across SetPosts or DeleteOpenPost.
Post* PostBox::GetPost(const std::string& receivedPostId) {
    const auto found = std::ranges::find(_posts, receivedPostId, &Post::ReceivedPostId);
    return found == _posts.end() ? nullptr : &*found;
}

void PostBox::SetPosts(std::vector<Post> posts) {
    _posts = std::move(posts);
    UpdateNotification();
    OnBoxChangedEvent();
}

Rewards PostBox::Open(const std::vector<std::string>& receivedPostIds) {
    Rewards rewards;
    for (const std::string& id : receivedPostIds) {
        if (const Post* post = GetPost(id)) rewards.MergeRewards(RewardManager::NewRewardsFrom(post->Rewards));
    }
    rewards.RewardTo(_user);
    MarkOpened(receivedPostIds);
    return rewards;
}

void PostBox::MarkOpened(const std::vector<std::string>& receivedPostIds) {
    for (const std::string& id : receivedPostIds) {
        if (Post* post = GetPost(id)) post->IsOpen = true;
    }
    UpdateNotification();
    OnBoxChangedEvent();
}

void PostBox::DeleteOpenPost() {
    // Opened mail doesn't count for the notification, so dropping it needs no update there.
    std::erase_if(_posts, &Post::IsOpen);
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
    // One unopened, unexpired post is enough. A box with one opened and one expired post stays
    // unlit.
    _notification->SetNotified(std::ranges::any_of(_posts, [](const Post& post) { return !post.IsOpen && !post.IsExpired(); }));
}
