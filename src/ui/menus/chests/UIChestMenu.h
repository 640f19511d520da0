#pragma once

#include "content/shop/Shop.h"
#include "framework/entities/EntitySpawn.h"
#include "progression/rewards/Chest.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/menus/UITabbedMenu.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// The chests that the player can open.
class UIChestMenu final : public Component {
public:
    void OpenChestOpenPopup(UserClient& user, ProductProgress& product, const Rewards& rewards, bool hasGainedLevel);

    void Fields(FieldVisitor& fields) override;

private:
    EntitySpawn _chestOpenPopupSpawn;
};

class UIChestMenu_ChestPanelItem final : public UIRow<ProductProgress> {
public:
    void UpdateUI() override;
    UISpendablePointerButtonController* GetOpenButtonByIndex(size_t index) const;

protected:
    void Listen(Subscriptions& on) override;

private:
    UIPart<UITextController> _levelTxt{this, "Level"};
    UIPart<Image> _chestIconImg{this, "Icon"};
    UIPart<UISlicedBar> _levelBar{this, "Bar"};
    UIPart<SceneObject> _chestOpenBtnContainer{this, "Buttons"};
};

class UIChestMenu_ChestPanel final : public UIPanel {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    std::vector<ProductProgress*> FindProducts() const;

    /// By the opening that is told next.
    bool _hasGainedLevel = false;
    UIRows<UIChestMenu_ChestPanelItem> _rows{this, "List/Content"};
};

/// The buttons that open a chest, here and where it has just been opened: one for each price.
namespace ChestButtons {
std::vector<UISpendablePointerButtonController*> Find(SceneObject& container);
void Show(SceneObject& container, UserClient& user, const ProductProgress& product, int multiplier);
void Buy(UserClient& user, const ProductProgress& product, size_t index, int multiplier, std::function<void(bool)> answer);
void ShowLevel(Chest& chest, UISlicedBar& bar);
}
