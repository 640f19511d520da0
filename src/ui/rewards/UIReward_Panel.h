#pragma once

#include "framework/ui/IReward.h"
#include "ui/panels/UIPanel.h"

#include <memory>
#include <vector>

class Prefab;
class SoundClip;
class UIReward_PanelSlot;

/// A grid of rewards that flash up one after the other. Cells that were once needed stay for the next time.
class UIReward_Panel final : public UIPanel {
public:
    using UIPanel::Setup;
    /// None of them can be seen yet.
    void Setup(const std::vector<std::shared_ptr<const IReward>>& rewards, bool showName);
    /// From the first one on, also when it was under way. Happens by itself whenever the panel is shown.
    void FlashAndUpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override { FlashAndUpdateUI(); }

private:
    Routine FlashRoutine();

    const Prefab* _slotPf = nullptr;
    Ref<SceneObject> _slotContainer;
    /// Seconds from one to the next.
    float _flashDelay = 0.08f;
    const SoundClip* _audioClip = nullptr;

    std::vector<Ref<UIReward_PanelSlot>> _slots;
    RoutineHandle _flashes;
};
