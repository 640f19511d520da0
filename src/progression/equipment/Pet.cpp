#include "progression/equipment/Pet.h"

std::unique_ptr<PetStats> Pet::GeneratePetStats() const {
    const PetEvolutionPreset& preset = GetCurrentEvolutionPreset();
    auto stats = std::make_unique<PetStats>(CloneFields(preset.baseStats));
    preset.levelStats.AddTo(*stats, GetLevel());
    preset.awakeningStats.AddTo(*stats, GetAwakening());
    stats->Initialize();
    return stats;
}
