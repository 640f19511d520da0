/*
 * Turns a click into the listed alerts, popups and messages, asked for in this order. The button
 * is listened to from enable to disable.
 */
#include "devtools/GalleryCall.h"

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"
#include "state/UserClient.h"

void GalleryCall::Fields(FieldVisitor& fields) { fields("alerts", _alerts)("popups", _popups)("messages", _messages)("messageCount", _messageCount); }

void GalleryCall::OnEnable() {
    _clicked = GetObject().GetComponent<Button>()->OnClickedEvent.Add([this] { Call(); });
}

std::unique_ptr<UIPopupArgs> GalleryCall::MakeArgs() const { return std::make_unique<UIPopupArgs>(); }

void GalleryCall::Call() {
    GameUi& ui = GameUi::Get();
    // A new source for each click; alerts of an earlier click keep their own.
    _alert = CancelSource();
    for (const std::string& tag : _alerts) {
        const auto confirm = [tag, alert = _alert] {
            // Confirming any alert but "Quit" cancels the source whose token all alerts of this
            // click were given.
            if (tag == "Quit") Engine::Get().Quit();
            else alert.Cancel();
        };
        ui.OpenAlertAsync(tag, confirm, {}, GameUi::EAlertPath::Queued, _alert.GetToken());
    }
    for (const EntitySpawn& popup : _popups) {
        auto args = MakeArgs();
        // Set after MakeArgs, so a user put in by a subclass is replaced.
        args->User = UserClient::GetLocal();
        ui.OpenPopup(popup, std::move(args));
    }
    for (int32_t i = 0; i < _messageCount; ++i) {
        for (const SerializableUITextArgs& message : _messages) ui.ShowMessage(UITextArgs::From(message));
    }
}
