#pragma once

#include <cstdint>

class LevelSystem;
class UserClient;

/// What trains stats with the points that its levels bring: the hero, the death tree. It says where in the stored state
/// they are kept.
class IStatable {
public:
    virtual ~IStatable() = default;

    virtual UserClient& GetUser() const = 0;
    virtual LevelSystem& GetLevelSystem() const = 0;
    virtual int16_t GetStatPointPathId() const = 0;
    virtual int16_t GetStatsPathId() const = 0;
};
