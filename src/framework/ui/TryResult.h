#pragma once

#include "framework/ui/UITextArgs.h"

/// How something that may be refused ended: whether it was done, and what to tell the player when it wasn't.
///
///     if (const TryResult result = item.TryLevelUp(); !result) GameUi::Get().ShowMessage(result.Text);
struct [[nodiscard]] TryResult {
    bool Success = false;
    UITextArgs Text;

    static TryResult Done() { return {true, {}}; }
    /// Told by a key of the text tables.
    static TryResult Refused(std::string key) { return {false, {std::move(key), true}}; }

    explicit operator bool() const { return Success; }
};
