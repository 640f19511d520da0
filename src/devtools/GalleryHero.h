#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"

class InventoryItem;
class InventoryItemData;
class Stat;
class UIAbilitySlotGroup;
class UISlicedBar;
class UISpendablePointerButtonController;
class UITextController;

/// The player's hero on the gallery's growth page. A won fight brings him experience and dice; the points of his levels
/// and the dice make him stronger.
class GalleryHero final : public Component {
public:
    /// What its button does.
    void WinFight();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override { _whileEnabled.Reset(); }

private:
    /// As soon as the player has his things.
    Routine FollowRoutine();
    void Train();
    void Roll();
    void ShowLevel();
    void ShowStat();
    void ShowRanks();

    const InventoryItemData* _diceData = nullptr;
    Ref<UITextController> _levelTxt;
    Ref<UISlicedBar> _expBar;
    Ref<UITextController> _statTxt;
    Ref<UITextController> _statLevelTxt;
    Ref<UISpendablePointerButtonController> _trainBtn;
    Ref<UIAbilitySlotGroup> _abilityGroup;
    /// Shown in its place until the first roll.
    Ref<SceneObject> _noAbility;
    Ref<UISpendablePointerButtonController> _diceBtn;

    Ref<InventoryItem> _dice;
    /// The first that he can train.
    Ref<Stat> _stat;
    Subscriptions _whileEnabled;
};
