#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/RectTransform.h"
#include "framework/entities/WorldEntity.h"
#include "framework/ui/UITextArgs.h"

class SoundClip;

/// One toast. It goes by itself.
class UIMessage final : public WorldEntity {
public:
    using Needs = RectTransform;

    using WorldEntity::Initialize;
    void Initialize(int32_t instanceId, const UITextArgs& textArgs);

    void Fields(FieldVisitor& fields) override;
    void OnDisable() override;

private:
    Routine LifeRoutine();

    /// Without one it stays until somebody destroys it.
    float _lifeSpan = 1.0f;
    /// How much of that it takes to fade away, if it has a canvas group.
    float _fadeDuration = 0.25f;
    /// It also goes while the game stands still.
    bool _isRealTime = false;
    const SoundClip* _audioClip = nullptr;
    Tween _fade;
};
