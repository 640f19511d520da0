#pragma once

#include "engine/ui/RowList.h"
#include "engine/ui/ScrollView.h"
#include "net/services/Leaderboards.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIValueRow.h"
#include "ui/panels/UIWidgets.h"

/// One player on a board. A tap tells more about him.
class UIRankPanelSlot final : public UIValueRow<LeaderboardEntry> {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UIButtonController> _detailBtn{this, "."};
    UIPart<Image> _rankImg{this, "Medal"};
    UIPart<UITextController> _rankTxt{this, "Rank"};
    UIPart<UITextController> _nicknameTxt{this, "Name"};
    UIPart<UITextController> _scoreTxt{this, "Score"};
};

/// One board: the best players, and below them the player himself, wherever he stands.
class UIRankPanel final : public UIPanel {
public:
    using UIPanel::Setup;
    /// Begins at its top.
    void Setup(const Leaderboard& leaderboard);
    void UpdateUI() override;

    /// None for ranks without a medal.
    const Picture* GetRankIcon(int32_t rank) const;

    void Fields(FieldVisitor& fields) override;

protected:
    bool IsEmpty() const override { return !_leaderboard; }

private:
    UIPart<ScrollView> _scroll{this, "List"};
    UIPart<RowList> _slots{this, "List/Content"};
    UIPart<UIRankPanelSlot> _mySlot{this, "Mine"};
    UIPart<SceneObject> _emptyGo{this, "Empty"};
    UIPart<UITextController> _emptyTxt{this, "Empty/Text"};
    /// From the first rank on.
    std::vector<const Picture*> _rankIcons;

    const Leaderboard* _leaderboard = nullptr;
};
