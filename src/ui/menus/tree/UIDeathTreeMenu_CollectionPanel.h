#pragma once

#include "progression/enemies/EnemyCollectionItem.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"
#include "ui/widgets/UIReadyLook.h"

/// A kind of enemy: a shadow until the first of them has fallen.
class UIDeathTreeMenu_CollectionPanelItem final : public UIRow<EnemyCollectionItem> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _btn{this, "."};
    UIPart<Image> _iconImg{this, "Icon"};
    UIPart<UITextController> _nameTxt{this, "Name"};
    UIPart<UITextController> _levelTxt{this, "Level"};
    UIPart<UITextController> _abilityTxt{this, "Ability"};
    UIPart<UISlicedBar> _bar{this, "Bar"};
    UIPart<UINotification> _notification{this, "RedDot"};
};

/// All that the player knows of his enemies.
class UIDeathTreeMenu_CollectionPanel final : public UIPanel {
public:
    void UpdateUI() override;
    const EntitySpawn& GetDetailPopupSpawn() const { return _detailPopupSpawn; }
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    void UpdateCompleteAllUI();

    UIRows<UIDeathTreeMenu_CollectionPanelItem> _rows{this, "List/Content"};
    UIPart<UIButtonController> _completeAllBtn{this, "All"};
    UIPart<UIReadyLook> _completeAllLook{this, "All"};
    EntitySpawn _detailPopupSpawn;
};

/// One of them large, and what its next level takes: enough of them, or at once something else.
class UIDeathTreeMenu_CollectionDetail final : public UIDetail<EnemyCollectionItem> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIDeathTreeMenu_CollectionPanelItem> _item{this, "Contents/Body/Head/Item"};
    UIPart<UIButtonController> _levelUpBtn{this, "Contents/Body/Buttons/LevelUp"};
    UIPart<UIReadyLook> _levelUpLook{this, "Contents/Body/Buttons/LevelUp"};
    UIPart<UISpendablePointerButtonController> _immediateLevelUpBtn{this, "Contents/Body/Buttons/Now"};
};
