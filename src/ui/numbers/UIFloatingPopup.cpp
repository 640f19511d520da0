#include "ui/numbers/UIFloatingPopup.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Random.h"
#include "engine/render/WorldText.h"

void UIFloatingPopup::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("txt", _txt)("duration", _duration)("startScale", _startScale);
    fields("moveDir", _moveDir)("hasRand", _hasRand)("moveDirRandMin", _moveDirRandMin)("moveDirRandMax", _moveDirRandMax);
    fields("moveDuration", _moveDuration)("moveDist", _moveDist);
    fields("fadeAlpha", _fadeAlpha)("fadeDuration", _fadeDuration)("fadeDelay", _fadeDelay);
}

void UIFloatingPopup::Initialize(int32_t instanceId, const FloatingPopupArgs&) {
    Initialize(instanceId, nullptr);
    // Where nobody sees it, no time passes for it either.
    if (!GetObject().IsActiveInTree()) return Destroy();
    Move();
    StartRoutine(LifeRoutine());
}

Routine UIFloatingPopup::LifeRoutine() {
    co_await Seconds(_duration);
    Destroy();
}

void UIFloatingPopup::Move() {
    Tweens::KillAll(GetObject());
    Vec3 way = _moveDir;
    if (_hasRand) {
        for (int axis = 0; axis < 3; ++axis) way[axis] += Random::Range(_moveDirRandMin[axis], _moveDirRandMax[axis]);
    }
    Transform& place = GetTransform();
    // Upwards as it is seen, not over the ground.
    Tweens::Move(GetObject(), place.GetLocalPosition() + place.GetLocalRotation() * way * _moveDist, _moveDuration).SetEase(EEase::OutCubic);

    const Vec3 scale = place.GetLocalScale();
    place.SetLocalScale(scale * _startScale);
    Tweens::Scale(GetObject(), scale, 0.2f).SetEase(EEase::OutBack);

    for (Renderer* part : GetObject().GetComponentsBelow<Renderer>()) {
        Tweens::KillAll(*part);
        part->SetTint(part->GetTint().WithAlpha(1.0f));
        Tweens::Fade(*part, _fadeAlpha, _fadeDuration).SetDelay(_fadeDelay).SetEase(EEase::InQuad);
    }
}
