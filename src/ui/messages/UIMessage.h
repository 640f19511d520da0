#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/RectTransform.h"
#include "framework/entities/WorldEntity.h"
#include "framework/ui/UITextArgs.h"

class Image;
class SoundClip;
class UITextController;

/// One toast. It goes by itself. The same once more counts up, and begins its time anew; one that counts on shows the
/// latest number instead.
class UIMessage final : public WorldEntity {
public:
    using Needs = RectTransform;

    using WorldEntity::Initialize;
    void Initialize(int32_t instanceId, const UITextArgs& textArgs, int32_t count = 1);
    const UITextArgs& GetTextArgs() const { return _textArgs; }
    /// What it would say once more, if with another number.
    bool IsSame(const UITextArgs& textArgs) const;
    void Repeat(const UITextArgs& textArgs, int32_t count);
    bool IsAboutBattle() const { return _isAboutBattle; }

    void Fields(FieldVisitor& fields) override;
    void OnDisable() override;

private:
    Routine LifeRoutine();
    void ShowText();
    void ShowCount();
    void EndFade();

    /// Without one it stays until somebody destroys it.
    float _lifeSpan = 1.0f;
    /// How much of that it takes to fade away, if it has a canvas group.
    float _fadeDuration = 0.25f;
    /// It also goes while the game stands still.
    bool _isRealTime = false;
    /// It never lies over a popup.
    bool _isAboutBattle = false;
    /// The same text with another number takes its place.
    bool _countsOn = false;
    const SoundClip* _audioClip = nullptr;
    /// How often it was said, where that is more than once. Not every toast has one.
    Ref<UITextController> _countTxt;
    /// Shows the picture that comes with the text. Not every toast has one.
    Ref<Image> _iconImg;

    UITextArgs _textArgs;
    int32_t _count = 1;
    RoutineHandle _life;
    Tween _fade;
};
