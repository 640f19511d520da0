/*
 * Runs the screen over the battle: it binds its parts to the loaded game and its local user,
 * refreshes them, and passes taps on to the settings and lists behind them. A game is stored and
 * set up first, then the screen is activated and updated, since both of these reach the user
 * through the stored game. The user is bound once, the skills with each game. Handlers of widgets
 * last while the component is enabled; the level-up handler and the power routine last while the
 * screen is active.
 */
#include "ui/hud/UIGame.h"

#include "app/settings/GameSettings.h"
#include "app/settings/SettingManager.h"
#include "battle/game/Game.h"
#include "battle/graphics/HeroLook.h"
#include "battle/units/IPlayerGo.h"
#include "engine/core/SharedState.h"
#include "engine/ui/Texts.h"
#include "framework/entities/EntityManager.h"
#include "framework/LocalizedTextKey.h"
#include "framework/ui/GameUi.h"
#include "progression/equipment/PetStatus.h"
#include "progression/growth/LevelSystem.h"
#include "progression/hero/Hero.h"
#include "progression/items/Collections.h"
#include "progression/items/Inventory.h"
#include "progression/skills/SkillEquipments.h"
#include "progression/stats/HeroPowerTracer.h"
#include "stages/progress/StageProgresses.h"
#include "state/UserClient.h"
#include "ui/hud/acquired/UIGame_Acquired.h"
#include "ui/hud/currencies/UICurrencyStatusGroup.h"
#include "ui/hud/currencies/UIGame_CurrencyDetail.h"
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"
#include "ui/hud/equipments/UIGame_PresetSelection.h"
#include "ui/hud/equipments/UIGame_SkillEquipments.h"
#include "ui/hud/menus/UIGame_BoosterGroup.h"
#include "ui/hud/menus/UIGame_SubMenuGroup.h"
#include "ui/hud/overlays/UIOverlayGenerator.h"
#include "ui/hud/quests/UIGame_GuideQuests.h"
#include "ui/hud/stage/UIStageProgress.h"
#include "ui/hud/status/UIGame_UserStatus.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/numbers/UIFloatingPopupGenerator.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"
#include "ui/widgets/UIToggleController.h"

// Kept outside the screen, so a choice made before one is loaded still counts once it is there.
static SharedState<bool> isAcquiredDisplayed;

void UIGame::Fields(FieldVisitor& fields) {
    UI::Fields(fields);
    fields("heroLevelUpVFXPf", _heroLevelUpVFXPf)("listItemLevelUpVFXPf", _listItemLevelUpVFXPf)("popupLevelUpVFXPfs", _popupLevelUpVFXPfs);
    fields("popupContainer", _popupContainer)("stageProgressContainer", _stageProgressContainer)("frontCanvas", _frontCanvas);
    fields("staticPanel", _staticPanel)("dynamicPanel", _dynamicPanel);
    fields("hideMenuBtn", _hideMenuBtn)("homeMenuGroup", _homeMenuGroup)("subMenuGroup", _subMenuGroup);
    fields("currencyStatusGroup", _currencyStatusGroup)("currencyDetailBtn", _currencyDetailBtn)("currencyDetail", _currencyDetail)("acquired", _acquired);
    fields("floatingButtonArea", _floatingButtonArea)("userStatus", _userStatus)("guideQuests", _guideQuests);
    fields("equipmentsGroup", _equipmentsGroup)("equippedSkills", _equippedSkills)("presetChangeBtn", _presetChangeBtn)("presetSelection", _presetSelection);
    fields("cameraZoomBtn", _cameraZoomBtn)("stageAutoToggle", _stageAutoToggle)("autoChallengeTxt", _autoChallengeTxt)("skillAutoToggle", _skillAutoToggle);
}

