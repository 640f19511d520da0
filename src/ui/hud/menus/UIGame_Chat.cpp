/*
 * Shows the newest chat message on a button that leads to the chat. While it is enabled, a new
 * connection and a broadcast message both end in ShowLastChat, which ignores what the events carry
 * and reads the room from the user again. UpdateUI does the same and also sets the opacity from
 * the menu's lock.
 */
#include "ui/hud/menus/UIGame_Chat.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "framework/GameColors.h"
#include "net/services/AuthServiceClient.h"
#include "online/ChatServiceClient.h"
#include "state/UserClient.h"
#include "ui/texts/UITextController.h"

void UIGame_Chat::Fields(FieldVisitor& fields) {
    UIGame_SubMenu::Fields(fields);
    fields("text", _text)("activatedGo", _activatedGo)("group", _group);
}

void UIGame_Chat::OnEnable() {
    UIGame_SubMenu::OnEnable();
    _whileEnabled += ChatServiceClient::OnConnectedEvent->Add([this](EChatConnectResult) { ShowLastChat(); });
    _whileEnabled += ChatServiceClient::OnBroadcastChatEvent->Add([this](const std::vector<Chat>&) { ShowLastChat(); });
    UpdateUI();
}

void UIGame_Chat::OnDisable() {
    UIGame_SubMenu::OnDisable();
    _whileEnabled.Reset();
}

void UIGame_Chat::Setup(UserClient* user) {
    UIGame_SubMenu::Setup(user);
    UpdateUI();
}

void UIGame_Chat::UpdateUI() {
    UIGame_SubMenu::UpdateUI();
    _group->SetAlpha(GetMenu() && GetMenu()->IsUnlocked() ? 1.0f : 0.0f);
    ShowLastChat();
}

void UIGame_Chat::ShowLastChat() {
    const ChatRoom* room = GetUser() ? GetUser()->GetChats().GetChatRoom() : nullptr;
    _activatedGo->SetActive(room != nullptr);
    // An empty history has no back() to read, so it gets the same grey text as no room at all.
    if (!room || room->GetChatHistroy().empty()) {
        return _text->SetText("Menu_Chat_Connect", true, GameUtils::Colors::GetColorFromHex(GameUtils::Colors::DeactivatedGrayColorHex));
    }
    _text->SetText(ChatService::GetInstance().GetDisplayMessage(room->GetChatHistroy().back()), false, Color());
}

void UIGame_Chat::HandleMenuBtnClicked() {
    if (!GetUser()) return;
    // The base handler runs only from this callback, after the nickname has been dealt with. It
    // holds a Ref and checks it, as the button may be gone by then.
    AuthServiceClient::GetInstance().HandleNickname(*GetUser(), [chat = Ref<UIGame_Chat>(this)] {
        if (chat) chat->UIGame_SubMenu::HandleMenuBtnClicked();
    });
}
