#pragma once

#include "engine/core/Math.h"
#include "engine/core/Task.h"
#include "engine/scene/Component.h"
#include "framework/entities/EntitySpawn.h"
#include "ui/numbers/UIFloatingPopup.h"

#include <deque>
#include <vector>

/// Shows the numbers of hits and heals over those they concern, in the world. They wait for the next beat, while it is
/// switched off for the first one afterwards, and what is too much is dropped. None covers another that is still read:
/// it takes the next free row above.
class UIFloatingPopupGenerator final : public Component {
public:
    // Which of its kinds of numbers.
    static constexpr int DefaultDamageFpId = 0;
    static constexpr int CriticalDamageFpId = 1;
    static constexpr int HealFpId = 2;
    static constexpr int LossFpId = 3;

    /// Off: the player doesn't want to see any.
    static bool IsGlobalEnabled();
    static void SetGlobalEnabled(bool isEnabled);

    void ShowFloatingPopup(int index, Vec3 pos, FloatingPopupArgs args);
    /// Those that wait.
    void ClearAll() { _queue.clear(); }

    void Activate() { SetEnabled(true); }
    void Deactivate() { SetEnabled(false); }

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override { _showRoutine = StartRoutine(ShowRoutine()); }
    void OnDisable() override { _showRoutine.Stop(); }

private:
    struct FloatingPopupRequest {
        EntitySpawn spawn;
        Vec3 position;
        FloatingPopupArgs args;
    };

    /// What is still read, as the screen shows it.
    struct ShownNumber {
        float x;
        float halfWidth;
        /// Both in world units.
        float bottom;
        float top;
        double until;
    };

    /// Lifts a number over those that are still read. False: there is no room, and it would only hide them.
    bool FindRoom(FloatingPopupRequest& request);
    Routine ShowRoutine();
    Task<> ShowAsync(FloatingPopupRequest request);

    std::vector<EntitySpawn> _floatingPopupSpawns;
    float _interval = 0.1f;
    int32_t _maxQueue = 20;
    /// In world units.
    float _rowHeight = 0.4f;
    int32_t _maxRows = 5;
    /// Critical ones may rise higher by so many.
    int32_t _criticalRows = 3;
    /// Seconds, after which the next may lie over it.
    float _readDuration = 0.6f;

    std::deque<FloatingPopupRequest> _queue;
    std::vector<ShownNumber> _shown;
    RoutineHandle _showRoutine;
};
