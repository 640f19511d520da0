#pragma once

#include "engine/core/Fields.h"

#include <array>

namespace NewModels {
struct GameState;
struct VT_GameState;
}

/// What others see of a player: stage, level, power, costume, and what is worn in the active presets. It travels
/// without the nickname, which the request has named.
class ShortGameState {
public:
    /// One slot of equipment, skills, pets or fruits.
    struct Slot {
        bool IsEmpty = true;
        uint32_t Id = 0;
        int32_t Level = 0;
        int32_t Potential = 0;

        /// An empty slot is its flag alone.
        void Fields(FieldVisitor& fields);
    };
    using Equipment = Slot;
    using Skill = Slot;
    using Pet = Slot;

    struct HeroStatus {
        static constexpr size_t EQUIPMENT_LEN = 3;
        static constexpr size_t SKILL_LEN = 5;

        int32_t LevelStep = 0;
        int64_t Power = 0;
        /// Counted from the lowest promotion; 0 when none is cleared.
        int32_t PromoStep = 0;
        uint32_t CostumeId = 0;
        std::array<Equipment, EQUIPMENT_LEN> Equipments;
        std::array<Skill, SKILL_LEN> Skills;
    };

    struct PetStatus {
        static constexpr size_t PET_LEN = 4;

        std::array<Pet, PET_LEN> Pets;
    };

    std::string Nickname;
    int32_t HighestStageStep = 0;
    HeroStatus HeroSts;
    PetStatus PetSts;

    ShortGameState() = default;
    virtual ~ShortGameState() = default;
    /// Throws std::out_of_range when an active preset, or the costume's slot, is missing.
    static ShortGameState NewInstance(std::string nickname, const NewModels::GameState& gameState);

    virtual int64_t GetTotalPower() const { return HeroSts.Power; }
    virtual void Fields(FieldVisitor& fields);

protected:
    ShortGameState(std::string nickname, const NewModels::GameState& gameState);
};

/// With the player's death tree.
class VT_ShortGameState final : public ShortGameState {
public:
    using Fruit = Slot;

    struct DeathTreeStatus {
        int32_t LevelStep = 0;
        int64_t Power = 0;
        int32_t EvolutionStep = 0;
        std::array<Fruit, 8> Fruits;
    };

    DeathTreeStatus DeathTreeSts;

    static VT_ShortGameState NewInstance() { return {}; }
    static VT_ShortGameState NewInstance(std::string nickname, const NewModels::VT_GameState& gameState);

    VT_ShortGameState() = default;

    int64_t GetTotalPower() const override;
    void Fields(FieldVisitor& fields) override;

private:
    VT_ShortGameState(std::string nickname, const NewModels::VT_GameState& gameState);
};
