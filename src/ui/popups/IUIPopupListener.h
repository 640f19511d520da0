#pragma once

struct UIPopupArgs;

/// Implemented by the one component of a popup that knows what it is about.
class IUIPopupListener {
public:
    virtual ~IUIPopupListener() = default;

    /// Opened, or given new arguments while open. They live until it gets others or has closed.
    virtual void OnPopupOpen(const UIPopupArgs& args) = 0;
    /// Before it is destroyed, on whatever way; what it has borrowed it gives back here.
    virtual void OnPopupClosed() {}
    /// The back key. True when there was a page to go back to, and the popup stays.
    virtual bool GoBack() { return false; }
};
