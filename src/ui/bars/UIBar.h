#pragma once

#include "ui/bars/UISlicedBar.h"

/// The same bar for those who refresh it like any other widget.
class UIBar : public UISlicedBar {
public:
    void UpdateUI(float fill) { SetValue(fill); }
    void UpdateUI(int64_t amount, int64_t maxAmount) { SetValue(amount, maxAmount); }
    void UpdateUI(float fill, std::string_view fillStr, bool localize) { SetValue(fill, fillStr, localize); }
    void DOUpdateUI(float fill, float duration) { DOSetValue(fill, duration); }
    void KillTweener() { KillDOSetValue(); }
    bool IsTweenerRunning() const { return IsMoving(); }
};

/// How far the next skill of a boss is charged.
class UISkillBar final : public UIBar {};

/// A level, and how far it is to the next.
class UILevelBar final : public UIBar {
public:
    using UIBar::UpdateUI;
    /// There is no place for the experience in words.
    void UpdateUI(std::string_view level, std::string_view exp, float normalizedExp);
    void UpdateMaxUI(std::string_view level) { UpdateUI(level, "", 1.0f); }

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UITextController> _levelTxt;
};
