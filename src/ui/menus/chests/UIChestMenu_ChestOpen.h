#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "progression/rewards/Rewards.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/hud/currencies/UICurrencyStatus.h"
#include "ui/menus/chests/UIChestMenu_ChestOpen_PanelItem.h"
#include "ui/menus/chests/UIChestOpenButtons.h"
#include "ui/panels/UIPopupView.h"

class ProductProgress;
class SoundClip;

struct UIChestMenu_ChestOpen_PopupArgs : UIPopupArgs {
    Ref<ProductProgress> Product;
    ::Rewards Rewards;
    bool HasGainedLevel = false;
};

/// A chest opens, and what was in it springs out, one thing after the other. It can be opened again from here, many times
/// at once, or by itself until the player or his gems have had enough.
class UIChestMenu_ChestOpen final : public UIPopupView {
public:
    /// Also for what was bought from here: then it opens again.
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnDisable() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    using Items = std::vector<Ref<UIChestMenu_ChestOpen_PanelItem>>;

    /// How things share the room, by how many there are: few are large, come one by one, and leave the chest more room.
    struct Share {
        /// For up to so many things. 0: for any number.
        int32_t most = 0;
        int32_t columns = 6;
        float cell = 144.0f;
        float spacing = 10.0f;
        float sceneHeight = 350.0f;
        float chestScale = 1.0f;
        /// Seconds between two things.
        float delay = 0.03f;

        void Fields(FieldVisitor& fields);
    };
    void ShareRoom(size_t count);

    // ---- the reveal
    Routine OpenRoutine(bool isClosed, Items items);
    Routine ShakeRoutine();
    void LeapOpen();
    /// Before something great comes.
    Routine HoldBreathRoutine();
    /// Nothing can be closed or bought meanwhile.
    void SetRevealing(bool isRevealing);

    // ---- buying from here
    int32_t GetOpenMultiplier() const;
    void HandleOpenClicked(int32_t argIndex);
    /// `isStopped` becomes true when it is refused.
    void Buy(int32_t argIndex, std::shared_ptr<bool> isStopped);
    Routine AutoBuyRoutine(int32_t argIndex);

    UIPart<ScrollView> _scroll{this, "Contents/Body"};
    UIPart<RectTransform> _scene{this, "Contents/Body/All/Chest"};
    UIPart<Image> _skyImg{this, "Contents/Body/All/Chest/Scene/View/Stage/Night"};
    UIPart<SceneObject> _stand{this, "Contents/Body/All/Chest/Stand"};
    UIPart<Image> _closed{this, "Contents/Body/All/Chest/Stand/Closed"};
    UIPart<Image> _open{this, "Contents/Body/All/Chest/Stand/Open"};
    UIPart<SceneObject> _burst{this, "Contents/Body/All/Chest/Stand/Burst"};
    UIPart<GridLayout> _cells{this, "Contents/Body/All/Cells"};
    UIRows<UIChestMenu_ChestOpen_PanelItem> _slots{this, "Contents/Body/All/Cells", "slot"};
    UIPart<UICurrencyStatus> _gems{this, "Contents/Gems"};
    UIPart<UITextController> _levelTxt{this, "Contents/Level"};
    UIPart<UISlicedBar> _levelBar{this, "Contents/Bar"};
    UIPart<UITabGroup> _tabGroup{this, "Contents/Multipliers"};
    UIPart<Toggle> _autoToggle{this, "Contents/Auto"};
    UIPart<UIChestOpenButtons> _chestOpenBtns{this, "Contents/Open"};

    /// One for each tab.
    std::vector<int32_t> _multipliers;
    /// The smallest first.
    std::vector<Share> _shares;
    /// Both in seconds: before something great, and between two automatic purchases.
    float _breathDuration = 0.35f;
    float _autoBuyRoutineDelay = 1.2f;
    const SoundClip* _openClip = nullptr;
    const SoundClip* _againClip = nullptr;
    const SoundClip* _rareClip = nullptr;

    Ref<ProductProgress> _product;
    Share _share;
    bool _hasGainedLevel = false;
    bool _isBuying = false;
    RoutineHandle _openRoutine;
    RoutineHandle _autoBuyRoutine;
};
