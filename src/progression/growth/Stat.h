#pragma once

#include "progression/growth/GrowthLine.h"

class IStatable;
struct StatData;

namespace NewModels {
struct Stat;
}

/// A stat that is trained with stat points.
class Stat final : public GrowthLine {
public:
    Stat(const StatData& data, IStatable& statable);

    const StatData& GetData() const { return _data; }
    IStatable& GetStatable() const { return _statable; }
    UserClient& GetUser() const override;
    uint32_t GetId() const override;
    int32_t GetMaxLevel() const override;

    /// In stat points, of as many of the next levels as there are left. 0 where there are none.
    int64_t GetLevelUpCost(int32_t count) const;
    /// Back to level 0. Only the system tells of it, once for all.
    void ResetStat() { ChangeLevel(0); }

    void LoadPersistentDataNew(const NewModels::Stat& data);
    void UpdatePersistentDataNew(NewModels::Stat& data) const;

protected:
    void UpdateReplica() const override;

private:
    const StatData& _data;
    IStatable& _statable;
};
