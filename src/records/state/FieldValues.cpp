/*
 * Makes an empty field value from a short class name by comparing it with the classes of a fixed
 * list. A class must stand in that list to be found, even if FieldValue can write it.
 */
#include "records/state/FieldValues.h"

#include "records/state/GameState.h"

template <class... T>
static std::unique_ptr<IReplicaFieldValue> NewOneOf(std::string_view shortClassName) {
    // The fold below stops at the first match: for "Ifv", uint8_t and bool fail, int32_t fills
    // value, and the rest isn't compared. Without a match value stays null.
    std::unique_ptr<IReplicaFieldValue> value;
    ((shortClassName == ShortClassName<T> && (value = std::make_unique<FieldValue<T>>())) || ...);
    return value;
}

std::unique_ptr<IReplicaFieldValue> NewFieldValue(std::string_view shortClassName) {
    using namespace NewModels;
    return NewOneOf<
        uint8_t, bool, int32_t, uint32_t, int64_t, float, double, std::string, NoValue, EmptyMap,
        ProductProgress, AdProgress, Chest, NewModels::Level, Enhancement, Stat, Promo, AbilitySlot, AbilityPreset, AbilityPresetSlot,
        InventoryItem, EquipmentSlot, EquipmentPreset, EquipmentPresetSlot, WorldProgress, WorldGroupProgress, StageProgress,
        EnemyCollectionItem, BoosterProgress, QuestProgress, PassProgress,
        EventProgress, DailyEventProgress, ShopEventProgress, SpecialDrawEventProgress>(shortClassName);
}
