#pragma once

#include "engine/core/Math.h"
#include "ui/rewards/UIRewardSlot.h"

/// A cell of the reward popup, which flashes up when its turn comes.
class UIReward_PanelSlot final : public UIRewardSlot {
public:
    /// In so many seconds of real time; until then it only keeps its place.
    void FlashAfter(float delay);
    /// So large are its frame, and what stands in it.
    void SetSide(float side);

    void Fields(FieldVisitor& fields) override;

private:
    Routine FlashRoutine(float delay);

    /// White, over everything.
    Ref<Image> _flashImg;
    float _flashDuration = 0.35f;
    /// That of its prefab.
    float _usualSide = 176.0f;
    Vec3 _punchScale{0.25f, 0.25f, 0.0f};
    float _punchDuration = 0.35f;
};
