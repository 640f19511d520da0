/*
 * Holds the old records of hero and death tree as plain data, from single slots and stats up to
 * Hero and DeathTree, which are built from the same smaller types. Each type hands its members
 * with their names to a FieldVisitor, and the names are part of the stored form. The writer of the
 * old state fills many of these types with braces, by position, so the order of the members
 * matters as well.
 */
#pragma once

#include "records/state/HeroRecords.h"

/// What hero and death tree have grown, in the old form: things carry their ids, slots and presets stand in order.
namespace Models {

using NewModels::Evolution;
using NewModels::Level;

struct Enhancement {
    uint32_t id = 0;
    bool isUnlocked = false;
    int32_t level = 0;
    // The writer gives level and step by position. Both are int32_t, so a change of their order
    // would compile and swap the values.
    int32_t step = 0;

    void Fields(FieldVisitor& fields) { fields("id", id)("isUnlocked", isUnlocked)("level", level)("step", step); }
};

struct Stat {
    uint32_t id = 0;
    bool isUnlocked = false;
    int32_t level = 0;

    void Fields(FieldVisitor& fields) { fields("id", id)("isUnlocked", isUnlocked)("level", level); }
};

struct Stats {
    int64_t statPoint = 0;
    std::vector<Stat> stats;

    void Fields(FieldVisitor& fields) { fields("statPoint", statPoint)("stats", stats); }
};

struct PromoAbilitySlot {
    // Stands first so that the writer can set it alone with {flag}; the slot then stays empty with
    // ability 0.
    bool isUnlocked = false;
    bool isEmpty = true;
    int32_t abilityId = 0;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("isEmpty", isEmpty)("abilityId", abilityId); }
};

struct Promo {
    uint32_t id = 0;
    bool isUnlocked = false;
    bool isClear = false;
    // The slot is part of the promo here, while the new form keeps the slots in a map of their
    // own.
    PromoAbilitySlot abilitySlot;

    void Fields(FieldVisitor& fields) { fields("id", id)("isUnlocked", isUnlocked)("isClear", isClear)("abilitySlot", abilitySlot); }
};

// isEmpty comes first here, but isUnlocked does in PromoAbilitySlot. Both are bool, so braces
// meant for one type would be misread by the other without an error.
struct PromoPresetSlot {
    bool isEmpty = true;
    int32_t abilityId = 0;
    bool isLocked = false;

    void Fields(FieldVisitor& fields) { fields("isEmpty", isEmpty)("abilityId", abilityId)("isLocked", isLocked); }
};

struct PromoPreset {
    std::vector<PromoPresetSlot> presetSlots;

    void Fields(FieldVisitor& fields) { fields("presetSlots", presetSlots); }
};

struct PromoPresets {
    // A position in presets, counted from 0, not an id stored with the preset.
    int32_t activatedPresetIndex = 0;
    std::vector<PromoPreset> presets;

    void Fields(FieldVisitor& fields) { fields("activatedPresetIndex", activatedPresetIndex)("presets", presets); }
};

struct Promos {
    std::vector<Promo> promos;
    PromoPresets presets;

    void Fields(FieldVisitor& fields) { fields("promos", promos)("presets", presets); }
};

struct EquipmentSlot {
    uint32_t equipmentId = 0;
    bool isEmpty = true;
    bool isUnlocked = false;

    void Fields(FieldVisitor& fields) { fields("equipmentId", equipmentId)("isEmpty", isEmpty)("isUnlocked", isUnlocked); }
};

// The flag stands before the id, the other way round than in EquipmentSlot.
struct EquipmentPresetSlot {
    bool isEmpty = true;
    uint32_t equipmentId = 0;

    void Fields(FieldVisitor& fields) { fields("isEmpty", isEmpty)("equipmentId", equipmentId); }
};

struct EquipmentPreset {
    std::vector<EquipmentPresetSlot> presetSlots;

    void Fields(FieldVisitor& fields) { fields("presetSlots", presetSlots); }
};

struct EquipmentPresets {
    int32_t activatedPresetIndex = 0;
    std::vector<EquipmentPreset> presets;

    void Fields(FieldVisitor& fields) { fields("activatedPresetIndex", activatedPresetIndex)("presets", presets); }
};

struct Equipments {
    std::vector<EquipmentSlot> equipmentSlots;
    EquipmentPresets presets;

    void Fields(FieldVisitor& fields) { fields("equipmentSlots", equipmentSlots)("presets", presets); }
};

// Being derived, it is stored flat: castMode stands beside equipmentSlots and presets, not a level
// above them.
struct SkillEquipments : Equipments {
    int32_t castMode = 0;

    // Hides the function of the base, which is not virtual, so it has to call it by name. Through
    // a reference to Equipments castMode would not be visited.
    void Fields(FieldVisitor& fields) {
        Equipments::Fields(fields);
        fields("castMode", castMode);
    }
};

// Adds one level of nesting: the slots are found under "equipments" of this record.
struct PetStatus {
    Equipments equipments;

    void Fields(FieldVisitor& fields) { fields("equipments", equipments); }
};

struct Hero {
    Level level;
    std::vector<Enhancement> enhancements;
    Stats stats;
    Promos promos;
    SkillEquipments skillEquipments;
    Equipments equipmentEquipments;
    Equipments costumeEquipments;

    void Fields(FieldVisitor& fields) {
        fields("level", level)("enhancements", enhancements)("stats", stats)("promos", promos);
        fields("skillEquipments", skillEquipments)("equipmentEquipments", equipmentEquipments)("costumeEquipments", costumeEquipments);
    }
};

struct DeathTree {
    Level level;
    // Only the death tree has this; the hero has no counterpart.
    Evolution evolution;
    std::vector<Enhancement> enhancements;
    Stats stats;
    Promos promos;
    Equipments fruitEquipments;

    void Fields(FieldVisitor& fields) {
        fields("level", level)("evolution", evolution)("enhancements", enhancements)("stats", stats);
        fields("promos", promos)("fruitEquipments", fruitEquipments);
    }
};

}
