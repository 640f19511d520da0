#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

#include <vector>

class InventoryItem;
class Prefab;
class UIButtonController;
class UIGame_CurrencyDetailItem;

/// The list of all that the player has of each currency. A tap beside it closes it.
class UIGame_CurrencyDetail final : public Component {
public:
    void Setup(const std::vector<InventoryItem*>& currencies);
    bool IsSetup() const { return _isSetup; }
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override { _clicked.Reset(); }

private:
    Ref<UIButtonController> _overlayBtn;
    const Prefab* _itemPf = nullptr;
    Ref<SceneObject> _container;
    std::vector<Ref<UIGame_CurrencyDetailItem>> _items;
    bool _isSetup = false;
    Subscription _clicked;
};
