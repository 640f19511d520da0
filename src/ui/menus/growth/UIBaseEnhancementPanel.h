#pragma once

#include "engine/core/Math.h"
#include "ui/menus/growth/UIGrowthPanel.h"

#include <string>

class CurrencyData;
class Enhancements;
class ScrollView;
class UICurrencyStatus;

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

    /// That of the active tab.
    const Preset& GetActivatedPreset() const;
    ScrollView* GetScroll() const { return _scroll.Get(); }

    Price GetLevelUpPrice(const GrowthLine& line) const override;
    TryResult LevelUp(GrowthLine& line) override;

    void Setup(UserClient* user) override;
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

protected:
    /// Those of the user.
    virtual Enhancements& GetEnhancements() const = 0;
    const LevelUpOptions* GetLevelUpOptions() const override;
    bool IsShowingLevelUpOptions() const override { return GetActivatedPreset().ShowLevelUpOptions; }

private:
    void ShowCurrency(const Preset& preset);
    void HandleTagTabChanged();

    std::vector<Preset> _presets;
    Ref<UITabGroup> _tagTabGroup;
    Ref<ScrollView> _scroll;
    /// The screen may show it already.
    Ref<UICurrencyStatus> _currencyStatus;

    Subscription _tagChanged;
};
