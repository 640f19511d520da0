#pragma once

#include "engine/animation/Tween.h"
#include "engine/core/Ref.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <string_view>

class CanvasGroup;
class Image;
class UITextController;

/// A bar that shows how far something has come, at once or by moving there, and may say it in a text too.
class UISlicedBar : public Component {
public:
    /// Full.
    virtual void Initialize() { SetValue(1.0f); }

    virtual void SetValue(float fill);
    /// "3/4"
    virtual void SetValue(int64_t amount, int64_t maxAmount);
    virtual void SetValue(float fill, std::string_view fillStr, bool localize);
    /// Sets out from where it is; only one such movement goes on at a time.
    virtual void DOSetValue(float fill, float duration, EEase ease = EEase::OutQuad);
    void KillDOSetValue() { _valueTweener.Kill(); }
    float GetValue() const;

    void Activate() { SetEnabled(true); }
    void Deactivate() { SetEnabled(false); }
    void Show();
    void Hide();

    UITextController* GetProgressTxt() const { return _progressTxt.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnDisable() override { KillDOSetValue(); }

protected:
    bool IsMoving() const { return _valueTweener.IsRunning(); }

private:
    Ref<Image> _fillImg;
    Ref<UITextController> _progressTxt;
    Tween _valueTweener;
};
