/*
 * Plays the opening of a chest and lets the player buy the next one from the same popup.
 * OnPopupOpen lays out the cells and starts OpenRoutine, which locks the popup, opens the chest
 * and springs the things out in turn. A click leads to Buy, directly or through AutoBuyRoutine; a
 * successful purchase comes back by way of the shop's event, UIChestMenu_ChestPanel and
 * UIChestMenu as a new OnPopupOpen. The two routine handles and _isBuying keep reveals and
 * purchases from overlapping, and SetRevealing has to follow each change of them that affects what
 * may be seen.
 */
#include "ui/menus/chests/UIChestMenu_ChestOpen.h"

#include "app/ApplicationManager.h"
#include "content/shop/ProductProgress.h"
#include "content/shop/ShopServiceClient.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "framework/LocalizedTextKey.h"
#include "progression/rewards/Chest.h"
#include "progression/rewards/ChestData.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/chests/UIChestMenu_ChestPanelItem.h"
#include "ui/popups/UIPopup.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIExtension.h"

#include <algorithm>

/// From this grade on, the chest holds its breath.
static constexpr int32_t GreatGrade = 4;

void UIChestMenu_ChestOpen::Share::Fields(FieldVisitor& fields) {
    fields("most", most)("columns", columns)("cell", cell)("spacing", spacing)("sceneHeight", sceneHeight)("chestScale", chestScale)("delay", delay);
}

void UIChestMenu_ChestOpen::Fields(FieldVisitor& fields) {
    UIPopupView::Fields(fields);
    fields("multipliers", _multipliers)("shares", _shares)("breathDuration", _breathDuration)("autoBuyRoutineDelay", _autoBuyRoutineDelay);
    fields("openClip", _openClip)("againClip", _againClip)("rareClip", _rareClip);
}

void UIChestMenu_ChestOpen::OnPopupOpen(const UIPopupArgs& popupArgs) {
    const auto& args = dynamic_cast<const UIChestMenu_ChestOpen_PopupArgs&>(popupArgs);
    // Asked before anything changes. An open chest, or a reveal still running, means that this
    // isn't the first opening, and the shaking is left out.
    const bool isClosed = !_openRoutine.IsRunning() && !_open->GetObject().IsActive();
    _product = args.Product;
    _hasGainedLevel = args.HasGainedLevel;
    // A tab chosen earlier stays chosen, so opening again keeps the multiplier.
    if (!_tabGroup->GetActivatedTab()) _tabGroup->ActivateTab(0, false);
    UIPopupView::OnPopupOpen(args);
    Items items;
    _slots.Show(args.Rewards.GetShownRewards(), [&](UIChestMenu_ChestOpen_PanelItem& item, const auto& reward) {
        item.Setup(reward);
        items.push_back(&item);
    });
    if (items.size() == 1) items.front()->ShowName();
    // Must come before the routine starts, which reads the delay and the chest's scale from
    // _share.
    ShareRoom(items.size());
    _openRoutine.Stop();
    _openRoutine = StartRoutine(OpenRoutine(isClosed, items));
}

// Whatever has taken it away, such as the power save: the screen below is whole again.
void UIChestMenu_ChestOpen::OnDisable() {
    UIPopupView::OnDisable();
    // A stopped routine never reaches its own last lines, so what they would have restored is
    // restored here. Both have to stop before SetRevealing, which looks at the automatic one.
    _openRoutine.Stop();
    _autoBuyRoutine.Stop();
    _autoToggle->SetOnSilently(false);
    _isBuying = false;
    SetRevealing(false);
    // The next opening takes this as the sign of a closed chest and shakes it again.
    _open->GetObject().SetActive(false);
}

void UIChestMenu_ChestOpen::UpdateUI() {
    const Chest& chest = *_product->GetChest();
    _skyImg->SetPicture(chest.GetData().GetSky());
    _closed->SetPicture(chest.GetData().GetSmallIcon());
    _open->SetPicture(chest.GetData().GetOpenIcon());
    _gems->Setup(*GetUser());
    _gems->UpdateUI();
    _levelTxt->SetText(LocalizedTextKey::Chest_OpenLevel, true, {{"Name", _product->GetData().localizedName.strKey}, {"Level", std::to_string(chest.GetDisplayLevel())}});
    UIChestMenu_ChestPanelItem::ShowLevel(chest, *_levelBar);
    // The price depends on the active tab, which is why a change of tab draws everything anew.
    _chestOpenBtns->Setup(*GetUser(), *_product, GetOpenMultiplier());
}

