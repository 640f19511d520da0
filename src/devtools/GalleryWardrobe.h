#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

#include <memory>
#include <vector>

class Chest;
class ChestData;
class HeroPower;
class Image;
class Rewards;
class UINotification;
class UISlicedBar;
class UITextController;

/// The page of the gallery with a chest to open, and with what the hero wears of it.
class GalleryWardrobe final : public Component {
public:
    GalleryWardrobe();
    ~GalleryWardrobe() override;

    // What its buttons do.
    void OpenChest();
    /// The lowest that is there to take.
    void TakeLevelReward();
    void WearBest();
    void Synthesize();
    void UseNextPreset();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    /// As soon as the player has his things.
    Routine FollowRoutine();
    void ShowChest();
    void ShowWorn();
    void ShowPower();

    const ChestData* _chestData = nullptr;
    Ref<UITextController> _chestLevelTxt;
    Ref<UISlicedBar> _chestBar;
    Ref<UINotification> _levelRewardDot;
    /// By grade.
    std::vector<Ref<UITextController>> _rateTxts;
    /// One for each thing that he wears: its frame, with the icon and the level below.
    std::vector<Ref<SceneObject>> _slots;
    Ref<UITextController> _presetTxt;
    Ref<UITextController> _powerTxt;

    std::unique_ptr<Chest> _chest;
    std::unique_ptr<HeroPower> _power;
    Subscriptions _whileEnabled;
};
