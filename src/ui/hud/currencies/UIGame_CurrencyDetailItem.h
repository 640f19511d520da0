#pragma once

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

class Image;
class InventoryItem;
class UITextController;

/// One line of the list of all currencies.
class UIGame_CurrencyDetailItem final : public Component {
public:
    /// None hides it.
    void Setup(InventoryItem* item);
    void UpdateUI();

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override { Follow(); }
    void OnDisable() override { _amountChanged.Reset(); }

private:
    void Follow();

    /// Drawn behind every other line.
    Ref<Image> _frameImg;
    Ref<Image> _iconImg;
    Ref<UITextController> _nameTxt;
    Ref<UITextController> _amountTxt;
    Ref<InventoryItem> _item;
    Subscription _amountChanged;
};
