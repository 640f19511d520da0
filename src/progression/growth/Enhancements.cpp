/*
 * Builds one Enhancement for each entry of the settings and passes loading, activation and saving
 * on to them. Records are matched by id and not by place, so reordering the data doesn't mix up
 * levels. Loading belongs before Activate, as GrowthLine expects its state by then.
 */
#include "progression/growth/Enhancements.h"

#include "progression/growth/Enhancement.h"
#include "progression/growth/EnhancementSettings.h"
#include "records/state/HeroRecords.h"

Enhancements::Enhancements(const EnhancementSettings* settings, IEnhancable& enhancable) {
    if (!settings) return;
    for (const EnhancementData& data : settings->GetEnhancements()) _enhancements.push_back(std::make_unique<Enhancement>(data, enhancable));
}

Enhancements::~Enhancements() = default;

Enhancement* Enhancements::GetEnhancement(uint32_t id) const {
    for (const auto& enhancement : _enhancements) {
        if (enhancement->GetId() == id) return enhancement.get();
    }
    return nullptr;
}

std::vector<Enhancement*> Enhancements::GetEnhancementsByTag(std::string_view tag) const {
    std::vector<Enhancement*> enhancements;
    for (const auto& enhancement : _enhancements) {
        if (enhancement->GetData().tag == tag) enhancements.push_back(enhancement.get());
    }
    return enhancements;
}

void Enhancements::LoadPersistentDataNew(const NewModels::Enhancements& data) {
    // A record whose id the data doesn't have is skipped, and an enhancement without a record
    // keeps its initial state.
    for (const auto& [id, record] : data.enhancements) {
        if (Enhancement* enhancement = GetEnhancement(id)) enhancement->LoadPersistentDataNew(record);
    }
}

void Enhancements::Activate() {
    for (const auto& enhancement : _enhancements) enhancement->Activate();
}

void Enhancements::UpdatePersistentDataNew(NewModels::Enhancements& data) const {
    // The index operator creates a record that is missing, so this also fills an empty map.
    for (const auto& enhancement : _enhancements) enhancement->UpdatePersistentDataNew(data.enhancements[enhancement->GetId()]);
}
