#pragma once

#include "framework/ui/IReward.h"

class IRewardData;
class UserClient;

/// So much of something that a player can be given. Each class knows how to give its own; it is registered with the
/// ObjectFactory as a RewardClient, under the name that the data gives.
class RewardClient : public IReward {
public:
    /// Once, right after it was made. The data outlives it.
    void Initialize(const IRewardData& data, int64_t amount);

    const IRewardData& GetData() const { return *_data; }
    uint32_t GetId() const;
    int64_t GetAmount() const override { return _amount; }
    void SetAmount(int64_t amount) { _amount = amount; }

    virtual void RewardTo(UserClient& user) = 0;

    const Picture* GetIcon() const override;
    const Picture* GetFrame() const override;
    std::string GetNameKey() const override;
    std::optional<int> GetGrade() const override;

private:
    const IRewardData* _data = nullptr;
    int64_t _amount = 0;
};
