#pragma once

#include "battle/graphics/SpriteGraphic.h"

#include <string>
#include <vector>

class SkeletonAnimation;

/// How the tree stands on the field in one of its shapes, and where its fruits hang. Its crown fades while the hero or a
/// boss stands behind it.
class DeathTreeGraphic final : public SpriteGraphic {
public:
    /// One for each slot, in their order; none where this shape has no such place.
    std::vector<SceneObject*> GetEquipmentPoints() const;

    void Activate() override;
    void Deactivate() override;

    void Fields(FieldVisitor& fields) override;

private:
    Routine WatchRoutine();
    bool IsSomebodyBehind() const;
    float GetCrownAlpha() const { return _crownAlpha; }
    void SetCrownAlpha(float alpha);

    std::vector<Ref<SceneObject>> _equipmentSlots;
    /// Parts of its figure.
    std::vector<std::string> _crown;
    float _fadedAlpha = 0.5f;
    /// What the crown hides of the ground, from where the tree stands.
    Vec2 _hiddenPlace{0.0f};
    Vec2 _hiddenSize{0.0f};

    float _crownAlpha = 1.0f;
    Tween _crownFading;
    RoutineHandle _watchRoutine;
};
