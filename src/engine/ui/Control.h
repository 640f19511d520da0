#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Ref.h"
#include "engine/scene/Component.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/RectTransform.h"

class Image;
class Picture;
class SoundClip;

/// Base of what is used with a finger: buttons, toggles, sliders. It looks as it is: where its picture is `name`, it
/// becomes `name_pressed`, `name_highlighted` and `name_disabled`, as far as there are such pictures.
class Control : public Component, public IPressHandler {
public:
    using Needs = RectTransform;

    enum class EState {
        Normal,
        /// Under a mouse.
        Highlighted,
        Pressed,
        Disabled,
    };

    EState GetState() const { return _state; }

    /// One that isn't usable looks disabled, and clicks do nothing.
    bool IsUsable() const { return _isUsable; }
    void SetUsable(bool isUsable);
    /// What it looks like while nothing happens; its other looks go with it.
    void SetPicture(const Picture* picture);
    /// A click counts now: it is usable, and so are all groups that it is in.
    bool IsReady() const;

    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnPointerExit(const PointerEvent& event) override;
    void OnHover(bool isOver) override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    void PlaySound() const;
    virtual void OnStateChanged(EState state) {}

private:
    Image* FindImage() const;
    void Refresh();
    void ShowPicture();
    void ShowState(EState state);

    bool _isUsable = true;
    /// None: the one beside it.
    Ref<Image> _image;
    /// Where its picture has no disabled look of its own.
    const Picture* _disabledPicture = nullptr;
    /// What lies on it: sinks in when it is pressed, and is faint when it is disabled.
    Ref<SceneObject> _face;
    float _sinking = 6.0f;
    /// Of a click that counts.
    const SoundClip* _sound = nullptr;

    EState _state = EState::Normal;
    Tween _spring;
    bool _isPressed = false;
    bool _isHovered = false;
    /// What its image shows while nothing happens.
    const Picture* _normalPicture = nullptr;
};
