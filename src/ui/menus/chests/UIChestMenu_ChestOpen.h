#pragma once

#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "framework/ui/UIPopupArgs.h"
#include "progression/rewards/Rewards.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/panels/UIWidgets.h"
#include "ui/popups/IUIPopupListener.h"
#include "ui/rewards/UIRewardSlot.h"

class ProductProgress;
class SoundClip;

struct UIChestMenu_ChestOpen_PopupArgs : UIPopupArgs {
    ProductProgress* Product = nullptr;
    ::Rewards Rewards;
    bool HasGainedLevel = false;
};

/// One thing that comes out of the chest.
class UIChestMenu_ChestOpen_PanelItem final : public UIView {
public:
    void Setup(std::shared_ptr<const IReward> reward) { _reward = std::move(reward); }
    void HideNow();
    /// Out of this place, which is one of the interface.
    void Spring(Vec3 from);
    int GetGrade() const { return _reward ? _reward->GetGrade().value_or(0) : 0; }

private:
    Routine LandRoutine();

    UIPart<SceneObject> _body{this, "Body"};
    UIPart<SceneObject> _rays{this, "Body/Rays"};
    UIPart<Image> _frameImg{this, "Body/Frame"};
    UIPart<Image> _iconImg{this, "Body/Icon"};
    UIPart<Image> _flashImg{this, "Body/Flash"};
    UIPart<UITextController> _amountTxt{this, "Body/Amount"};
    std::shared_ptr<const IReward> _reward;
};

/// The chest opens, and what was in it jumps out.
class UIChestMenu_ChestOpen final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnDisable() override;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_user; }

private:
    int GetOpenMultiplier() const;
    Routine OpenRoutine(bool isFirst, std::vector<Ref<UIChestMenu_ChestOpen_PanelItem>> items);
    Routine AutoBuyRoutine(size_t index);
    void SetRevealing(bool isRevealing);
    void Press(size_t index);

    UIPart<ScrollView> _scroll{this, "Contents/Body"};
    UIPart<UICurrencyStatus> _gems{this, "Contents/Gems"};
    UIPart<SceneObject> _stand{this, "Contents/Body/All/Chest/Stand"};
    UIPart<SceneObject> _closed{this, "Contents/Body/All/Chest/Stand/Closed"};
    UIPart<SceneObject> _open{this, "Contents/Body/All/Chest/Stand/Open"};
    UIPart<SceneObject> _burst{this, "Contents/Body/All/Chest/Stand/Burst"};
    UIRows<UIChestMenu_ChestOpen_PanelItem> _slots{this, "Contents/Body/All/Cells", "slot"};
    UIPart<UITextController> _levelTxt{this, "Contents/Level"};
    UIPart<UISlicedBar> _levelBar{this, "Contents/Bar"};
    UIPart<SceneObject> _bottom{this, "Contents/Bottom"};
    UIPart<UITabGroup> _tabGroup{this, "Contents/Multipliers"};
    UIPart<Toggle> _autoToggle{this, "Contents/Auto"};

    float _fadeDelay = 0.03f;
    float _autoBuyRoutineDelay = 1.2f;
    const SoundClip* _audioClip = nullptr;
    const SoundClip* _againClip = nullptr;
    const SoundClip* _rareClip = nullptr;

    UserClient* _user = nullptr;
    ProductProgress* _product = nullptr;
    bool _isBuying = false;
    bool _hasGainedLevel = false;
    RoutineHandle _openRoutine;
    RoutineHandle _autoBuyRoutine;
};
