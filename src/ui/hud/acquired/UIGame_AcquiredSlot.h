#pragma once

#include "ui/hud/acquired/UIGame_Acquired.h"

class CanvasGroup;
class UIRewardSlot;

/// One line of what was paid. It can't be seen while it is empty.
class UIGame_AcquiredSlot final : public Component {
public:
    void ClearRewards() { _rewards.clear(); }
    /// As many as it has places.
    void AddReward(const Picture* icon, int64_t amount);
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;

private:
    Ref<CanvasGroup> _backgroundCg;
    std::vector<Ref<UIRewardSlot>> _uiRewards;
    std::vector<ReceivedReward> _rewards;
};
