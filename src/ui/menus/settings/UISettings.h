#pragma once

#include "engine/ui/Toggle.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIWidgets.h"
#include "ui/popups/IUIPopupListener.h"



class UISettings final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;
    bool IsEmpty() const override { return !_user; }

private:
    UIPart<UITextController> _nicknameTxt{this, "Contents/Body/Nickname"};
    UIPart<UITextController> _uidTxt{this, "Contents/Body/Uid"};
    UIPart<Toggle> _musicToggle{this, "Contents/Body/Music/Toggle"};
    UIPart<UIButtonController> _languageBtn{this, "Contents/Body/Language"};
    UIPart<UIButtonController> _quitBtn{this, "Contents/Body/Quit"};
    UserClient* _user = nullptr;
};
