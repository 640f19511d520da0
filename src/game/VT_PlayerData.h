#pragma once

#include "game/stats/VT_HeroStats.h"
#include "progression/hero/BaseHeroData.h"
#include "progression/hero/PlayerData.h"

class DeathTreeData;

/// A hero who calls up the dead.
class VT_HeroData final : public HeroDataT<VT_HeroStats> {
public:
    std::string_view GetEntityClassName() const override;
};

/// What every player begins with, his death tree among it.
class VT_PlayerData final : public PlayerData {
public:
    const DeathTreeData* GetDefaultDeathTree() const { return _defaultDeathTree; }

    std::string_view GetEntityClassName() const override;
    void Fields(FieldVisitor& fields) override;

private:
    const DeathTreeData* _defaultDeathTree = nullptr;
};
