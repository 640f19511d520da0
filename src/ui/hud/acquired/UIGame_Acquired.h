#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <cstdint>
#include <deque>
#include <vector>

class Picture;
class UIGame_AcquiredSlot;

struct ReceivedReward {
    const Picture* Icon = nullptr;
    int64_t Amount = 0;
};

/// Tells line by line what the battle has just paid: the newest at the bottom, and widest.
class UIGame_Acquired final : public Component {
public:
    /// What was paid at once. It is dropped whole where too much waits already, or while this can't be seen.
    void AddRewards(const std::vector<ReceivedReward>& rewards);
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _rewarded.Reset(); }
    void OnUpdate() override;

private:
    void ShowNext();

    Ref<SceneObject> _container;
    /// From one reward to the next, in seconds.
    float _updateInterval = 0.05f;
    float _minWidth = 320.0f;
    float _widthDelta = 20.0f;
    int32_t _maxQueue = 40;

    std::vector<Ref<UIGame_AcquiredSlot>> _slots;
    size_t _nextSlotIndex = 0;
    std::deque<ReceivedReward> _rewardQueue;
    double _nextUpdateTime = 0.0;
    Subscription _rewarded;
};
