#pragma once

#include "tutorial/guides/MenuGuides.h"

class Enhancement;

/// There is nothing to tap for the quest itself: the player lets his hero go on, and makes him stronger. Once a minute the
/// pointer leads to what his gold buys best.
class WaitTutorialGuide : public MenuTutorialGuide {
public:
    using MenuTutorialGuide::MenuTutorialGuide;

protected:
    Next FindNext() override;
    Next FindNextThere(const UIPopup& menu) override;

private:
    /// What he buys now; none once the gold of this minute is spent.
    const Enhancement* FindEnhancement();

    double _nextRound = 0.0;
    bool _isSpending = false;
    /// The first enhancement leaves this much to the others.
    int64_t _goldToKeep = 0;
};

/// A trial, for which the player may be too weak: once it is lost, it is shown again when he has grown by a fifth.
class PromoClearTutorialGuide final : public WaitTutorialGuide {
public:
    using WaitTutorialGuide::WaitTutorialGuide;

private:
    Next FindNext() override;
    Next FindNextThere(const UIPopup& menu) override;

    bool _isTrying = false;
    int64_t _enoughPower = 0;
};