void UIChestMenu_ChestOpen::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { UpdateUI(); });
    on += ApplicationManager::RegisterEveryDayTask([this] { UpdateUI(); });
    on += _chestOpenBtns->OnOpenClickedEvent.Add([this](int32_t index) { HandleOpenClicked(index); });
}

void UIChestMenu_ChestOpen::ShareRoom(size_t count) {
    // The first share that fits wins, so one for any number has to stand last. With shares for 1,
    // 10 and 0, seven things take the second and eleven take the third.
    const auto share = std::ranges::find_if(_shares, [count](const Share& each) { return each.most == 0 || count <= size_t(each.most); });
    // When none fits, the defaults of Share apply: six columns, and as `most` is 0, the haste of a
    // large number as well.
    _share = share != _shares.end() ? *share : Share();
    _cells->SetCells(_share.columns, Vec2(_share.cell));
    _cells->SetSpacing(_share.spacing);
    _scene->SetSizeDelta({_scene->GetSizeDelta().x, _share.sceneHeight});
    _stand->GetTransform().SetLocalScale(Vec3(_share.chestScale));
}

// ---- the reveal

static void SetSeen(SceneObject& object, bool isSeen) {
    CanvasGroup& group = UIExtension::GetCanvasGroup(object);
    if (isSeen) UIExtension::Show(group);
    else UIExtension::Hide(group);
}

// Between two automatic purchases the front of the game screen and the buy buttons stay hidden,
// but closing and scrolling work again, so the player can leave.
void UIChestMenu_ChestOpen::SetRevealing(bool isRevealing) {
    // What comes back between two automatic purchases would only flicker.
    const bool isCalm = !isRevealing && !_autoBuyRoutine.IsRunning();
    // Not the canvas itself: each stage that is loaded behind switches that on.
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) SetSeen(*screen->GetFrontCanvas()->GetSafeArea(), isCalm);
    SetSeen(_chestOpenBtns->GetObject(), isCalm);
    UIPopup& popup = UIPopup::Of(GetObject());
    popup.SetCanClose(!isRevealing);
    SetSeen(popup.GetCloseBtn()->GetObject(), !isRevealing);
    _scroll->SetEnabled(!isRevealing);
}

// Both parameters are taken by value: the routine outlives the call that starts it, and references
// could dangle at the first wait.
Routine UIChestMenu_ChestOpen::OpenRoutine(bool isClosed, Items items) {
    SetRevealing(true);
    _scroll->ScrollTo(0);
    _burst->SetActive(false);
    if (isClosed) co_await ShakeRoutine();
    else Audio::Get().Play(*_againClip);
    LeapOpen();
    // The cells have their places from now on.
    Interface::Get().Arrange();
    // Automatic opening never holds its breath, however great the thing.
    bool isHasty = _autoBuyRoutine.IsRunning();
    for (const Ref<UIChestMenu_ChestOpen_PanelItem>& item : items) {
        // With the default share, 100 things take about 3 seconds at 0.03 each, and one held
        // breath adds 0.35.
        co_await Seconds(_share.delay);
        const bool isMoment = !isHasty && item->GetGrade() >= GreatGrade;
        if (isMoment) co_await HoldBreathRoutine();
        // Out of the mouth.
        item->Spring(Vec3(_open->GetTransform().GetMatrix() * glm::vec4(0.0f, 20.0f, 0.0f, 1.0f)));
        // Of very many things only the first great one is waited for.
        if (isMoment) isHasty = _share.most == 0;
    }
    // As long as the flight of the last thing into its cell.
    co_await Seconds(0.15);
    // Lets AutoBuyRoutine see that the reveal is over and buy again.
    _openRoutine = {};
    SetRevealing(false);
    // Taken and cleared in one step, so one gained level flashes only once.
    if (std::exchange(_hasGainedLevel, false)) UIGame::FlashPopup(*_stand);
}

