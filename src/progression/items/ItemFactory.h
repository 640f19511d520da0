#pragma once

#include "framework/FactoryInitializer.h"
#include "progression/items/InventoryItem.h"

/// Makes owned things from their data, by the class that it names.
class ItemFactory {
public:
    using NewItemDelegate = std::function<std::unique_ptr<InventoryItem>(const InventoryItemData& data, int64_t amount)>;

    /// A later registration of the same name replaces the earlier one.
    static void Register(std::string_view className, NewItemDelegate newItem);
    /// None for a name that isn't registered.
    static const NewItemDelegate* GetNewItemDelegate(std::string_view className);
    /// None for a name that isn't registered, and for data of another class.
    static std::unique_ptr<InventoryItem> NewItem(std::string_view className, const InventoryItemData& data, int64_t amount);
};

class ItemFactoryRegistry final : public ObjectFactoryRegistry {
public:
    ItemFactoryRegistry(std::string_view className, ItemFactory::NewItemDelegate newItem) : ObjectFactoryRegistry(className), NewItemDelegate(std::move(newItem)) {}

    void Register() const override { ItemFactory::Register(ClassName, NewItemDelegate); }

    const ItemFactory::NewItemDelegate NewItemDelegate;
};

/// MakeItemRegistry<Equipment, EquipmentData>("Equipment"): data that names this class gets a new Equipment.
template <class Made, class Data>
std::unique_ptr<ObjectFactoryRegistry> MakeItemRegistry(std::string_view className) {
    return std::make_unique<ItemFactoryRegistry>(className, [](const InventoryItemData& data, int64_t amount) -> std::unique_ptr<InventoryItem> {
        const auto* typed = dynamic_cast<const Data*>(&data);
        return typed ? std::make_unique<Made>(*typed, amount) : nullptr;
    });
}
