/*
 * Derives a pet's stats from its current evolution preset: base values, then what the level adds,
 * then what the awakening adds. The live block is made on activation and gets new base values when
 * level or awakening changes. The texts for screens are worked out from a fresh block each time,
 * so they don't need an activated pet and don't show buffs of the live one.
 */
#include "progression/equipment/Pet.h"

#include "framework/LocalizedTextKey.h"
#include "framework/NumberTexts.h"
#include "records/values/FlexibleNumber.h"
#include "records/values/StringUtils.h"

const EquipmentSlotPresetT<EPetType> Pet::EquipmentPreset{EPetType::Normal, EPetType::Normal, EPetType::Normal, EPetType::Normal};

Pet::Pet(const PetData& data, int64_t amount) : EquippableItem(data, amount, EquipmentPreset, static_cast<int32_t>(data.GetPetType())), _petData(data) {}

PetStats Pet::MakePetStats(int32_t level, int32_t awakening) const {
    const PetEvolutionPreset& preset = GetCurrentEvolutionPreset();
    PetStats stats = CloneFields(preset.baseStats);
    // Level before awakening, because the awakening multiplies PctDamage. With a base of 1.0, a
    // level gain of 0.5 and a multiplier of 2 this order gives 3.0; the other one would give 2.5.
    preset.levelStats.AddTo(stats, level);
    preset.awakeningStats.AddTo(stats, awakening);
    return stats;
}

std::unique_ptr<PetStats> Pet::GeneratePetStats(int32_t level, int32_t awakening) const {
    auto stats = std::make_unique<PetStats>(MakePetStats(level, awakening));
    stats->Initialize();
    return stats;
}

void Pet::Activate() {
    // Made before the base class starts the equipped abilities, since GetPetStats dereferences the
    // block.
    _petStats = GeneratePetStats();
    EquippableItem::Activate();
    _petStats->Activate();
}

void Pet::OnLevelChanged() {
    EquippableItem::OnLevelChanged();
    UpdatePetStats();
}

void Pet::OnAwakeningChanged() {
    EquippableItem::OnAwakeningChanged();
    UpdatePetStats();
}

void Pet::UpdatePetStats() {
    // Before activation there is no block, and Activate makes one from the values of that moment.
    // Afterwards the block itself stays and only its base values change, so references from
    // GetPetStats remain valid.
    if (_petStats) _petStats->SetBaseValuesFrom(*GeneratePetStats());
}

Pet::Info Pet::GetInfo() const {
    Info info{MakePetStats(GetLevel(), GetAwakening()), {}, {}};
    const std::string& key = GetCurrentEvolutionPreset().localizedDes.strKey;
    info.Description = {key, true, {{"Damage", GameUtils::ToPercentString(info.Stats.PctDamage)}}};

    std::string soulKey = key;
    static constexpr std::string_view from = "Des", to = "SoulEffectDes";
    // The search goes on behind the inserted text, because that ends in "Des" itself and would be
    // found again without end. "Pet_Des" becomes "Pet_SoulEffectDes".
    for (size_t at = 0; (at = soulKey.find(from, at)) != std::string::npos; at += to.size()) soulKey.replace(at, from.size(), to);
    info.SoulEffectDescription = {soulKey, true, {{"SoulCost", FlexibleNumber::ToStringFrom(info.Stats.SoulCost)}, {"SoulDuplication", std::to_string(info.Stats.MaxSoulCostStep)}}};
    return info;
}

std::vector<ItemFact> Pet::GetFacts() const {
    const std::string seconds = StringUtils::ToStringUntilDecimalPoint(GetInfo().Stats.LifeSpan, 3);
    return {{"Pet_SummonCost", {std::to_string(_petData.GetSummonCost().cadaver), false}}, {"Pet_LifeSpan", {LocalizedTextKey::Common_Second, true, {{"Seconds", seconds}}}}};
}
