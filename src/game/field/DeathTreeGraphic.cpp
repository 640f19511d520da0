#include "game/field/DeathTreeGraphic.h"

#include "engine/animation/SkeletonAnimation.h"
#include "engine/animation/Tweens.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/GameLayers.h"
#include "framework/GameTags.h"

#include <algorithm>

/// Seconds from one look to the next.
static constexpr float WatchInterval = 0.15f;
static constexpr float FadeDuration = 0.25f;

std::vector<SceneObject*> DeathTreeGraphic::GetEquipmentPoints() const {
    std::vector<SceneObject*> points;
    for (const Ref<SceneObject>& slot : _equipmentSlots) points.push_back(slot.Get());
    return points;
}

void DeathTreeGraphic::Fields(FieldVisitor& fields) {
    SpriteGraphic::Fields(fields);
    fields("equipmentSlots", _equipmentSlots)("crown", _crown)("fadedAlpha", _fadedAlpha)("hiddenPlace", _hiddenPlace)("hiddenSize", _hiddenSize);
}

void DeathTreeGraphic::Activate() {
    SpriteGraphic::Activate();
    // It may have faded in its last life.
    _crownFading.Kill();
    SetCrownAlpha(1.0f);
    if (!_crown.empty()) _watchRoutine = StartRoutine(WatchRoutine());
}

void DeathTreeGraphic::Deactivate() {
    SpriteGraphic::Deactivate();
    _watchRoutine.Stop();
}

Routine DeathTreeGraphic::WatchRoutine() {
    bool isFaded = false;
    while (true) {
        if (isFaded != IsSomebodyBehind()) {
            isFaded = !isFaded;
            _crownFading.Kill();
            _crownFading = Tweens::To(*this, &DeathTreeGraphic::GetCrownAlpha, &DeathTreeGraphic::SetCrownAlpha, isFaded ? _fadedAlpha : 1.0f, FadeDuration);
        }
        co_await Seconds(WatchInterval);
    }
}

bool DeathTreeGraphic::IsSomebodyBehind() const {
    const Vec2 place = Vec2(GetTransform().GetPosition()) + _hiddenPlace;
    return std::ranges::any_of(Physics::Get().FindAllInBox(place, _hiddenSize, 0.0f, GameUtils::Layers::FriendlyFlag | GameUtils::Layers::EnemyFlag), [](const Collider* found) {
        const std::string& tag = found->GetObject().GetTag();
        return tag == GameUtils::Tags::Hero || tag == GameUtils::Tags::Boss;
    });
}

void DeathTreeGraphic::SetCrownAlpha(float alpha) {
    _crownAlpha = alpha;
    auto* figure = dynamic_cast<SkeletonAnimation*>(_rendererSet.renderer.Get());
    if (!figure) return;
    for (const std::string& part : _crown) figure->SetPartAlpha(part, alpha);
}
