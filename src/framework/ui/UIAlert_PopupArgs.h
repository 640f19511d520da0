#pragma once

#include "framework/ui/UIPopupArgs.h"
#include "framework/ui/UITextArgs.h"

/// What the common dialog asks or tells. Texts other than the message are keys; an empty one keeps the usual text.
struct UIAlert_PopupArgs : UIPopupArgs {
    TextKey TitleText;
    TextKey ConfirmText;
    TextKey CancelText;
    /// As it stands in a preset.
    SerializableUITextArgs SerializableMessageTextArgs;
    /// What is shown.
    UITextArgs MessageTextArgs;

    /// By the back key and by a tap beside it.
    bool EscapeCloseEnabled = false;
    bool CloseOnConfirmed = false;
    bool HideCloseButton = false;
    bool HideCancelButton = false;
    /// The cancel button looks like the one to press.
    bool SwapButtonSprite = false;
    /// 0: as high as usual.
    float OverrideHeight = 0.0f;

    std::function<void()> OnConfirmed;

    void Fields(FieldVisitor& fields);
};
