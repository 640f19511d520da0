/*
 * Works out a fruit's strength from the first evolution preset of its data, its level and its
 * awakening. The stat block for the battle and the description both go through MakeFruitStats, so
 * the text tells the same strength that the battle starts from.
 */
#include "game/fruits/Fruit.h"

#include "engine/core/Math.h"
#include "framework/NumberTexts.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"

#include <fmt/format.h>

using enum EFruitType;
const EquipmentSlotPresetT<EFruitType> Fruit::EquipmentPreset{Branch, Branch, Branch, Branch, Branch, Body, Root, Root};

Fruit::Fruit(const FruitData& data, int64_t amount)
    : EquippableItem(data, amount, EquipmentPreset, static_cast<int32_t>(data.GetFruitType())), _fruitData(data) {}

FruitStats Fruit::MakeFruitStats() const {
    const FruitEvolutionPreset& preset = GetCurrentEvolutionPreset();
    // The sums are made on a copy, as the preset belongs to the data. Level and awakening add to
    // PctDamage alone.
    FruitStats stats = CloneFields(preset.baseStats);
    preset.levelStats.AddTo(stats, GetLevel());
    preset.awakeningStats.AddTo(stats, GetAwakening());
    return stats;
}

std::unique_ptr<FruitStats> Fruit::GenerateFruitStats() const {
    auto stats = std::make_unique<FruitStats>(MakeFruitStats());
    stats->Initialize();
    return stats;
}

UITextArgs Fruit::GetDescription() const {
    const FruitEvolutionPreset& preset = GetCurrentEvolutionPreset();
    const double strength = MakeFruitStats().PctDamage;
    std::string text = StringUtils::ToStringUntilDecimalPoint(strength, 2);
    // Per cent wins if both flags are set; with neither, the text with the 2 decimal places stays.
    if (preset.isDamageStatPercent) text = GameUtils::ToPercentString(strength);
    else if (preset.isFormatNumber) text = FlexibleNumber::ToStringFrom(ToInt64(strength));
    return {preset.localizedDes.strKey, true, {{"Damage", std::move(text)}}};
}
