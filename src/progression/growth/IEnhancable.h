#pragma once

#include <cstdint>

class UserClient;

/// What has enhancements: the hero, the death tree. It says where in the stored state they are kept.
class IEnhancable {
public:
    virtual ~IEnhancable() = default;

    virtual UserClient& GetUser() const = 0;
    virtual int16_t GetEnhancementsPathId() const = 0;
};
