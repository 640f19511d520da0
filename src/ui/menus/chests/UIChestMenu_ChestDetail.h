#pragma once

#include "progression/rewards/Chest.h"
#include "ui/panels/UIWidgets.h"

/// How often things of one grade come out.
class UIChestDetail_PanelRate final : public UIView {
public:
    void Setup(std::string_view gradeKey, Color gradeColor, const std::string& rate);

private:
    UIPart<UITextController> _gradeTxt{this, "Grade"};
    UIPart<UITextController> _currentRateTxt{this, "Rate"};
};

/// What comes out of a chest, at each of its levels.
class UIChestMenu_ChestDetail final : public UIDetail<Chest> {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void Show(int32_t level);

    /// Decimals of the rates.
    int32_t _ratePoint = 3;
    UIPart<UITextController> _levelTxt{this, "Contents/Body/Pager/Level"};
    UIPart<UIButtonController> _prevBtn{this, "Contents/Body/Pager/Previous"};
    UIPart<UIButtonController> _nextBtn{this, "Contents/Body/Pager/Next"};
    /// From grade 0 on.
    UIPart<SceneObject> _spawnRateContainer{this, "Contents/Body/Rates"};
    int32_t _targetLevel = 0;
};
