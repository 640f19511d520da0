#pragma once

#include "engine/core/Async.h"

#include <functional>

class UIPopup;
class UserClient;

using UIPopupAction = std::function<void(UIPopup& popup)>;

/// What a popup is told when it opens; each kind has its own.
struct UIPopupArgs {
    virtual ~UIPopupArgs() = default;

    /// Whose things it shows.
    UserClient* User = nullptr;
    /// Cancelled, it takes the popup away again, also before it has opened.
    CancelToken Withdrawal;
    /// Called right after the popup has been opened, but not when an open one only gets new arguments.
    UIPopupAction Callback;
    /// For the dialog itself to call when it closes; few do.
    UIPopupAction OnClosed;
};
