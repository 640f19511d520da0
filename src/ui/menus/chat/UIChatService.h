#pragma once

#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "records/protocol/ChatMessages.h"
#include "ui/panels/UIPopupView.h"
#include "ui/panels/UIValueRow.h"
#include "ui/panels/UIWidgets.h"

/// One line of the chat. A tap tells more about who has said it.
class UIChatPanelChat final : public UIValueRow<Chat> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _detailBtn{this, "."};
    UIPart<UITextController> _messageTxt{this, "Message"};
    /// Behind what the player has said himself.
    UIPart<SceneObject> _ownLight{this, "Own"};
};

/// The room in which the player chats. He stays in it when this closes.
class UIChatService final : public UIPopupView {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    bool IsOwn(const Chat& chat) const;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    Routine ConnectRoutine();
    void HandleBroadcast(const std::vector<Chat>& chats);
    void HandleSendBtnClicked();
    /// Down to the last one, or where the player is.
    void ShowChats(bool isFollowed);

    UIPart<ScrollView> _scroll{this, "Contents/Body/List"};
    UIRows<UIChatPanelChat> _rows{this, "Contents/Body/List/Content"};
    UIPart<SceneObject> _loadingGo{this, "Contents/Body/Waiting"};
    UIPart<SceneObject> _emptyGo{this, "Contents/Body/Empty"};
    UIPart<InputField> _inputField{this, "Contents/Body/Message"};
    UIPart<UIButtonController> _sendBtn{this, "Contents/Body/Send"};
    int32_t _maxChat = 50;

    /// The oldest first. The room forgets sooner.
    std::vector<Chat> _chats;
};
