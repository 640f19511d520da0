#include "ui/hud/UIGame.h"

#include "battle/game/Game.h"
#include "engine/core/SharedState.h"
#include "framework/entities/EntityManager.h"
#include "framework/ui/GameUi.h"
#include "progression/items/Collections.h"
#include "progression/items/Inventory.h"
#include "progression/stats/HeroPowerTracer.h"
#include "state/UserClient.h"
#include "ui/hud/acquired/UIGame_Acquired.h"
#include "ui/hud/currencies/UICurrencyStatusGroup.h"
#include "ui/hud/currencies/UIGame_CurrencyDetail.h"
#include "ui/hud/menus/UIGame_SubMenuGroup.h"
#include "ui/hud/overlays/UIOverlayGenerator.h"
#include "ui/hud/stage/UIStageProgress.h"
#include "ui/marks/UILock.h"
#include "ui/messages/UIMessageGenerator.h"
#include "ui/numbers/UIFloatingPopupGenerator.h"
#include "ui/panels/UIMenuTab.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UITabGroup.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIButtonController.h"

static SharedState<bool> isAcquiredDisplayed;

void UIGame::Fields(FieldVisitor& fields) {
    UI::Fields(fields);
    fields("heroLevelUpVFXPf", _heroLevelUpVFXPf)("listItemLevelUpVFXPf", _listItemLevelUpVFXPf)("popupLevelUpVFXPfs", _popupLevelUpVFXPfs);
    fields("popupContainer", _popupContainer)("stageProgressContainer", _stageProgressContainer)("frontCanvas", _frontCanvas);
    fields("staticPanel", _staticPanel)("dynamicPanel", _dynamicPanel);
    fields("hideMenuBtn", _hideMenuBtn)("homeMenuGroup", _homeMenuGroup)("subMenuGroup", _subMenuGroup);
    fields("currencyStatusGroup", _currencyStatusGroup)("currencyDetailBtn", _currencyDetailBtn)("currencyDetail", _currencyDetail)("acquired", _acquired);
}

void UIGame::OnEnable() {
    UI::OnEnable();
    _whileEnabled += _hideMenuBtn->GetButton().OnClickedEvent.Add([this] { FoldSideMenu(); });
    _whileEnabled += _currencyDetailBtn->GetButton().OnClickedEvent.Add([this] { ToggleCurrencyDetail(); });
}

void UIGame::OnDisable() {
    UI::OnDisable();
    _whileEnabled.Reset();
}

// ---- the battle

void UIGame::OnGameLoaded(Game& game) {
    Setup(game);
    if (_isSavingPower) return;
    Activate();
    UpdateUI();
}

void UIGame::OnGameUnloaded(Game&) {
    if (UIOverlayGenerator* overlays = UIManager::OverlayGenerator().Get()) overlays->ClearAll();
    if (UIMessageGenerator* messages = UIManager::MessageGenerator().Get()) messages->ClearAll(false);
    if (UIFloatingPopupGenerator* numbers = UIManager::FloatingPopupGenerator().Get()) numbers->ClearAll();
    Deactivate();
}

void UIGame::OnPowerSaveEnabled() {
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
    UserClient* user = game.GetLocalUser();
    if (_isSetup || !user) return;
    _isSetup = true;
    _homeMenuGroup->Setup(user);
    _subMenuGroup->Setup(user);
    _currencyStatusGroup->Setup(user);
}

static void SetGeneratorsActive(bool isActive) {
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
    if (!_showPowerRoutine.IsRunning()) _showPowerRoutine = StartRoutine(ShowPowerRoutine());
}

void UIGame::Deactivate() {
    UI::Deactivate();
    SetGeneratorsActive(false);
    for (const Ref<UICanvasController>& canvas : GetCanvasAll()) canvas->Deactivate();
    _showPowerRoutine.Stop();
}

Routine UIGame::ShowPowerRoutine() {
    co_await Until([this] { return _game && _game->IsRunning(); });
    // A new game gets a new routine.
    for (const Ref<Game> game = _game; game;) {
        co_await Seconds(SHOW_UPDATE_INTERVAL);
        if (game && game->GetHeroPowerTracer()) game->GetHeroPowerTracer()->ShowPowerTracingResult();
    }
}

