#pragma once

#include "combat/modules/SeekingModule.h"

class ChainLightning;

/// Strikes an enemy with a lightning that comes from its unit and jumps on.
class LightningGenModule : public SeekingModule {
public:
    struct Settings : SeekingModule::Settings {
        /// Only shown: the hits are those of the damage processor.
        int64_t damage = 0;
        EntitySpawn lightningSpawn;

        void Fields(FieldVisitor& fields) {
            SeekingModule::Settings::Fields(fields);
            fields("damage", damage)("lightningSpawn", lightningSpawn);
        }
    };

    explicit LightningGenModule(const Settings& settings) : SeekingModule(settings), _settings(settings) {}

protected:
    Routine MainRoutine() final;
    Routine StrikeRoutine() final;
    void CleanUp() override;

private:
    const Settings& _settings;
    /// One for all strikes of an activation.
    EntityRef<ChainLightning> _lightning;
};
