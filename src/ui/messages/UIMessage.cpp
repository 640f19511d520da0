/*
 * Shows one message for a limited time and fades it out at the end. Initialize fills in text,
 * count, icon and sound and then starts the life routine; Repeat changes a message that is already
 * up and starts its time anew. The fade is a tween that runs beside the routine, so stopping the
 * routine alone isn't enough: EndFade has to follow.
 */
#include "ui/messages/UIMessage.h"

#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "ui/texts/UITextController.h"

void UIMessage::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("lifeSpan", _lifeSpan)("fadeDuration", _fadeDuration)("isRealTime", _isRealTime)("isAboutBattle", _isAboutBattle)("countsOn", _countsOn);
    fields("audioClip", _audioClip)("countTxt", _countTxt)("iconImg", _iconImg);
}

void UIMessage::Initialize(int32_t instanceId, const UITextArgs& textArgs, int32_t count) {
    _textArgs = textArgs;
    _count = count;
    ShowCount();
    ShowText();
    if (_iconImg) _iconImg->SetPicture(textArgs.Icon);
    if (_audioClip) Audio::Get().Play(*_audioClip);
    Initialize(instanceId, nullptr);
    if (_lifeSpan <= 0.0f) return;
    // Where nobody sees it, no time passes for it either.
    if (GetObject().IsActiveInTree()) _life = StartRoutine(LifeRoutine());
    else Destroy();
}

bool UIMessage::IsSame(const UITextArgs& textArgs) const {
    // An empty text never matches. With _countsOn only the text itself is compared, so other
    // parameter values still match.
    return !textArgs.Text.empty() && (_countsOn ? _textArgs.Text == textArgs.Text : _textArgs == textArgs);
}

void UIMessage::Repeat(const UITextArgs& textArgs, int32_t count) {
    if (_countsOn) {
        _textArgs = textArgs;
        ShowText();
    } else {
        // A message that stands at 2 and is repeated with 3 shows ×5.
        _count += count;
        ShowCount();
    }
    // Without a life span there is no routine to start anew.
    if (!_life.IsRunning()) return;
    _life.Stop();
    EndFade();
    _life = StartRoutine(LifeRoutine());
}

void UIMessage::ShowText() {
    if (UITextController* text = GetObject().GetComponentBelow<UITextController>()) text->SetText(_textArgs);
}

void UIMessage::ShowCount() {
    if (_countTxt) _countTxt->SetText(_count > 1 ? "×" + std::to_string(_count) : "");
}

void UIMessage::OnDisable() {
    WorldEntity::OnDisable();
    EndFade();
}

void UIMessage::EndFade() {
    _fade.Kill();
    // Killing the tween alone would leave a half-faded message as faint as it was.
    if (CanvasGroup* group = GetObject().GetComponent<CanvasGroup>()) group->SetAlpha(1.0f);
}

Routine UIMessage::LifeRoutine() {
    if (CanvasGroup* group = GetObject().GetComponent<CanvasGroup>()) {
        // The delay puts the fade at the end: with a life of 1 second and a fade of 0.25, it
        // begins after 0.75.
        _fade = Tweens::To(*group, &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha, 0.0f, _fadeDuration).SetDelay(_lifeSpan - _fadeDuration).SetRealTime(_isRealTime);
    }
    if (_isRealTime) co_await RealSeconds(_lifeSpan);
    else co_await Seconds(_lifeSpan);
    Destroy();
}
