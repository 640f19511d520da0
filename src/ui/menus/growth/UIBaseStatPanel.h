#pragma once

#include "ui/menus/growth/UIGrowthPanel.h"

class StatSystem;
class UIButtonController;
class UITextController;

/// The page on which a unit's stats are trained with the points that its levels bring, and which can give them back.
class UIBaseStatPanel : public UIGrowthPanel {
public:
    Price GetLevelUpPrice(const GrowthLine& line) const override;
    TryResult LevelUp(GrowthLine& line) override;
    /// All points are free again; a refusal is told. Whether it was done.
    bool ResetStats();

    void Setup(UserClient* user) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    /// Those of the user.
    virtual StatSystem& GetStats() const = 0;
    const LevelUpOptions* GetLevelUpOptions() const override;
    virtual void HandleStatPointResetBtnClicked() = 0;

private:
    void FollowPoints();
    void UpdateStatPointUI();

    Ref<UITextController> _statPointTxt;
    Ref<UIButtonController> _statPointResetBtn;

    Subscriptions _whileEnabled;
    Subscription _pointsChanged;
};
