#include "ui/menus/chests/UIChestMenu_ChestOpen.h"

#include "battle/effects/VFX.h"
#include "engine/animation/Tweens.h"
#include "engine/audio/Audio.h"
#include "engine/audio/SoundClip.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "progression/items/ItemManager.h"
#include "progression/rewards/Chest.h"
#include "ui/hud/UIGame.h"
#include "ui/menus/chests/UIChestMenu.h"
#include "ui/popups/UIPopup.h"
#include "ui/screens/UICanvasController.h"
#include "ui/screens/UIManager.h"
#include "ui/widgets/UIExtension.h"

// ---- one thing

void UIChestMenu_ChestOpen_PanelItem::HideNow() { UIExtension::Hide(UIExtension::GetCanvasGroup(*_body)); }

void UIChestMenu_ChestOpen_PanelItem::Spring(Vec3 from) {
    const int grade = GetGrade();
    _frameImg->SetPicture(_reward->GetFrame());
    _iconImg->SetPicture(_reward->GetIcon());
    _amountTxt->SetText(_reward->GetAmount() > 1 ? std::to_string(_reward->GetAmount()) : "", false);
    _rays->SetActive(grade >= 3);
    if (grade >= 3) _rays->GetComponent<Image>()->SetTint(ItemManager::GetGradeColor(grade).WithAlpha(0.8f));
    UIExtension::Show(UIExtension::GetCanvasGroup(*_body));

    Tweens::KillAll(*_body);
    Transform& place = _body->GetTransform();
    place.SetLocalPosition(Vec3(0.0f));
    place.SetPosition(from);
    place.SetLocalScale(Vec3(0.3f));
    Tweens::Move(*_body, Vec3(0.0f), 0.15f);
    Tweens::Scale(*_body, Vec3(1.0f), 0.15f);

    Tweens::KillAll(*_flashImg);
    // It is seen for what it is as it flies, and lights up as it lands.
    _flashImg->SetTint(ItemManager::GetGradeColor(grade).WithAlpha(0.0f));
    StartRoutine(LandRoutine());
}

Routine UIChestMenu_ChestOpen_PanelItem::LandRoutine() {
    co_await Seconds(0.15);
    _flashImg->SetTint(_flashImg->GetTint().WithAlpha(0.8f));
    Tweens::Fade(*_flashImg, 0.0f, 0.35f);
}

// ---- the popup

void UIChestMenu_ChestOpen::Fields(FieldVisitor& fields) {
    UIView::Fields(fields);
    fields("fadeDelay", _fadeDelay)("autoBuyRoutineDelay", _autoBuyRoutineDelay)("audioClip", _audioClip)("againClip", _againClip)("rareClip", _rareClip);
}

void UIChestMenu_ChestOpen::OnPopupOpen(const UIPopupArgs& popupArgs) {
    const auto& args = dynamic_cast<const UIChestMenu_ChestOpen_PopupArgs&>(popupArgs);
    const bool isFirst = UIPopup::Of(GetObject()).IsClosed();
    _user = args.User;
    _product = args.Product;
    _hasGainedLevel = args.HasGainedLevel;
    if (!_tabGroup->GetActivatedTab()) _tabGroup->ActivateTab(0, false);
    Refresh();
    std::vector<Ref<UIChestMenu_ChestOpen_PanelItem>> items;
    _slots.Show(args.Rewards.GetShownRewards(), [&](UIChestMenu_ChestOpen_PanelItem& item, const auto& reward) {
        item.Setup(reward);
        item.HideNow();
        items.push_back(&item);
    });
    _openRoutine.Stop();
    _openRoutine = StartRoutine(OpenRoutine(isFirst, items));
}

void UIChestMenu_ChestOpen::OnDisable() {
    UIView::OnDisable();
    _isBuying = false;
    _autoBuyRoutine.Stop();
    _autoToggle->SetOnSilently(false);
    SetRevealing(false);
}

static void SetSeen(SceneObject& object, bool isSeen) {
    CanvasGroup& group = UIExtension::GetCanvasGroup(object);
    if (isSeen) UIExtension::Show(group);
    else UIExtension::Hide(group);
}

void UIChestMenu_ChestOpen::SetRevealing(bool isRevealing) {
    const bool isCalm = !isRevealing && !_autoBuyRoutine.IsRunning();
    if (const UIGame* screen = UIManager::GetLoadedUIFirst<UIGame>()) SetSeen(*screen->GetFrontCanvas()->GetSafeArea(), isCalm);
    SetSeen(*_bottom, isCalm);
    UIPopup& popup = UIPopup::Of(GetObject());
    popup.SetCanClose(!isRevealing);
    SetSeen(popup.GetCloseBtn()->GetObject(), !isRevealing);
    _scroll->SetEnabled(!isRevealing);
}

