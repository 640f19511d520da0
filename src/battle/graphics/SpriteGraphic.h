#pragma once

#include "battle/graphics/RendererGraphic.h"
#include "engine/animation/Tween.h"

/// The usual look of an entity: it fades in and out, and lightens when it is hit.
class SpriteGraphic : public RendererGraphic {
public:
    void Initialize(WorldGameEntity& entity) override;
    void Activate() override;
    void Deactivate() override;
    void Fade(float from, float to, float duration) override;
    /// One at a time. A living figure also flinches.
    void Flash(float duration) override;

    void Fields(FieldVisitor& fields) override;

private:
    /// Seconds in which it keeps its colours.
    static constexpr float FLASH_PAUSE = 0.25f;

    Routine FlashRoutine(float duration);

    /// How it lightens; null: as the game's settings say. What is large and often struck would flicker so.
    const Material* _flashMaterial = nullptr;
    Tween _fading;
    RoutineHandle _flashRoutine;
};
