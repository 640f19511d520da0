#pragma once

#include "engine/core/Event.h"
#include "framework/entities/EntitySpawn.h"
#include "ui/screens/UI.h"

#include <cstdint>
#include <set>

class Game;
class Picture;
class Stage;
class UIButtonController;
class UICurrencyStatusGroup;
class UIGame_Acquired;
class UIGame_CurrencyDetail;
class UIGame_EquipmentsGroup;
class UIGame_GuideQuests;
class UIGame_PresetSelection;
class UIGame_SkillEquipments;
class UIGame_SubMenuGroup;
class UIGame_UserStatus;
class UIPanel;
class UIPopup;
class UIStageProgress;
class UITab;
class UITabGroup;
class UITextController;
class UIToggleController;
class UserClient;

/// The screen over the battle, at which players look for hours. It shows whatever game is loaded, rests between two,
/// and leads to all menus. There is one: UIManager::GetLoadedUIFirst<UIGame>().
class UIGame : public UI {
public:
    /// Seconds.
    static constexpr float SHOW_UPDATE_INTERVAL = 0.5f;

    /// Whether the player wants to see what the battle pays; also before there is a screen.
    static void SetDisplayAcquiredEnabled(bool isEnabled);

    // ---- the battle
    virtual void OnGameLoaded(Game& game);
    virtual void OnGameUnloaded(Game& game);
    void OnPowerSaveEnabled() override;
    void OnPowerSaveDisabled() override;

    virtual void Setup(Game& game);
    void Activate() override;
    void Deactivate() override;
    virtual void UpdateUI();
    /// In place of what showed the stage before. An empty spawn shows nothing.
    void CreateStageProgress(const EntitySpawn& spawn, Stage& stage);
    UIStageProgress* GetStageProgress() const { return _stageProgress.Get(); }

    // ---- menus
    /// As a tap on its tab does: a locked one says how it opens.
    void OpenHomeMenu(int index);
    /// And a tab in it, both by their names in the data, as soon as it is there. Whatever lies over it is closed.
    void OpenHomeMenuTab(std::string menuName, std::string tabName);
    /// A tab anywhere in that menu, both by their names in the data, with the page that it lies on; what is locked stays
    /// as it is. False until the menu is open.
    bool ChooseHomeMenuTab(std::string_view menuName, std::string_view tabName);
    /// The way to a tab anywhere in a home menu, both by their names in the data: what the player has to tap next.
    struct Way {
        /// 0 the menu, 1 a page, 2 a part of that.
        int32_t depth = 0;
        /// None when he is there, and while the menu opens.
        UITab* next = nullptr;
        /// Once it is open.
        UIPopup* menu = nullptr;
    };
    Way FindWay(std::string_view menuName, std::string_view tabName) const;
    /// As a tap on it does; nothing happens where there is none of this name.
    void PressSideMenu(std::string_view menuName);
    /// False where it isn't open.
    bool CloseCurrencyDetail();
    bool ClosePresetSelection();
    UITabGroup* GetHomeMenuGroup() const { return _homeMenuGroup.Get(); }
    UIGame_SubMenuGroup* GetSubMenuGroup() const { return _subMenuGroup.Get(); }

