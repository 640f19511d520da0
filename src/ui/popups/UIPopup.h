#pragma once

#include "engine/core/Guid.h"
#include "engine/ui/RectTransform.h"
#include "framework/entities/WorldEntity.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/popups/IUIPopupListener.h"

#include <memory>

class UIButtonController;
class UITextController;

/// The frame of every dialog. What it is about lies in the IUIPopupListener beside it.
class UIPopup final : public WorldEntity {
public:
    using Needs = RectTransform;

    /// The one that this object is a part of; throws where there is none.
    static UIPopup& Of(const SceneObject& object);

    using WorldEntity::Initialize;
    /// An empty id: it can't be found by it.
    void Initialize(int32_t instanceId, const Guid& popupId);

    /// An open one only gets new arguments.
    void Open(std::unique_ptr<UIPopupArgs> args);
    /// Tells the listener, and destroys it. A closed one stays as it is.
    void Close();
    void CloseByEscape();
    /// For those who see it destroyed: tells the listener if nobody has done so.
    void EndOpen();
    /// Whether it dims the screen behind it, if it can. Of several popups one is enough.
    void SetVeiled(bool isVeiled);
    /// Off while something in it must not be interrupted.
    void SetCanClose(bool canClose);

    IUIPopupListener* GetPopupListener() const { return _popupListener.Get(); }
    /// Also while the listener hears for the first time what it shows.
    bool IsClosed() const { return _state != EState::Open; }
    /// The GUID of its prefab.
    const Guid& GetPopupId() const { return _popupId; }
    /// Whether the back key closes it.
    bool IsEscapeCloseEnabled() const { return _isEscapeCloseEnabled; }
    void SetEscapeCloseEnabled(bool isEnabled) { _isEscapeCloseEnabled = isEnabled; }

    /// Each of these may be missing.
    UIButtonController* GetScreenDimmedBtn() const { return _screenDimmedBtn.Get(); }
    UIButtonController* GetCloseBtn() const { return _closeBtn.Get(); }
    UITextController* GetTitleTxt() const { return _titleTxt.Get(); }
    /// The dialog itself, without the dimmed screen behind it.
    RectTransform* GetContents() const;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    enum class EState { Closed, Opening, Open };

    Routine SettleRoutine();

    Ref<UIButtonController> _screenDimmedBtn;
    Ref<UIButtonController> _closeBtn;
    Ref<UITextController> _titleTxt;
    bool _escapeCloseEnabled = true;
    /// A tap beside it closes it.
    bool _closesBeside = true;
    /// A page of its own: what lies behind it is never seen.
    bool _coversScreen = false;

    Ref<IUIPopupListener> _popupListener;
    std::unique_ptr<UIPopupArgs> _args;
    Guid _popupId;
    EState _state = EState::Closed;
    bool _isEscapeCloseEnabled = false;
    bool _isVeiled = true;
    Subscription _withdrawn;
    Subscriptions _whileEnabled;
};
