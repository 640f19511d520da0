/*
 * Holds what the hero and the death tree have reached, as plain records whose Fields method hands
 * the members with their names to a visitor, so that one list serves both reading and writing.
 * Equipments and Promos share a pattern: slots that can be unlocked, and beside them presets that
 * say what is put in which slot. A record whose byte form differs from the named one has its own
 * ByteFields. Stored bytes carry no names, so the order of these lists must not change.
 */
#pragma once

#include "engine/core/Fields.h"

namespace Models {
struct Equipments;
struct Promos;
}

/// What the hero has grown. The death tree keeps most of the same things in the same records.
namespace NewModels {

struct Level {
    static constexpr std::string_view ClassNameShort = "Lv";

    int32_t step = 0;
    // Wider than step, since an int32_t would end at about 2.1 billion.
    int64_t exp = 0;

    void Fields(FieldVisitor& fields) { fields("step", step)("exp", exp); }
};

// Used by the death tree only; the hero has no such step.
struct Evolution {
    int32_t step = 0;

    void Fields(FieldVisitor& fields) { fields("step", step); }
};

// Migration.cpp fills this by position as {isUnlocked, level, step}. Swapping the two integers
// would still compile and mix them up.
struct Enhancement {
    static constexpr std::string_view ClassNameShort = "Eh";

    bool isUnlocked = false;
    int32_t level = 0;
    int32_t step = 0;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("level", level)("step", step); }
};

struct Enhancements {
    // Keyed by the enhancement's id, which is why the record itself doesn't repeat it.
    OrderedMap<uint32_t, Enhancement> enhancements;

    void Fields(FieldVisitor& fields) { fields("enhancements", enhancements); }
};

struct Stat {
    static constexpr std::string_view ClassNameShort = "Sta";

    bool isUnlocked = false;
    int32_t level = 0;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("level", level); }
};

struct Stats {
    int64_t statPoint = 0;
    OrderedMap<uint32_t, Stat> stats;

    void Fields(FieldVisitor& fields) { fields("statPoint", statPoint)("stats", stats); }
};

struct Promo {
    static constexpr std::string_view ClassNameShort = "Pm";

    bool isUnlocked = false;
    bool isClear = false;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked)("isClear", isClear); }
};

struct AbilitySlot {
    static constexpr std::string_view ClassNameShort = "Abs";

    bool isUnlocked = false;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked); }
};

struct AbilityPresetSlot {
    static constexpr std::string_view ClassNameShort = "Aps";

    // Tells whether the id counts: the byte form leaves abilityId out when this is true. A new
    // slot starts out empty, so its id of 0 isn't taken for an ability.
    bool isEmpty = true;
    uint32_t abilityId = 0;
    // Last here, and Migration.cpp fills the slot in this order, although the byte form puts it
    // first.
    bool isLocked = false;

    void Fields(FieldVisitor& fields) { fields("isEmpty", isEmpty)("abilityId", abilityId)("isLocked", isLocked); }
    /// The lock comes first, and an empty slot has no ability.
    void ByteFields(FieldVisitor& fields);
};

/// The slots of a preset are kept by their index, like the presets themselves.
struct AbilityPreset {
    static constexpr std::string_view ClassNameShort = "Abp";

    OrderedMap<uint32_t, AbilityPresetSlot> slots;

    void Fields(FieldVisitor& fields) { fields("slots", slots); }
};

struct AbilityPresets {
    // The key of one of the `presets`, counted from 0.
    uint32_t activatedPresetId = 0;
    OrderedMap<uint32_t, AbilityPreset> presets;

    void Fields(FieldVisitor& fields) { fields("activatedPresetId", activatedPresetId)("presets", presets); }
};

struct Promos {
    OrderedMap<uint32_t, Promo> promos;
    // Keyed by position, unlike `promos`, which are keyed by id. In the old form slot i was part
    // of the promo at place i.
    OrderedMap<uint32_t, AbilitySlot> abilitySlots;
    AbilityPresets abilityPresets;

    static Promos From(const Models::Promos& oldPromos);

    void Fields(FieldVisitor& fields) { fields("promos", promos)("abilitySlots", abilitySlots)("abilityPresets", abilityPresets); }
};

// Whether a slot is open is kept apart from what is in it, so it holds for all presets at once.
struct EquipmentSlot {
    static constexpr std::string_view ClassNameShort = "Eqs";

    bool isUnlocked = false;

    void Fields(FieldVisitor& fields) { fields("isUnlocked", isUnlocked); }
};

struct EquipmentPresetSlot {
    static constexpr std::string_view ClassNameShort = "Eqps";

    bool isEmpty = true;
    uint32_t equipmentId = 0;

    void Fields(FieldVisitor& fields) { fields("isEmpty", isEmpty)("equipmentId", equipmentId); }
    /// An empty slot has no equipment.
    void ByteFields(FieldVisitor& fields);
};

struct EquipmentPreset {
    static constexpr std::string_view ClassNameShort = "Eqp";

    OrderedMap<uint32_t, EquipmentPresetSlot> slots;

    void Fields(FieldVisitor& fields) { fields("slots", slots); }
};

struct EquipmentPresets {
    uint32_t activatedPresetId = 0;
    OrderedMap<uint32_t, EquipmentPreset> presets;

    void Fields(FieldVisitor& fields) { fields("activatedPresetId", activatedPresetId)("presets", presets); }
};

// Serves equipment, skills, costumes, pets and the death tree's fruits alike, so a change here
// alters the stored form of all five.
struct Equipments {
    OrderedMap<uint32_t, EquipmentSlot> slots;
    EquipmentPresets presets;

    // An old state without presets gets a preset 0 made from its slots.
    static Equipments From(const Models::Equipments& oldEquipments);

    void Fields(FieldVisitor& fields) { fields("slots", slots)("presets", presets); }
};

struct Skills {
    // One byte; the migration narrows the old mode to it, so a mode has to fit in 0 to 255.
    uint8_t castMode = 0;
    Equipments equipments;

    void Fields(FieldVisitor& fields) { fields("castMode", castMode)("equipments", equipments); }
};

struct Pets {
    Equipments equipments;

    void Fields(FieldVisitor& fields) { fields("equipments", equipments); }
};

struct Hero {
    Level level;
    Enhancements enhancements;
    Stats stats;
    Promos promos;
    Equipments equipmentEquipments;
    Skills skills;
    Equipments costumeEquipments;
    Pets pets;

    void Fields(FieldVisitor& fields) {
        fields("level", level)("enhancements", enhancements)("stats", stats)("promos", promos);
        fields("equipmentEquipments", equipmentEquipments)("skills", skills)("costumeEquipments", costumeEquipments)("pets", pets);
    }
};

// Differs from Hero in the evolution behind the level and in having a single set of equipment, the
// fruits.
struct DeathTree {
    Level level;
    Evolution evolution;
    Enhancements enhancements;
    Stats stats;
    Promos promos;
    Equipments fruitEquipments;

    void Fields(FieldVisitor& fields) {
        fields("level", level)("evolution", evolution)("enhancements", enhancements)("stats", stats);
        fields("promos", promos)("fruitEquipments", fruitEquipments);
    }
};

}
