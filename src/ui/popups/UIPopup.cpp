/*
 * Runs the life of a popup: Closed, then Opening while the listener hears its first arguments,
 * then Open. Close and EndOpen lead back to Closed and tell the listener once, whichever way the
 * end comes. OnEnable connects the buttons that close it, and OnDisable undoes what must not be
 * carried into the next use.
 */
#include "ui/popups/UIPopup.h"

#include "engine/animation/Tweens.h"
#include "engine/core/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Interface.h"
#include "ui/texts/UITextController.h"
#include "ui/widgets/UIButtonController.h"
#include "ui/widgets/UIExtension.h"

#include <utility>

/// Seconds until it stands still. A tap that comes earlier was meant for what lay there before.
static constexpr double SettlingTime = 0.4;

UIPopup& UIPopup::Of(const SceneObject& object) { return *Ref<UIPopup>(object.GetComponentAbove<UIPopup>()); }

void UIPopup::Fields(FieldVisitor& fields) {
    WorldEntity::Fields(fields);
    fields("screenDimmedBtn", _screenDimmedBtn)("closeBtn", _closeBtn)("titleTxt", _titleTxt)("escapeCloseEnabled", _escapeCloseEnabled);
    fields("closesBeside", _closesBeside)("coversScreen", _coversScreen);
}

void UIPopup::OnCreate() {
    _popupListener = GetObject().GetComponent<IUIPopupListener>();
    WorldEntity::OnCreate();
}

void UIPopup::OnEnable() {
    WorldEntity::OnEnable();
    for (const Ref<UIButtonController>& button : {_screenDimmedBtn, _closeBtn}) {
        if (button && (_closesBeside || button == _closeBtn)) _whileEnabled += button->GetButton().OnClickedEvent.Add([this] { Close(); });
    }
}

void UIPopup::OnDisable() {
    WorldEntity::OnDisable();
    _whileEnabled.Reset();
    // If the popup goes before SettleRoutine is through, the group is still unusable and would
    // come back from the pool like that.
    if (CanvasGroup* group = GetObject().GetComponent<CanvasGroup>()) group->SetUsable(true);
    // Only SetVeiled clears this flag, and not without a _screenDimmedBtn, so the button exists
    // below.
    if (_isVeiled) return;
    // It comes from its pool as it was made.
    _isVeiled = true;
    Tweens::KillAll(_screenDimmedBtn->GetCanvasGroup());
    _screenDimmedBtn->GetCanvasGroup().SetAlpha(1.0f);
}

void UIPopup::Initialize(int32_t instanceId, const Guid& popupId) {
    // The prefab's setting is only the start; SetCanClose and SetEscapeCloseEnabled change the
    // copy.
    _isEscapeCloseEnabled = _escapeCloseEnabled;
    _popupId = popupId;
    Initialize(instanceId, nullptr);
}

void UIPopup::Open(std::unique_ptr<UIPopupArgs> args) {
    if (!args) args = std::make_unique<UIPopupArgs>();
    // The listener may still use the old ones until it has the new.
    const std::unique_ptr<UIPopupArgs> before = std::exchange(_args, std::move(args));
    if (_state == EState::Closed) _state = EState::Opening;
    try {
        if (_popupListener) _popupListener->OnPopupOpen(*_args);
    } catch (...) {
        // Only a popup that fails on its first arguments is closed; one that was already open
        // stays open.
        if (_state == EState::Opening) Close();
        throw;
    }
    // Unless it had nothing to show and closed itself.
    if (_state == EState::Opening) _state = EState::Open;
    if (_state != EState::Open) return;
    // EndOpen resets this, so a withdrawal that comes after the end closes nothing.
    _withdrawn = _args->Withdrawal.OnCancel([this] { Close(); });
    // Menus don't leap at a finger: what opens them stays in front of them.
    if (!before && !_coversScreen && IsRunning()) StartRoutine(SettleRoutine());
}

Routine UIPopup::SettleRoutine() {
    CanvasGroup& group = UIExtension::GetCanvasGroup(GetObject());
    group.SetUsable(false);
    co_await RealSeconds(SettlingTime);
    // Nor does one count that has begun too early.
    Interface::Get().EndPresses(GetObject());
    group.SetUsable(true);
}

void UIPopup::EndOpen() {
    _withdrawn.Reset();
    // The state changes before the listener is told, so a Close from within OnPopupClosed returns
    // at once.
    const EState before = std::exchange(_state, EState::Closed);
    if (before == EState::Closed) return;
    // Whoever waits for an answer hears that none comes.
    const std::unique_ptr<UIPopupArgs> args = before == EState::Open ? std::move(_args) : nullptr;
    // The arguments of an open popup live until this method returns, so the listener can still
    // read them. Those of an opening one stay in _args, because Open is still inside the listener
    // with a reference to them.
    if (!_popupListener) return;
    try {
        _popupListener->OnPopupClosed();
    } catch (...) {
        // The error stays here, so that Close still gets to Destroy.
        Log::CaughtError("UIPopup::EndOpen");
    }
}

void UIPopup::Close() {
    if (_state == EState::Closed) return;
    if (_state == EState::Open) Interface::Get().LeaveAfterimage(GetObject());
    EndOpen();
    Destroy();
}

void UIPopup::CloseByEscape() {
    // With the back key disabled the listener isn't asked either, so it can't go back a page.
    if (_isEscapeCloseEnabled && !(_popupListener && _popupListener->GoBack())) Close();
}

void UIPopup::SetVeiled(bool isVeiled) {
    if (!_screenDimmedBtn || _coversScreen || _isVeiled == isVeiled) return;
    _isVeiled = isVeiled;
    CanvasGroup& group = _screenDimmedBtn->GetCanvasGroup();
    Tweens::KillAll(group);
    Tweens::To(group, &CanvasGroup::GetAlpha, &CanvasGroup::SetAlpha, isVeiled ? 1.0f : 0.0f, 0.15f).SetRealTime();
}

void UIPopup::SetCanClose(bool canClose) {
    for (const Ref<UIButtonController>& button : {_screenDimmedBtn, _closeBtn}) {
        if (!button) continue;
        if (canClose) button->Enable();
        else button->Disable();
    }
    _isEscapeCloseEnabled = canClose;
}

RectTransform* UIPopup::GetContents() const {
    // Goes by position: the second child is the dialog, and reordering the children in the prefab
    // changes what is found.
    const SceneObject* contents = GetObject().GetChild(1);
    return contents ? contents->GetComponent<RectTransform>() : nullptr;
}
