/*
 * Fades parts of a figure while a hero or boss stands in a box around this object. OnEnable resets
 * the alpha and starts a routine that looks at fixed intervals and starts a tween when the answer
 * changes.
 */
#include "game/field/FadingCover.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/animation/Tweens.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "framework/GameLayers.h"
#include "framework/GameTags.h"

#include <algorithm>

/// Seconds from one look to the next.
static constexpr float WatchInterval = 0.15f;
static constexpr float FadeDuration = 0.25f;

void FadingCover::Fields(FieldVisitor& fields) { fields("figure", _figure)("parts", _parts)("size", _size)("fadedAlpha", _fadedAlpha); }

void FadingCover::OnEnable() {
    // It may have faded in its last life.
    _fading.Kill();
    // Must match the isFaded = false with which the routine starts.
    SetAlpha(1.0f);
    StartRoutine(WatchRoutine());
}

Routine FadingCover::WatchRoutine() {
    bool isFaded = false;
    while (true) {
        if (isFaded != IsSomebodyBehind()) {
            isFaded = !isFaded;
            // Two tweens at once would both write the alpha. The new one starts from the current
            // value, so a fade that turns back halfway does not jump.
            _fading.Kill();
            _fading = Tweens::To(*this, &FadingCover::GetAlpha, &FadingCover::SetAlpha, isFaded ? _fadedAlpha : 1.0f, FadeDuration);
        }
        co_await Seconds(WatchInterval);
    }
}

bool FadingCover::IsSomebodyBehind() const {
    const Vec2 place(GetTransform().GetPosition());
    // The layers narrow the search to units of both sides, and the tags then pick the hero and
    // bosses among them.
    return std::ranges::any_of(Physics::Get().FindAllInBox(place, _size, 0.0f, GameUtils::Layers::FriendlyFlag | GameUtils::Layers::EnemyFlag), [](const Collider* found) {
        const std::string& tag = found->GetObject().GetTag();
        return tag == GameUtils::Tags::Hero || tag == GameUtils::Tags::Boss;
    });
}

void FadingCover::SetAlpha(float alpha) {
    // Kept even without a figure, since the tween reads its start from here.
    _alpha = alpha;
    if (!_figure) return;
    for (const std::string& part : _parts) _figure->SetPartAlpha(part, alpha);
}
