#pragma once

#include "framework/entities/EntitySpawn.h"
#include "framework/ui/GameUi.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIRows.h"
#include "ui/popups/UIPopup.h"

template <class T>
struct UIDetail_PopupArgs : UIPopupArgs {
    /// It may have gone by the time that the popup is loaded.
    Ref<T> Thing;
};

/// What a popup is about, where that is one thing. It is a row like any other, and opens with
///
///     UIDetail<Letter>::Open(_letterPopupSpawn, letter);
template <class T>
class UIDetail : public UIRow<T>, public IUIPopupListener {
public:
    static void Open(const EntitySpawn& popup, T& thing) {
        auto args = std::make_unique<UIDetail_PopupArgs<T>>();
        args->Thing = &thing;
        GameUi::Get().OpenPopup(popup, std::move(args));
    }

    void OnPopupOpen(const UIPopupArgs& args) override {
        T* thing = dynamic_cast<const UIDetail_PopupArgs<T>&>(args).Thing.Get();
        if (thing) this->Setup(thing);
        else UIPopup::Of(this->GetObject()).Close();
    }
    void OnPopupClosed() override { this->Forget(); }
};
