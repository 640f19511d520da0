#pragma once

#include "framework/ui/IReward.h"
#include "ui/panels/UIWidgets.h"

#include <memory>

/// The cell of one thing that comes out of a chest.
class UIChestMenu_ChestOpen_PanelItem final : public UIView {
public:
    /// It keeps its place, and can't be seen until it springs.
    void Setup(std::shared_ptr<const IReward> reward);
    /// Below it, where it is the only one.
    void ShowName();
    /// Out of this place of the interface into its cell, where it lights up.
    void Spring(Vec3 from);
    int32_t GetGrade() const { return _reward->GetGrade().value_or(0); }

private:
    Routine LandRoutine();

    /// In seconds.
    static constexpr float FlightDuration = 0.15f;

    UIPart<SceneObject> _body{this, "Body"};
    UIPart<Image> _raysImg{this, "Body/Rays"};
    UIPart<Image> _frameImg{this, "Body/Frame"};
    UIPart<Image> _iconImg{this, "Body/Icon"};
    UIPart<Image> _flashImg{this, "Body/Flash"};
    UIPart<UITextController> _amountTxt{this, "Body/Amount"};
    UIPart<UITextController> _nameTxt{this, "Body/Name"};
    std::shared_ptr<const IReward> _reward;
};
