/*
 * Runs the short life of one number: Initialize starts its tweens and a routine that destroys it
 * after _duration seconds. The tweens don't end it, so _duration must cover them: by default the
 * fade is over after 0.3 + 0.7 = 1 second, just as the number goes.
 */
#include "ui/numbers/UIFloatingPopup.h"

#include "engine/animation/Tweens.h"
#include "engine/render/WorldText.h"

#include <glm/common.hpp>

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
    // With a random range from -1 to 1 in x, id 1 adds -1 + 2 * 0.618 = 0.236 and id 2 adds
    // -0.528.
    Vec3 way = _moveDir;
    // By its id, since all chance belongs to the battle; neighbours go far apart.
    if (_hasRand) way += glm::mix(_moveDirRandMin, _moveDirRandMax, Vec3(glm::fract(glm::dvec3(0.618034, 0.754878, 0.569840) * double(GetInstanceId()))));
    Transform& place = GetTransform();
    // Upwards as it is seen, not over the ground.
    Tweens::Move(GetObject(), place.GetLocalPosition() + place.GetLocalRotation() * way * _moveDist, _moveDuration).SetEase(EEase::OutCubic);

    // Read before it is shrunk, because it is also where the tween ends: 1.0 drops to 0.4 and
    // springs back to 1.0.
    const Vec3 scale = place.GetLocalScale();
    place.SetLocalScale(scale * _startScale);
    Tweens::Scale(GetObject(), scale, 0.2f).SetEase(EEase::OutBack);

    for (Renderer* part : GetObject().GetComponentsBelow<Renderer>()) {
        // An older fade would go on lowering the alpha that is set to full here.
        Tweens::KillAll(*part);
        part->SetTint(part->GetTint().WithAlpha(1.0f));
        Tweens::Fade(*part, _fadeAlpha, _fadeDuration).SetDelay(_fadeDelay).SetEase(EEase::InQuad);
    }
}
