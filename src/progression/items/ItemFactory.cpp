/*
 * Keeps one maker for each class name and uses it to build items, which get their lock before they
 * are handed out.
 */
#include "progression/items/ItemFactory.h"

#include "engine/core/SharedState.h"

#include <map>

static SharedState<std::map<std::string, ItemFactory::NewItemDelegate, std::less<>>> classNameToNewItemDelegate;

void ItemFactory::Register(std::string_view className, NewItemDelegate newItem) { (*classNameToNewItemDelegate)[std::string(className)] = std::move(newItem); }

const ItemFactory::NewItemDelegate* ItemFactory::GetNewItemDelegate(std::string_view className) {
    // The map's transparent comparison lets find take the string_view without building a string.
    const auto found = classNameToNewItemDelegate->find(className);
    return found == classNameToNewItemDelegate->end() ? nullptr : &found->second;
}

std::unique_ptr<InventoryItem> ItemFactory::NewItem(std::string_view className, const InventoryItemData& data, int64_t amount) {
    const NewItemDelegate* newItem = GetNewItemDelegate(className);
    std::unique_ptr<InventoryItem> item = newItem ? (*newItem)(data, amount) : nullptr;
    // A registered maker can still return null, when the data is of another class.
    if (item) item->MakeLock();
    return item;
}