Routine UIChestMenu_ChestOpen::OpenRoutine(bool isFirst, std::vector<Ref<UIChestMenu_ChestOpen_PanelItem>> items) {
    SetRevealing(true);
    _scroll->ScrollTo(0);
    _burst->SetActive(false);
    if (isFirst) {
        Audio::Get().Play(*_audioClip);
        _closed->SetActive(true);
        _open->SetActive(false);
        Tweens::KillAll(*_closed);
        Tweens::KillAll(*_stand);
        _stand->GetTransform().SetLocalPosition({0.0f, -260.0f, 0.0f});
        _stand->GetTransform().SetLocalScale(Vec3(1.5f));
        _closed->GetTransform().SetLocalPosition(Vec3(0.0f));
        Tweens::ShakePosition(*_closed, {16.0f, 8.0f, 0.0f}, 0.5f, 24, 20.0f);
        co_await Seconds(0.5);
        Tweens::Move(*_stand, Vec3(0.0f), 0.15f);
        Tweens::Scale(*_stand, Vec3(1.0f), 0.1f);
    } else {
        Audio::Get().Play(*_againClip);
    }
    _closed->SetActive(false);
    _open->SetActive(true);
    _burst->SetActive(true);
    Tweens::KillAll(*_open);
    _open->GetTransform().SetLocalScale(Vec3(1.0f));
    Tweens::PunchScale(*_open, {0.18f, 0.25f, 0.0f}, 0.4f, 8, 0.6f);
    Interface::Get().Arrange();
    bool hasCheered = _autoBuyRoutine.IsRunning();
    for (const auto& item : items) {
        co_await Seconds(_fadeDelay);
        item->Spring(Vec3(_open->GetTransform().GetMatrix() * glm::vec4(0.0f, 20.0f, 0.0f, 1.0f)));
        if (item->GetGrade() < 4 || hasCheered) continue;
        hasCheered = true;
        Audio::Get().Play(*_rareClip);
    }
    co_await Seconds(0.15);
    SetRevealing(false);
    if (std::exchange(_hasGainedLevel, false)) VFX::SpawnAsync(UIManager::GetLoadedUIFirst<UIGame>()->GetPopupLevelUpVFXPfs(), &*_stand);
}

int UIChestMenu_ChestOpen::GetOpenMultiplier() const {
    const size_t index = _tabGroup->GetActivatedIndex();
    return index == 1 ? 10 : index == 2 ? 100 : 1;
}

void UIChestMenu_ChestOpen::UpdateUI() {
    _gems->Setup(*_user);
    _gems->UpdateUI();
    Chest& chest = *_product->Reward;
    _levelTxt->SetText("Chest_OpenLevel", true, {{"Name", _product->GetData().localizedName.strKey}, {"Level", std::to_string(chest.GetDisplayLevel())}});
    ChestButtons::ShowLevel(chest, *_levelBar);
    ChestButtons::Show(*_bottom, *_user, *_product, GetOpenMultiplier());
}

void UIChestMenu_ChestOpen::Listen(Subscriptions& on) {
    on += _tabGroup->OnActivatedTabChangedEvent.Add([this] { UpdateUI(); });
    const auto buttons = ChestButtons::Find(*_bottom);
    for (size_t i = 0; i < buttons.size(); ++i) on += buttons[i]->GetButton().OnClickedEvent.Add([this, i] { Press(i); });
}

void UIChestMenu_ChestOpen::Press(size_t index) {
    if (_autoBuyRoutine.IsRunning()) return;
    if (_autoToggle->IsOn()) {
        _autoBuyRoutine = StartRoutine(AutoBuyRoutine(index));
        return;
    }
    ChestButtons::Buy(*_user, *_product, index, GetOpenMultiplier(), [self = Ref<UIChestMenu_ChestOpen>(this)](bool isDone) {
        if (isDone && self && self->IsRunning()) self->UpdateUI();
    });
}

Routine UIChestMenu_ChestOpen::AutoBuyRoutine(size_t index) {
    const auto isStopped = std::make_shared<bool>(false);
    while (_autoToggle->IsOn() && !*isStopped) {
        if (!_isBuying && !_openRoutine.IsRunning()) {
            _isBuying = true;
            ChestButtons::Buy(*_user, *_product, index, GetOpenMultiplier(), [self = Ref<UIChestMenu_ChestOpen>(this), isStopped](bool isDone) {
                if (!isDone) *isStopped = true;
                if (!self) return;
                self->_isBuying = false;
                if (isDone && self->IsRunning()) self->UpdateUI();
            });
        }
        co_await Seconds(_autoBuyRoutineDelay);
    }
    _autoToggle->SetOnSilently(false);
    _autoBuyRoutine = {};
    SetRevealing(_openRoutine.IsRunning());
}
