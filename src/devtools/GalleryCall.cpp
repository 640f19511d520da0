#include "devtools/GalleryCall.h"

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "framework/ui/GameUi.h"

void GalleryCall::Fields(FieldVisitor& fields) { fields("alerts", _alerts)("popups", _popups)("messages", _messages)("messageCount", _messageCount); }

void GalleryCall::OnEnable() {
    _clicked = GetObject().GetComponent<Button>()->OnClickedEvent.Add([this] { Call(); });
}

void GalleryCall::Call() {
    GameUi& ui = GameUi::Get();
    for (const std::string& tag : _alerts) {
        ui.OpenAlertAsync(tag, [tag] {
            if (tag == "Quit") Engine::Get().Quit();
            else GameUi::Get().ClosePopupAll();
        });
    }
    for (const EntitySpawn& popup : _popups) ui.OpenPopup(popup, std::make_unique<UIPopupArgs>());
    for (int32_t i = 0; i < _messageCount; ++i) {
        for (const SerializableUITextArgs& message : _messages) ui.ShowMessage(UITextArgs::From(message));
    }
}