void UIGame::OnEnable() {
    UI::OnEnable();
    // Numbers are written in other ways, too.
    _whileEnabled += Texts::GetLanguageChangedEvent().Add([this] {
        // Before the first setup the parts have no user to draw from.
        if (_isSetup) UpdateUI();
    });
    _whileEnabled += _hideMenuBtn->GetButton().OnClickedEvent.Add([this] { FoldSideMenu(); });
    _whileEnabled += _currencyDetailBtn->GetButton().OnClickedEvent.Add([this] { ToggleCurrencyDetail(); });
    // It would lie over the menu.
    _whileEnabled += _homeMenuGroup->OnActivatedTabChangedEvent.Add([this] { CloseCurrencyDetail(); });
    _whileEnabled += _presetChangeBtn->GetButton().OnClickedEvent.Add([this] { _presetSelection->Show(); });
    _whileEnabled += _cameraZoomBtn->GetButton().OnClickedEvent.Add([this] { HandleCameraZoomClicked(); });
    _whileEnabled += _stageAutoToggle->GetToggle().OnValueChangedEvent.Add([this](bool isOn) { HandleStageAutoToggled(isOn); });
    _whileEnabled += _skillAutoToggle->GetToggle().OnValueChangedEvent.Add([this](bool isOn) {
        if (GetUser()) GetUser()->GetHero().GetSkillEquipments().ToggleAutoCast(isOn);
    });
}

void UIGame::OnDisable() {
    UI::OnDisable();
    // Drops all that OnEnable added. Otherwise a tap would count twice after the screen is enabled
    // again.
    _whileEnabled.Reset();
}

// ---- the battle

void UIGame::OnGameLoaded(Game& game) {
    Setup(game);
    // The new game is bound even so, which is why OnPowerSaveDisabled only has to activate and
    // update.
    if (_isSavingPower) return;
    Activate();
    UpdateUI();
}

// The stored game and the setup flag stay as they are. The next load replaces the game and doesn't
// bind the user again.
void UIGame::OnGameUnloaded(Game&) {
    if (UIOverlayGenerator* overlays = UIManager::OverlayGenerator().Get()) overlays->ClearAll();
    if (UIMessageGenerator* messages = UIManager::MessageGenerator().Get()) messages->ClearAll(false);
    if (UIFloatingPopupGenerator* numbers = UIManager::FloatingPopupGenerator().Get()) numbers->ClearAll();
    Deactivate();
}

void UIGame::OnPowerSaveEnabled() {
    // From here on a game that loads is only set up, and the screen stays at rest until saving
    // ends.
    _isSavingPower = true;
    GameUi::Get().ClosePopupAll();
    Deactivate();
}

void UIGame::OnPowerSaveDisabled() {
    _isSavingPower = false;
    Activate();
    UpdateUI();
}

void UIGame::Setup(Game& game) {
    _game = &game;
    UserClient* user = GetUser();
    // The setup flag stays false without a user, so the next game tries again to bind one.
    if (!user) return;
    BindSkills();
    if (!_isSetup) BindUser(*user);
    _isSetup = true;
}

// Null before the first game, and when the game has no local user.
UserClient* UIGame::GetUser() const { return _game ? _game->GetLocalUser() : nullptr; }

// Each stage has a new unit for the hero, and only that can cast.
void UIGame::BindSkills() {
    // The game and its user must be there; Setup has checked both. The player's unit may be
    // missing, and then the skills get no caster.
    const IPlayerGo* player = _game->GetLocalPlayer();
    _equippedSkills->Setup(GetUser()->GetHero().GetSkillEquipments(), player ? player->GetSkillCaster() : nullptr);
}

void UIGame::BindUser(UserClient& user) {
    _userStatus->Setup(user);
    _homeMenuGroup->Setup(&user);
    _subMenuGroup->Setup(&user);
    _equipmentsGroup->GetEquipments(UIGame_EquipmentsGroup::EEquipmentsType::Pet).Setup(&user.GetHero().GetPetStatus().GetEquipments());
    _currencyStatusGroup->Setup(&user);
    _guideQuests->Setup(user);
    // Only some screens have room for these.
    for (UIGame_BoosterGroup* boosters : GetObject().GetComponentsBelow<UIGame_BoosterGroup>()) boosters->Setup(&user);
}

