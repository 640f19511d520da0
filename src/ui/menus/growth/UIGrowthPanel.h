#pragma once

#include "engine/core/Event.h"
#include "framework/ui/TryResult.h"
#include "ui/panels/UIPanel.h"

#include <functional>
#include <vector>

class GrowthLine;
class ISpend;
class Prefab;
class UIGrowthPanelItem;
class UITabGroup;
class UnitManager;
struct LevelUpOptions;

/// Base of the pages on which a unit grows: a row for each line of growth, and tabs that say how many levels one press
/// buys. Subclasses name the lines, their prices, and who sells.
class UIGrowthPanel : public UIPanel {
public:
    struct Price {
        /// None: nothing is for sale.
        ISpend* Spendable = nullptr;
        int64_t Amount = 0;
    };

    /// Of what one press buys now.
    virtual Price GetLevelUpPrice(const GrowthLine& line) const = 0;
    /// One press.
    virtual TryResult LevelUp(GrowthLine& line) = 0;
    /// How many levels that is; fewer are bought where fewer are left.
    int32_t GetActivatedLevelUpOption() const { return _activatedLevelUpOption; }

    /// The first row that fits, from above; none where there is none. Guides point at its button.
    UIGrowthPanelItem* FindItem(const std::function<bool(const UIGrowthPanelItem&)>& predicate) const;
    /// That of the line with this id.
    UIGrowthPanelItem* FindItem(uint32_t id) const;

    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _optionChanged.Reset(); }

protected:
    virtual UnitManager& GetUnitManager() const = 0;
    /// None where the unit can't grow here.
    virtual const LevelUpOptions* GetLevelUpOptions() const = 0;
    virtual bool IsShowingLevelUpOptions() const { return true; }

    /// What the active option tab stands for.
    void ChooseLevelUpOption();
    /// Back to the first one, which no event tells.
    void ResetLevelUpOption();
    /// A row for each; the others are hidden.
    void SetLines(const std::vector<GrowthLine*>& lines);

private:
    void HandleOptionTabChanged();

    const Prefab* _itemPf = nullptr;
    Ref<SceneObject> _itemContainer;
    /// Its tab k stands for option k.
    Ref<UITabGroup> _optionTabGroup;

    std::vector<Ref<UIGrowthPanelItem>> _items;
    int32_t _activatedLevelUpOption = 1;
    Subscription _optionChanged;
};
