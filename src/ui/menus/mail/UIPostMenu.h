#pragma once

#include "records/protocol/PostMessages.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIValueRow.h"
#include "ui/panels/UIWidgets.h"
#include "ui/rewards/UIRewardSlot.h"
#include "ui/widgets/UIReadyLook.h"

#include <span>

class PostBox;

/// One mail with what is in it.
class UIPostMenu_PanelItem final : public UIValueRow<Post> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void UpdateExpiration();

    UIPart<UITextController> _titleTxt{this, "Title"};
    UIPart<UITextController> _messageTxt{this, "Message"};
    UIPart<UITextController> _expirationTxt{this, "Expiration"};
    UIRows<UIRewardSlot> _rewardSlots{this, "Foot/Gifts/Content", "slot"};
    UIPart<UIButtonController> _openBtn{this, "Foot/Open"};
    /// Over what has been opened.
    UIPart<SceneObject> _dimmed{this, "Dimmed"};
};

/// The player's mail. The post service opens it, pays what is in it and shows that; here it is only asked for.
class UIPostMenu final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

    /// As many of them as aren't open yet.
    static void OpenPost(std::span<const Post> posts);

protected:
    void Listen(Subscriptions& on) override;

private:
    PostBox& GetPostBox() const;
    Routine RetrieveRoutine();

    UIRows<UIPostMenu_PanelItem> _items{this, "Contents/Body/List/Content"};
    UIPart<SceneObject> _emptyGo{this, "Contents/Body/Empty"};
    UIPart<SceneObject> _loadingGo{this, "Contents/Body/Waiting"};
    UIPart<UIButtonController> _openAllBtn{this, "Contents/Body/OpenAll"};
    UIPart<UIReadyLook> _openAllLook{this, "Contents/Body/OpenAll"};
    UIPart<UIButtonController> _deleteReadBtn{this, "Contents/Body/DeleteRead"};
};