static void SetGeneratorsActive(bool isActive) {
    // Generic, so that one body serves three types of generator. Each of them can be missing.
    const auto set = [isActive](auto* generator) {
        if (!generator) return;
        if (isActive) generator->Activate();
        else generator->Deactivate();
    };
    set(UIManager::OverlayGenerator().Get());
    set(UIManager::MessageGenerator().Get());
    set(UIManager::FloatingPopupGenerator().Get());
}

void UIGame::Activate() {
    UI::Activate();
    UIManager::GetPopupOpener().SetPopupContainer(_popupContainer.Get());
    SetGeneratorsActive(true);
    for (const Ref<UICanvasController>& canvas : GetCanvasAll()) canvas->Activate();
    // Assigning replaces the subscription from before, so a second Activate without a Deactivate
    // between doesn't show each level twice. The portrait is fetched when the level is gained, not
    // now.
    if (UserClient* user = GetUser()) _levelUp = user->GetHero().GetLevelSystem().OnLevelUpEvent.Add([this, user] { ShowLevelUp(_heroLevelUpVFXPf, HeroLook::GetPortrait(user->GetHero())); });
    // Activate can come again while the routine runs, and two of them would report the power
    // twice.
    if (!_showPowerRoutine.IsRunning()) _showPowerRoutine = StartRoutine(ShowPowerRoutine());
}

void UIGame::Deactivate() {
    UI::Deactivate();
    SetGeneratorsActive(false);
    for (const Ref<UICanvasController>& canvas : GetCanvasAll()) canvas->Deactivate();
    // The routine holds on to the game it began with. If it went on, Activate would find it
    // running and start none for the next game.
    _showPowerRoutine.Stop();
    _levelUp.Reset();
}

void UIGame::ShowLevelUp(const EntitySpawn& message, const Picture* icon) {
    UITextArgs text;
    text.Icon = icon;
    GameUi::Get().ShowMessage(std::move(text), message);
}

Routine UIGame::ShowPowerRoutine() {
    // The game can be missing or not yet running when the screen becomes active.
    co_await Until([this] { return _game && _game->IsRunning(); });
    // A new game gets a new routine.
    for (const Ref<Game> game = _game; game;) {
        // The game can go during this wait, so it is tested again afterwards; the loop's own test
        // then ends the routine.
        co_await Seconds(SHOW_UPDATE_INTERVAL);
        if (game && game->GetHeroPowerTracer()) game->GetHeroPowerTracer()->ShowPowerTracingResult();
    }
}

void UIGame::UpdateUI() {
    _homeMenuGroup->UpdateUI();
    _subMenuGroup->UpdateUI();
    _currencyStatusGroup->UpdateUI();
    _userStatus->UpdateUI();
    _guideQuests->UpdateUI();
    ShowAcquired();
    // A hidden list isn't refreshed. ShowAcquired only switches it on or off.
    if (*isAcquiredDisplayed) _acquired->UpdateUI();
    _equipmentsGroup->UpdateUI();
    UpdateModes();
}

// ---- how the battle goes on

// Silently: only what the player does himself changes his settings.
void UIGame::UpdateModes() {
    const UserClient* user = GetUser();
    if (!user) return;
    const bool isStageAuto = user->GetStageProgresses().GetStageSettings().GetStageMode() == EStageMode::Next;
    _stageAutoToggle->GetToggle().SetOnSilently(isStageAuto);
    // A silent change doesn't reach HandleStageAutoToggled, so the toggle's look and the text
    // beside it are brought up to date here.
    _stageAutoToggle->UpdateUI();
    ShowStageAuto(isStageAuto);
    _skillAutoToggle->GetToggle().SetOnSilently(user->GetHero().GetSkillEquipments().GetCastMode() == ESkillCastMode::Auto);
    _skillAutoToggle->UpdateUI();
    ShowCameraZoom();
}