/// In the middle of the empty popup, half as large again, until its lid flies up.
Routine UIChestMenu_ChestOpen::ShakeRoutine() {
    Audio::Get().Play(*_openClip);
    _closed->GetObject().SetActive(true);
    _open->GetObject().SetActive(false);
    // Movements left over from an earlier opening would pull against the places set below.
    Tweens::KillAll(_closed->GetObject());
    Tweens::KillAll(*_stand);
    _closed->GetTransform().SetLocalPosition(Vec3(0.0f));
    _stand->GetTransform().SetLocalPosition({0.0f, -300.0f, 0.0f});
    _stand->GetTransform().SetLocalScale(Vec3(1.5f));
    Tweens::ShakePosition(_closed->GetObject(), {16.0f, 8.0f, 0.0f}, 0.5f, 24, 20.0f);
    co_await Seconds(0.5);
    // These two aren't waited for. The chest opens while it still travels to its place, so
    // OpenRoutine asks for the mouth's position anew for each thing.
    Tweens::Move(*_stand, Vec3(0.0f), 0.15f);
    Tweens::Scale(*_stand, Vec3(_share.chestScale), 0.15f);
}

void UIChestMenu_ChestOpen::LeapOpen() {
    _closed->GetObject().SetActive(false);
    _open->GetObject().SetActive(true);
    _burst->SetActive(true);
    Tweens::KillAll(_open->GetObject());
    // HoldBreathRoutine leaves the chest squashed, and the punch has to start from its normal
    // size.
    _open->GetTransform().SetLocalScale(Vec3(1.0f));
    Tweens::PunchScale(_open->GetObject(), {0.18f, 0.25f, 0.0f}, 0.4f, 8, 0.6f);
}

Routine UIChestMenu_ChestOpen::HoldBreathRoutine() {
    Tweens::KillAll(_open->GetObject());
    // The squeeze lasts exactly as long as the wait, so the chest leaps at its tightest.
    Tweens::Scale(_open->GetObject(), {1.12f, 0.86f, 1.0f}, _breathDuration);
    co_await Seconds(_breathDuration);
    Audio::Get().Play(*_rareClip);
    LeapOpen();
}

// ---- buying from here

int32_t UIChestMenu_ChestOpen::GetOpenMultiplier() const {
    const size_t index = _tabGroup->GetActivatedIndex();
    // A tab without an entry counts as 1: with multipliers 1 and 10, a third tab buys single ones.
    return index < _multipliers.size() ? _multipliers[index] : 1;
}

void UIChestMenu_ChestOpen::HandleOpenClicked(int32_t argIndex) {
    // The running routine already buys; a second one would compete with it.
    if (_autoBuyRoutine.IsRunning()) return;
    if (_autoToggle->IsOn()) _autoBuyRoutine = StartRoutine(AutoBuyRoutine(argIndex));
    else Buy(argIndex, std::make_shared<bool>());
}

void UIChestMenu_ChestOpen::Buy(int32_t argIndex, std::shared_ptr<bool> isStopped) {
    // One purchase at a time: a further call returns without asking the shop until the answer has
    // come.
    if (std::exchange(_isBuying, true)) return;
    // The answer may come after the popup is gone. The reference shows that, and the flag is
    // shared so that it can still be written.
    const Ref<UIChestMenu_ChestOpen> self = this;
    ShopServiceClient::GetInstance().BuyProduct(*GetUser(), _product->GetId(), argIndex, GetOpenMultiplier(), [self, isStopped](const BuyResult& result) {
        *isStopped = !result.IsSuccess();
        if (!self) return;
        self->_isBuying = false;
        if (self->IsRunning()) self->UpdateUI();
    });
}

// Looks at the state at fixed intervals instead of waiting for a reveal to end. At 1.2 seconds, a
// reveal of 3.35 is passed over at 1.2 and 2.4, and the next purchase comes at 3.6. The index
// stays that of the first click, but the multiplier is read anew each time.
Routine UIChestMenu_ChestOpen::AutoBuyRoutine(int32_t argIndex) {
    const auto isStopped = std::make_shared<bool>();
    while (_autoToggle->IsOn() && !*isStopped) {
        // An advertisement, or many things, may take longer.
        if (!_isBuying && !_openRoutine.IsRunning()) Buy(argIndex, isStopped);
        co_await Seconds(_autoBuyRoutineDelay);
    }
    _autoToggle->SetOnSilently(false);
    // Cleared before SetRevealing, which would otherwise still see automatic buying and keep the
    // buttons hidden.
    _autoBuyRoutine = {};
    // A reveal may still be under way, and then the popup stays locked until OpenRoutine ends.
    SetRevealing(_openRoutine.IsRunning());
}
