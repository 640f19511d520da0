/*
 * Shows the chat room in a popup and sends what the player types. Opening it empties the list,
 * connects, and then takes over the room's history; after that, broadcasts are added to _chats,
 * and ShowChats turns that list into rows. The waiting sign doubles as state: while it is active,
 * broadcasts are dropped here. Each row asks the popup around it whether its line is the player's
 * own.
 */
#include "ui/menus/chat/UIChatService.h"

#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "net/services/AuthServiceClient.h"
#include "online/ChatServiceClient.h"
#include "state/UserClient.h"
#include "ui/hud/status/UIGame_UserStatus.h"
#include "ui/hud/UIGame.h"
#include "ui/screens/UIManager.h"

#include <algorithm>

// He may leave it open for a night.
static constexpr ptrdiff_t MostChatsOfAReader = 500;

// ---- one line

void UIChatPanelChat::Listen(Subscriptions& on) {
    on += _detailBtn->GetButton().OnClickedEvent.Add([this] {
        const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>();
        // Without a loaded game screen, or for a line without a nickname, the tap does nothing.
        if (screen && !GetValue().Nickname.empty()) screen->GetUserStatus()->OpenUserStatusPopup(GetValue().Nickname);
    });
}

void UIChatPanelChat::UpdateUI() {
    _messageTxt->SetText(ChatService::GetInstance().GetDisplayMessage(GetValue()), false);
    _ownLight->SetActive(GetOuter<UIChatService>().IsOwn(GetValue()));
}

// ---- the room

void UIChatService::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("maxChat", _maxChat);
}

void UIChatService::OnPopupOpen(const UIPopupArgs& args) {
    // A connection still awaited from an earlier opening must not resume beside the new one and
    // fill the list again.
    StopAllRoutines();
    _inputField->Clear();
    _inputField->SetLimit(ChatService::GetInstance().GetMaxChatMsgLen());
    UIPopupView::OnPopupOpen(args);
    StartRoutine(ConnectRoutine());
}

// Without the test for empty, a player who has no nickname yet would own each nameless line.
bool UIChatService::IsOwn(const Chat& chat) const { return !chat.Nickname.empty() && chat.Nickname == GetUser()->GetAuth().GetNickname(); }

Routine UIChatService::ConnectRoutine() {
    _chats.clear();
    ShowChats(true);
    _loadingGo->SetActive(true);
    const std::optional<ConnectChatResponse> response = co_await ChatServiceClient::GetInstance().ConnectChatAsync();
    _loadingGo->SetActive(false);
    // The routine goes on after a failure, so history that is already known still appears.
    if (!response) GameUi::Get().ShowMessage({LocalizedTextKey::Common_NetworkDisconnect, true});
    // What was said before, as far as it is known.
    if (const ChatRoom* room = GetUser()->GetChats().GetChatRoom()) _chats = room->GetChatHistroy();
    ShowChats(true);
}

void UIChatService::Listen(Subscriptions& on) {
    on += ChatServiceClient::OnBroadcastChatEvent->Add([this](const std::vector<Chat>& chats) { HandleBroadcast(chats); });
    on += _sendBtn->GetButton().OnClickedEvent.Add([this] { HandleSendBtnClicked(); });
}

void UIChatService::HandleBroadcast(const std::vector<Chat>& chats) {
    // Until then the room's history brings them.
    if (_loadingGo->IsActive()) return;
    // Who reads back keeps his place, and what he reads.
    const bool isFollowed = _scroll->IsAtEnd() || std::ranges::any_of(chats, [this](const Chat& chat) { return IsOwn(chat); });
    _chats.insert(_chats.end(), chats.begin(), chats.end());
    // Who follows falls back to the short list at once: with _maxChat at 50, 300 lines and one new
    // one make 301, and 251 go.
    const ptrdiff_t most = isFollowed ? _maxChat : MostChatsOfAReader;
    // Kept from going below zero, or the erase would get an end before its beginning: 20 lines
    // with room for 50 give -30, taken as 0.
    const ptrdiff_t tooMany = std::max(std::ssize(_chats) - most, ptrdiff_t{0});
    _chats.erase(_chats.begin(), _chats.begin() + tooMany);
    if (isFollowed || tooMany == 0) return ShowChats(isFollowed);
    _scroll->RemoveFirst(size_t(tooMany), [this] { ShowChats(false); });
}

void UIChatService::ShowChats(bool isFollowed) {
    _rows.Show(_chats, [](UIChatPanelChat& row, const Chat& chat) { row.Setup(chat); });
    _emptyGo->SetActive(_chats.empty() && !_loadingGo->IsActive());
    // The index is unsigned, so size() - 1 of an empty list would wrap round to a huge number.
    if (isFollowed && !_chats.empty()) _scroll->ScrollTo(_chats.size() - 1);
}

void UIChatService::HandleSendBtnClicked() {
    // Others have to know who speaks. He writes that first.
    if (!GetUser()->GetAuth().HasNickname()) {
        _inputField->Leave();
        // This click sends nothing and leaves the text in the field. The callback is empty, so the
        // player has to press again.
        return AuthServiceClient::GetInstance().HandleNickname(*GetUser(), [] {});
    }
    ChatServiceClient& chat = ChatServiceClient::GetInstance();
    // The text is cleared only when SendChat accepts it. Of the refusals, only a text sent too
    // soon gets a notice.
    if (chat.SendChat(*GetUser(), _inputField->GetText())) _inputField->Clear();
    else if (!_inputField->GetText().empty() && !chat.IsTimeToSendChat(*GetUser())) GameUi::Get().ShowMessage({"Chat_Wait", true});
}