void UIGame::ShowStageAuto(bool isOn) { _autoChallengeTxt->SetText(isOn ? LocalizedTextKey::Stage_AutoChallengeEnabled : LocalizedTextKey::Stage_AutoChallengeDisabled, true); }

void UIGame::HandleStageAutoToggled(bool isOn) {
    ShowStageAuto(isOn);
    if (!GetUser()) return;
    // Changed before the event is raised, so that a listener who asks the settings finds the new
    // mode.
    GetUser()->GetStageProgresses().GetStageSettings().ToggleStageMode(isOn);
    (*GameUi::OnStageAutoToggledEvent)(isOn);
}

// Needs a user; both callers check that first. The label shows one more than the stored mode: 0
// reads as 1.
void UIGame::ShowCameraZoom() { _cameraZoomBtn->GetTxt()->SetText(std::to_string(GetUser()->GetGameSettings().GetCameraZoomMode() + 1), false); }

void UIGame::HandleCameraZoomClicked() {
    if (!GetUser() || !SettingManager::HasInstance()) return;
    // The mode changes first, because the label is then read back from the user's settings.
    SettingManager::GetInstance().NextCameraZoomMode(*GetUser());
    ShowCameraZoom();
}

void UIGame::SetDisplayAcquiredEnabled(bool isEnabled) {
    *isAcquiredDisplayed = isEnabled;
    // Without a loaded screen only the flag changes, and the first UpdateUI of the next one
    // applies it.
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->ShowAcquired();
}

void UIGame::ShowAcquired() { _acquired->GetObject().SetActive(*isAcquiredDisplayed); }

void UIGame::CreateStageProgress(const EntitySpawn& spawn, Stage& stage) {
    if (_stageProgress) _stageProgress->Destroy();
    // Cleared at once, so that GetStageProgress gives null, and not what was destroyed, if the
    // spawn is empty or yields another type.
    _stageProgress = nullptr;
    if (!spawn.IsValid()) return;
    _stageProgress = dynamic_cast<UIStageProgress*>(EntityManager::NewEntity(spawn, _stageProgressContainer.Get()).Get());
    if (!_stageProgress) return;
    // The entity gets its id first, and only then its stage.
    _stageProgress->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    _stageProgress->Setup(stage);
}

// ---- currencies

std::set<uint32_t> UIGame::GetLeftOutCurrencies() { return {}; }

static bool HideList(SceneObject& list) {
    // Read before hiding, so the caller learns whether there was anything to close.
    const bool wasOpen = list.IsActive();
    list.SetActive(false);
    return wasOpen;
}

bool UIGame::CloseCurrencyDetail() { return _currencyDetail && HideList(_currencyDetail->GetObject()); }
bool UIGame::ClosePresetSelection() { return _presetSelection && HideList(_presetSelection->GetObject()); }

void UIGame::ToggleCurrencyDetail() {
    SceneObject& detail = _currencyDetail->GetObject();
    detail.SetActive(!detail.IsActive());
    // This tap has closed the list, so there is nothing to fill.
    if (!detail.IsActive()) return;
    std::set<uint32_t> leftOut = GetLeftOutCurrencies();
    // The list is built when it first opens and again only if the left-out currencies differ.
    // Other openings just refresh the amounts.
    if (!_currencyDetail->IsSetup() || leftOut != _leftOutCurrencies) {
        // The local set is empty after the move, so the loop below has to ask the member.
        _leftOutCurrencies = std::move(leftOut);
        std::vector<InventoryItem*> items;
        for (const CurrencyData* data : Collections::GetInstance().CurrencyCollection.GetAll()) {
            // A currency without an item in the inventory gets no row, and without a user the list
            // stays empty.
            InventoryItem* item = _game && _game->GetLocalUser() ? _game->GetLocalUser()->GetInventory().GetInventoryItemById(data->GetId()) : nullptr;
            if (item && !_leftOutCurrencies.contains(data->GetId())) items.push_back(item);
        }
        _currencyDetail->Setup(items);
    }
    _currencyDetail->UpdateUI();
}
