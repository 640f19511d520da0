#pragma once

#include "ui/menus/chests/UIChestMenu_ChestPanelItem.h"
#include "ui/panels/UIPanel.h"

/// The chests that belong to one tab of their menu. Whenever one is opened, here or in the popup, that popup shows what was
/// in it.
class UIChestMenu_ChestPanel final : public UIPanel {
public:
    void UpdateUI() override;

    void Fields(FieldVisitor& fields) override;

protected:
    void Listen(Subscriptions& on) override;

private:
    std::vector<ProductProgress*> FindProducts() const;

    /// Those of the products that are shown here.
    std::vector<std::string> _productTags;
    /// By the opening that is told next.
    bool _hasGainedLevel = false;
    UIRows<UIChestMenu_ChestPanelItem> _rows{this, "List"};
};
