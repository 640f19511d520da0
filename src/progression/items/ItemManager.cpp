/*
 * Builds inventory items from data and answers how a grade is named, coloured and framed. Creation
 * hands the class name in the data to ItemFactory, and the bulk form walks through the loaded
 * collections to do so for each item data. Colours come from a fixed table and need no instance,
 * while frames come from the settings, whose check ties both to the same number of grades.
 */
#include "progression/items/ItemManager.h"

#include "engine/render/Picture.h"
#include "framework/ContentRules.h"
#include "framework/GameColors.h"
#include "framework/LocalizedTextKey.h"
#include "progression/items/Collections.h"
#include "progression/items/InventoryItemData.h"
#include "progression/items/ItemFactory.h"

#include <algorithm>

void ItemManagerSettings::Fields(FieldVisitor& fields) {
    fields("maxGrade", _maxGrade)("itemSpawn", _itemSpawn)("money", _money)("moneySpawn", _moneySpawn)("framesAtGrade", _framesAtGrade);
}

void ItemManagerSettings::OnFieldsRead() {
    const int32_t grades = std::ssize(GameUtils::Colors::GradeColorsHex);
    // Grades start at 0, so seven colours would mean a highest grade of 6.
    ContentRules::Require(*this, _maxGrade == grades - 1, "maxGrade", "the highest grade with a colour is " + std::to_string(grades - 1));
    ContentRules::Require(*this, std::ssize(_framesAtGrade) == grades, "framesAtGrade", "there should be one for each grade, from 0 on");
}

std::unique_ptr<InventoryItem> ItemManager::CreateItem(const InventoryItemData& data, int64_t amount) {
    return ItemFactory::NewItem(data.GetEntityClassName(), data, amount);
}

std::vector<std::unique_ptr<InventoryItem>> ItemManager::CreateItemAllFromAllCollection() {
    std::vector<std::unique_ptr<InventoryItem>> items;
    for (const Collection* collection : Collections::GetInstance().GetCollectionAll()) {
        // The rewards name the same things once more.
        if (collection->GetCollectableType() == typeid(IRewardData)) continue;
        for (const ICollectable* data : collection->GetAll()) {
            // Collections can hold other kinds of data too; the cast picks out what can be owned.
            // An amount of 0 means that the player has none yet.
            if (const auto* itemData = dynamic_cast<const InventoryItemData*>(data)) items.push_back(CreateItem(*itemData, 0));
        }
    }
    return items;
}

std::string ItemManager::GetGradeKey(int32_t grade) { return std::string(LocalizedTextKey::Item_Grade) + "00" + std::to_string(grade); }

Color ItemManager::GetGradeColor(int32_t grade) {
    const auto& colors = GameUtils::Colors::GradeColorsHex;
    // A negative grade gets the first colour.
    return GameUtils::Colors::GetColorFromHex(colors[std::clamp<int32_t>(grade, 0, std::ssize(colors) - 1)]);
}

Color ItemManager::GetGradeTextColor(int32_t grade) {
    const Color color = GetGradeColor(grade);
    // Goes halfway to white: 0 becomes 127, 100 becomes 177 and 255 stays. The sum is computed as
    // int, so it can't overflow the byte.
    const auto lighten = [](uint8_t part) { return uint8_t((part + 255) / 2); };
    return {lighten(color.r), lighten(color.g), lighten(color.b)};
}

const Picture* ItemManager::GetFrameByGrade(int32_t grade) const {
    const std::vector<const Picture*>& frames = _settings.GetFramesAtGrade();
    // The empty list has to be caught first: clamp would get an upper end of -1, below its lower
    // end, and there would be nothing to index.
    return frames.empty() ? nullptr : frames[std::clamp<int32_t>(grade, 0, std::ssize(frames) - 1)];
}
