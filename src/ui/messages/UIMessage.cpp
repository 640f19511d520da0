#include "ui/messages/UIMessage.h"

#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "ui/texts/UITextController.h"

void UIMessage::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("lifeSpan", _lifeSpan)("isRealTime", _isRealTime)("audioClip", _audioClip);
}

void UIMessage::Initialize(int32_t instanceId, const UITextArgs& textArgs) {
    if (UITextController* text = GetObject().GetComponentBelow<UITextController>()) text->SetText(textArgs);
    if (_audioClip) Audio::Get().Play(*_audioClip);
    Initialize(instanceId, nullptr);
    if (_lifeSpan <= 0.0f) return;
    // Where nobody sees it, no time passes for it either.
    if (GetObject().IsActiveInTree()) StartRoutine(LifeRoutine());
    else Destroy();
}

Routine UIMessage::LifeRoutine() {
    if (_isRealTime) co_await RealSeconds(_lifeSpan);
    else co_await Seconds(_lifeSpan);
    Destroy();
}
