#pragma once

#include "engine/core/Math.h"
#include "framework/entities/WorldEntity.h"

class WorldText;

/// What a floating number says.
struct FloatingPopupArgs {
    int64_t amount = 0;
    /// Of a critical hit.
    double multiplier = 1.0;
};

/// One number that jumps out of somebody in the world, rises and fades away.
class UIFloatingPopup : public WorldEntity {
public:
    using WorldEntity::Initialize;
    virtual void Initialize(int32_t instanceId, const FloatingPopupArgs& popupArgs);

    void Fields(FieldVisitor& fields) override;

protected:
    WorldText& GetTxt() const { return *_txt; }

private:
    Routine LifeRoutine();
    void Move();

    Ref<WorldText> _txt;
    float _duration = 1.0f;

    /// Upwards; each one a little different if it says so.
    Vec3 _moveDir{0.0f, 1.0f, 0.0f};
    bool _hasRand = false;
    Vec3 _moveDirRandMin{0.0f};
    Vec3 _moveDirRandMax{0.0f};
    float _moveDuration = 0.75f;
    float _moveDist = 1.0f;
    /// Of its size, from which it springs up at first.
    float _startScale = 0.4f;
    float _fadeAlpha = 0.0f;
    float _fadeDuration = 0.7f;
    float _fadeDelay = 0.3f;
};
