/*
 * Boils pointer events and usability down to one state and shows it. The pointer handlers only set
 * flags and call Refresh, which picks the state; ShowState acts on a real change alone, swapping
 * the picture, moving the face and telling the subclass. While the state isn't Normal, the resting
 * picture is kept in _normalPicture, so that it can come back.
 */
#include "engine/ui/Control.h"

#include "engine/animation/Tweens.h"
#include "engine/assets/Assets.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/core/Fields.h"
#include "engine/render/Picture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

#include <utility>

void Control::Fields(FieldVisitor& fields) {
    fields("isUsable", _isUsable)("image", _image)("disabledPicture", _disabledPicture)("face", _face)("sinking", _sinking)("sound", _sound);
}

void Control::OnEnable() { Refresh(); }

void Control::OnDisable() {
    // Refresh does nothing for a control that isn't running, so the state is set directly.
    _isPressed = _isHovered = false;
    ShowState(EState::Normal);
}

void Control::SetUsable(bool isUsable) {
    _isUsable = isUsable;
    Refresh();
}

Image* Control::FindImage() const { return _image ? _image.Get() : GetObject().GetComponent<Image>(); }

void Control::SetPicture(const Picture* picture) {
    Image* image = FindImage();
    if (!image) return;
    if (_state == EState::Normal) return image->SetPicture(picture);
    // The image may be showing another look, so the picture is kept for later and the current look
    // is searched anew from its path.
    _normalPicture = picture;
    ShowPicture();
}

bool Control::IsReady() const { return IsRunning() && _isUsable && CanvasGroup::AllUsable(GetObject()); }

void Control::OnPointerDown(const PointerEvent&) {
    _isPressed = true;
    Refresh();
}

void Control::OnPointerUp(const PointerEvent&) {
    _isPressed = false;
    Refresh();
}

void Control::OnPointerExit(const PointerEvent&) {
    _isPressed = false;
    Refresh();
}

void Control::OnHover(bool isOver) {
    _isHovered = isOver;
    Refresh();
}

void Control::PlaySound() const {
    if (_sound) Audio::Get().Play(*_sound);
}

void Control::Refresh() {
    if (!IsRunning()) return;
    // Disabled wins over pressed, and pressed over hovered.
    ShowState(!_isUsable ? EState::Disabled : _isPressed ? EState::Pressed : _isHovered ? EState::Highlighted : EState::Normal);
}

static const Picture* FindLook(const Picture* normal, const char* ending) {
    const Assets::Entry* entry = normal ? Assets::Get().Find(normal->GetPath() + ending) : nullptr;
    return entry ? dynamic_cast<const Picture*>(Assets::Get().Load(*entry)) : nullptr;
}

void Control::ShowPicture() {
    // In the order of EState, which serves as the index.
    static constexpr const char* endings[] = {"", "_highlighted", "_pressed", "_disabled"};
    const Picture* look = _state == EState::Normal ? nullptr : FindLook(_normalPicture, endings[size_t(_state)]);
    if (!look && _state == EState::Disabled) look = _disabledPicture;
    FindImage()->SetPicture(look ? look : _normalPicture);
}

void Control::ShowState(EState state) {
    // Set before ShowPicture, which reads it.
    const EState before = std::exchange(_state, state);
    if (state == before) return;

    if (const Image* image = FindImage()) {
        if (before == EState::Normal) _normalPicture = image->GetPicture();
        ShowPicture();
    }
    if (_face) {
        // With _sinking at 6, pressing gives (0 - 1) * 6 = -6 and letting go +6; between other
        // states it is 0. Moving by a difference works from whatever place the face has.
        const float sinking = _sinking * float((before == EState::Pressed) - (state == EState::Pressed));
        Transform& place = _face->GetTransform();
        place.SetLocalPosition(place.GetLocalPosition() + Vec3(0.0f, sinking, 0.0f));
        if (CanvasGroup* group = _face->GetComponent<CanvasGroup>()) group->SetAlpha(state == EState::Disabled ? 0.45f : 1.0f);
        // It springs back, so that even the shortest tap is seen.
        if (state == EState::Pressed || !IsRunning()) _spring.Complete();
        else if (before == EState::Pressed) _spring = Tweens::PunchScale(*_face, {0.12f, 0.12f, 0.0f}, 0.25f).SetRealTime();
    }
    OnStateChanged(state);
}