void UIGame::UpdateUI() {
    _homeMenuGroup->UpdateUI();
    _subMenuGroup->UpdateUI();
    _currencyStatusGroup->UpdateUI();
    ShowAcquired();
    if (*isAcquiredDisplayed) _acquired->UpdateUI();
}

void UIGame::SetDisplayAcquiredEnabled(bool isEnabled) {
    *isAcquiredDisplayed = isEnabled;
    if (UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) screen->ShowAcquired();
}

void UIGame::ShowAcquired() { _acquired->GetObject().SetActive(*isAcquiredDisplayed); }

void UIGame::CreateStageProgress(const EntitySpawn& spawn, Stage& stage) {
    if (_stageProgress) _stageProgress->Destroy();
    _stageProgress = nullptr;
    if (!spawn.IsValid()) return;
    _stageProgress = dynamic_cast<UIStageProgress*>(EntityManager::NewEntity(spawn, _stageProgressContainer.Get()).Get());
    if (!_stageProgress) return;
    _stageProgress->Initialize(EntityManager::GetNewInstanceId(), nullptr);
    _stageProgress->Setup(stage);
}

// ---- menus

void UIGame::FoldSideMenu() {
    Transform& arrow = _hideMenuBtn->GetTransform();
    arrow.SetLocalRotation(arrow.GetLocalRotation() * FromDegrees2D(180.0f));
    _subMenuGroup->Fold();
}

void UIGame::OpenHomeMenu(int index) {
    auto& tab = dynamic_cast<UIMenuTab&>(_homeMenuGroup->GetTab(size_t(index)));
    if (!tab.GetMenu() || tab.GetMenu()->IsUnlocked()) _homeMenuGroup->ActivateTab(index);
    else if (tab.GetLock()) tab.GetLock()->ShowUnlockMessage();
}

// It waits here: whoever asks lies in a popup that another menu closes.
void UIGame::OpenHomeMenuPage(int index, int pageIndex) { StartRoutine(OpenPageRoutine(index, pageIndex)); }

Routine UIGame::OpenPageRoutine(int index, int pageIndex) {
    const auto& tab = dynamic_cast<const UIMenuTab&>(_homeMenuGroup->GetTab(size_t(index)));
    if (!tab.IsActivated()) OpenHomeMenu(index);
    while (tab.IsActivated() && !tab.GetPopup()) co_await NextFrame();
    // It is locked, or the player has gone somewhere else.
    const Ref<UIPopup> menu = tab.GetPopup();
    if (!menu) co_return;
    const UIPopupOpener& opener = UIManager::GetPopupOpener();
    while (opener.GetTopOpenPopup() && opener.GetTopOpenPopup() != menu.Get()) opener.GetTopOpenPopup()->Close();
    if (UITabGroup* pages = menu ? menu->GetObject().GetComponentBelow<UITabGroup>() : nullptr) pages->ActivateTab(pageIndex);
}

// ---- currencies

std::set<uint32_t> UIGame::GetLeftOutCurrencies() { return {}; }

void UIGame::ToggleCurrencyDetail() {
    SceneObject& detail = _currencyDetail->GetObject();
    detail.SetActive(!detail.IsActive());
    if (!detail.IsActive()) return;
    std::set<uint32_t> leftOut = GetLeftOutCurrencies();
    if (!_currencyDetail->IsSetup() || leftOut != _leftOutCurrencies) {
        _leftOutCurrencies = std::move(leftOut);
        std::vector<InventoryItem*> items;
        for (const CurrencyData* data : Collections::GetInstance().CurrencyCollection.GetAll()) {
            InventoryItem* item = _game && _game->GetLocalUser() ? _game->GetLocalUser()->GetInventory().GetInventoryItemById(data->GetId()) : nullptr;
            if (item && !_leftOutCurrencies.contains(data->GetId())) items.push_back(item);
        }
        _currencyDetail->Setup(items);
    }
    _currencyDetail->UpdateUI();
}
