#pragma once

#include <string>

/// Ends the start of the game for a reason that the player can understand.
struct StartRefused {
    /// Of the text that he is shown. Empty: he has been told already.
    std::string textKey;
};
