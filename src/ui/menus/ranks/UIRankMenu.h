#pragma once

#include "ui/menus/ranks/UIBaseRankMenu.h"
#include "ui/menus/ranks/UIRankPanel.h"

/// The player's place among all others: one tab for each board.
class UIRankMenu final : public UIBaseRankMenu {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    void Fields(FieldVisitor& fields) override;

private:
    void ShowPage(size_t index) override;

    /// In the order of the tabs.
    std::vector<std::string> _defaultLeaderboardNames;
    UIPart<UIRankPanel> _rankPanel{this, "Contents/Body/Board"};
};
