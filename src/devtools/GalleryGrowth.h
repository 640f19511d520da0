#pragma once

#include "devtools/GallerySamples.h"
#include "engine/scene/Component.h"

#include <vector>

class UIAbilitySlotGroup;
class UILock;
class UINotification;
class UISlicedBar;
class UISpendablePointerButtonController;
class UITextController;

/// The page of the gallery with what grows, is locked, or is given.
class GalleryGrowth final : public Component {
public:
    GalleryGrowth();

    // What its buttons do.
    void GainGold() { _gold.Gain(100'000); }
    void Unlock();
    void OpenFewRewards() { OpenRewards(3, false); }
    void OpenManyRewards() { OpenRewards(12, true); }

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    void LevelUp();
    void ShowLevel();
    void OpenRewards(size_t count, bool showName);

    Ref<UISpendablePointerButtonController> _levelUpBtn;
    Ref<UISlicedBar> _levelBar;
    Ref<UITextController> _levelTxt;
    Ref<UITextController> _goldTxt;
    Ref<UIAbilitySlotGroup> _abilityGroup;
    /// They fill whenever the page opens.
    std::vector<Ref<UISlicedBar>> _bars;
    std::vector<Ref<UILock>> _uiLocks;
    std::vector<Ref<UINotification>> _uiNotifications;

    SampleSpend _gold;
    SampleLock _lock;
    SampleNotification _notification;
    SampleAbility _abilities[3];
    int64_t _level = 1;
    Subscriptions _whileEnabled;
};
