/*
 * Draws the mail popup and its rows, and sends the requests to open or delete mail. Opening the
 * popup starts a routine that retrieves the posts; it draws no rows itself, as the menu redraws
 * whenever the PostBox reports a change. The button of a row and the one for all both end in the
 * static OpenPost, which checks and sends but alters no post here.
 */
#include "ui/menus/mail/UIPostMenu.h"

#include "engine/ui/Texts.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "online/PostBox.h"
#include "online/PostServiceClient.h"
#include "progression/rewards/RewardManager.h"
#include "records/values/TimeUtils.h"
#include "state/UserClient.h"

#include <algorithm>
#include <tuple>

// ---- one mail

void UIPostMenu_PanelItem::Listen(Subscriptions& on) {
    // A span of one over the row's own post; OpenPost copies the id out of it.
    on += _openBtn->GetButton().OnClickedEvent.Add([this] { UIPostMenu::OpenPost({&GetValue(), 1}); });
}

void UIPostMenu_PanelItem::UpdateUI() {
    const Post& post = GetValue();
    // What the house itself sends every day is there in all languages.
    _titleTxt->SetText(post.Title, Texts::Has(post.Title));
    _messageTxt->SetText(post.Message, Texts::Has(post.Message));
    _messageTxt->GetObject().SetActive(!post.Message.empty());
    UpdateExpiration();
    _rewardSlots.Show(RewardManager::NewRewardsFrom(post.Rewards).GetShownRewards(), [](UIRewardSlot& slot, const auto& reward) { slot.UpdateUI(reward); });
    _openBtn->GetObject().SetActive(!post.IsOpen);
    _dimmed->SetActive(post.IsOpen);
}

void UIPostMenu_PanelItem::UpdateExpiration() {
    if (TimeUtils::IsTimeMax(GetValue().ExpirationTime)) return _expirationTxt->SetText(LocalizedTextKey::Post_Expiration_Permanent, true);
    static constexpr int HoursPerDay = 24;
    // Rounds down, but not below 1: 5400 seconds give 1 hour, and so do 600 seconds or a time
    // already past.
    const int hours = std::max(1, static_cast<int>((GetValue().ExpirationTime - TimeUtils::Now()) / 3600.0));
    // 48 hours take the day text with Day 2, 50 hours the longer one with Day 2 and Hour 2. Below
    // 24 the hour text is used instead.
    const char* longText = hours % HoursPerDay == 0 ? "Post_Expiration_Day" : "Post_Expiration_DayHour";
    _expirationTxt->SetText(hours < HoursPerDay ? LocalizedTextKey::Post_Expiration_Hour : longText, true,
                            {{"Day", std::to_string(hours / HoursPerDay)}, {"Hour", std::to_string(hours % HoursPerDay)}});
}

// ---- the box

PostBox& UIPostMenu::GetPostBox() const { return GetUser()->Get<PostBox>(); }

void UIPostMenu::OnPopupOpen(const UIPopupArgs& args) {
    // A routine left from an earlier opening is stopped first, so that only the new one switches
    // the waiting sign.
    StopAllRoutines();
    UIPopupView::OnPopupOpen(args);
    StartRoutine(RetrieveRoutine());
}

Routine UIPostMenu::RetrieveRoutine() {
    _loadingGo->SetActive(true);
    co_await PostServiceClient::GetInstance().RetrievePostAsync(*GetUser());
    _loadingGo->SetActive(false);
}

void UIPostMenu::Listen(Subscriptions& on) {
    on += GetPostBox().OnBoxChangedEvent.Add([this] { UpdateUI(); });
    on += _openAllBtn->GetButton().OnClickedEvent.Add([this] { OpenPost(GetPostBox().GetPostAll()); });
    on += _deleteReadBtn->GetButton().OnClickedEvent.Add([] { PostServiceClient::GetInstance().DeletePostAsync({DeletePostRequest::ETarget::ReadPost}); });
}

void UIPostMenu::UpdateUI() {
    std::vector<Post> posts = GetPostBox().GetPostAll();
    // False sorts before true, so unopened mail comes first, and within each group what expires
    // soonest. Equal ones keep the order of the box.
    std::ranges::stable_sort(posts, {}, [](const Post& post) { return std::tuple(post.IsOpen, post.ExpirationTime); });
    _items.Show(posts, [](UIPostMenu_PanelItem& item, const Post& post) { item.Setup(post); });
    _emptyGo->SetActive(posts.empty());
    _openAllBtn->SetUsable(!posts.empty());
    // For an empty list all_of is true, so an empty box isn't ready either.
    _openAllLook->SetReady(!std::ranges::all_of(posts, &Post::IsOpen));
    _deleteReadBtn->SetUsable(std::ranges::any_of(posts, &Post::IsOpen));
}

void UIPostMenu::OpenPost(std::span<const Post> posts) {
    if (!GameUi::Get().Check(PostServiceClient::CanOpenPostAsync(posts))) return;
    OpenPostRequest request;
    for (const Post& post : posts) {
        // Opened posts are skipped, so callers may pass the whole box.
        if (!post.IsOpen) request.ReceivedPostIds.push_back(post.ReceivedPostId);
    }
    PostServiceClient::GetInstance().OpenPostAsync(std::move(request));
}
