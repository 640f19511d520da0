#pragma once

#include "engine/ui/ScrollView.h"
#include "ui/menus/growth/UIGrowthPanel.h"

#include <functional>
#include <string>

class CurrencyData;
class Enhancements;
class UICurrencyStatus;
class UITab;

/// The page on which a unit's enhancements are bought, a tab for each tag.
class UIBaseEnhancementPanel : public UIGrowthPanel {
public:
    /// What belongs to one of the tabs.
    struct Preset {
        /// Of the enhancements that it lists.
        std::string Tag;
        bool ShowCurrencyStatus = false;
        bool ShowLevelUpOptions = true;
        const CurrencyData* Currency = nullptr;
        /// Of the list, as far as the lower left and the upper right corners go.
        Vec2 ScrollOffsetMin{0.0f};
        Vec2 ScrollOffsetMax{0.0f};

        void Fields(FieldVisitor& fields);
    };

    /// The tab that lists one of those that are meant; none where they aren't sold here.
    const UITab* FindTab(const std::function<bool(const GrowthLine&)>& isMeant) const;

    Price GetLevelUpPrice(const GrowthLine& line) const override;
    TryResult LevelUp(GrowthLine& line) override;
    /// Begins with the first tab: what quests ask for is there.
    void Setup(UserClient* user) override;
    void UpdateUI() override;
    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;
    /// Those of the user.
    virtual Enhancements& GetEnhancements() const = 0;
    std::vector<GrowthLine*> GetLines() const override;
    const LevelUpOptions* GetLevelUpOptions() const override;
    bool IsShowingLevelUpOptions() const override { return GetActivatedPreset().ShowLevelUpOptions; }

private:
    /// That of the active tab.
    const Preset& GetActivatedPreset() const;
    void ShowCurrency(const Preset& preset);

    std::vector<Preset> _presets;
    UIPart<UITabGroup> _tagTabGroup{this, "Tags"};
    UIPart<ScrollView> _scroll{this, "List"};
    /// The screen may show it already.
    Ref<UICurrencyStatus> _currencyStatus;
};