    // ---- its parts, for those who borrow them or put something there
    SceneObject* GetPopupContainer() const { return _popupContainer.Get(); }
    SceneObject* GetStageProgressContainer() const { return _stageProgressContainer.Get(); }
    SceneObject* GetFloatingButtonArea() const { return _floatingButtonArea.Get(); }
    UICanvasController* GetFrontCanvas() const { return _frontCanvas.Get(); }
    UIPanel* GetStaticPanel() const { return _staticPanel.Get(); }
    UIPanel* GetDynamicPanel() const { return _dynamicPanel.Get(); }
    UICurrencyStatusGroup* GetCurrencyStatusGroup() const { return _currencyStatusGroup.Get(); }
    UIGame_Acquired* GetAcquired() const { return _acquired.Get(); }
    UIGame_UserStatus* GetUserStatus() const { return _userStatus.Get(); }
    UIGame_EquipmentsGroup* GetEquipmentsGroup() const { return _equipmentsGroup.Get(); }
    UIGame_GuideQuests* GetGuideQuests() const { return _guideQuests.Get(); }
    UIButtonController* GetCameraZoomBtn() const { return _cameraZoomBtn.Get(); }
    UIToggleController* GetStageAutoToggle() const { return _stageAutoToggle.Get(); }
    UIToggleController* GetSkillAutoToggle() const { return _skillAutoToggle.Get(); }
    /// Something on a row, or in a popup, has gained a level.
    static void FlashRow(SceneObject& row);
    static void FlashPopup(SceneObject& part);
    /// What menus show then.
    const EntitySpawn& GetListItemLevelUpVFXPf() const { return _listItemLevelUpVFXPf; }
    const EntitySpawn& GetPopupLevelUpVFXPfs() const { return _popupLevelUpVFXPfs; }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    Game* GetGame() const { return _game.Get(); }
    bool IsSetup() const { return _isSetup; }
    /// What the screen shows of the player himself, once and for all.
    virtual void BindUser(UserClient& user);
    UserClient* GetUser() const;
    /// A toast that says all by itself.
    static void ShowLevelUp(const EntitySpawn& message, const Picture* icon = nullptr);
    /// Tells how the hero's power changes, as long as the screen is active.
    virtual Routine ShowPowerRoutine();

private:
    Routine OpenTabRoutine(std::string menuName, std::string tabName);
    void FoldSideMenu();
    void ToggleCurrencyDetail();
    /// Currencies that the list of all doesn't show.
    static std::set<uint32_t> GetLeftOutCurrencies();
    void ShowAcquired();
    void BindSkills();
    void UpdateModes();
    void ShowStageAuto(bool isOn);
    void ShowCameraZoom();
    void HandleStageAutoToggled(bool isOn);
    void HandleCameraZoomClicked();

    EntitySpawn _heroLevelUpVFXPf;
    EntitySpawn _listItemLevelUpVFXPf;
    EntitySpawn _popupLevelUpVFXPfs;
    Ref<SceneObject> _popupContainer;
    Ref<SceneObject> _stageProgressContainer;
    Ref<UICanvasController> _frontCanvas;
    Ref<UIPanel> _staticPanel;
    Ref<UIPanel> _dynamicPanel;
    Ref<UIButtonController> _hideMenuBtn;
    Ref<UITabGroup> _homeMenuGroup;
    Ref<UIGame_SubMenuGroup> _subMenuGroup;
    Ref<UICurrencyStatusGroup> _currencyStatusGroup;
    Ref<UIButtonController> _currencyDetailBtn;
    Ref<UIGame_CurrencyDetail> _currencyDetail;
    Ref<UIGame_Acquired> _acquired;
    Ref<SceneObject> _floatingButtonArea;
    Ref<UIGame_UserStatus> _userStatus;
    Ref<UIGame_EquipmentsGroup> _equipmentsGroup;
    Ref<UIGame_SkillEquipments> _equippedSkills;
    Ref<UIGame_GuideQuests> _guideQuests;
    Ref<UIButtonController> _presetChangeBtn;
    Ref<UIGame_PresetSelection> _presetSelection;
    Ref<UIButtonController> _cameraZoomBtn;
    Ref<UIToggleController> _stageAutoToggle;
    Ref<UITextController> _autoChallengeTxt;
    Ref<UIToggleController> _skillAutoToggle;

    Ref<Game> _game;
    Ref<UIStageProgress> _stageProgress;
    bool _isSetup = false;
    bool _isSavingPower = false;
    std::set<uint32_t> _leftOutCurrencies;
    RoutineHandle _showPowerRoutine;
    Subscriptions _whileEnabled;
    Subscription _levelUp;
};
