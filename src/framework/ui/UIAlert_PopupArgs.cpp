/*
 * Names the dialog's fields that data can fill. The message goes into SerializableMessageTextArgs;
 * MessageTextArgs and OnConfirmed are left as they are.
 */
#include "framework/ui/UIAlert_PopupArgs.h"

void UIAlert_PopupArgs::Fields(FieldVisitor& fields) {
    fields("titleText", TitleText)("confirmText", ConfirmText)("cancelText", CancelText)("message", SerializableMessageTextArgs);
    fields("escapeCloseEnabled", EscapeCloseEnabled)("closeOnConfirmed", CloseOnConfirmed);
    fields("hideCloseButton", HideCloseButton)("hideCancelButton", HideCancelButton)("swapButtonSprite", SwapButtonSprite);
    fields("overrideHeight", OverrideHeight);
}
