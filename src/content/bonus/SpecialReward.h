#pragma once

#include "engine/core/Event.h"

#include <memory>
#include <vector>

class Item;
struct SpecialRewardData;
class UserClient;

/// Something that a player gets once, for what he has reached. Whoever owns it by then goes without. Everybody owns gems and
/// the like, so they only come to who reaches his goal while he plays.
class SpecialReward {
public:
    /// None for a type that no class serves. The data outlives it.
    static std::unique_ptr<SpecialReward> NewInstance(const SpecialRewardData& data, UserClient& user);
    virtual ~SpecialReward() = default;

    /// Gives it without a word if he has earned it by now.
    virtual void Activate() = 0;

protected:
    SpecialReward(const SpecialRewardData& data, UserClient& user) : _data(data), _user(user) {}

    /// He has it, and can use it.
    bool IsOwned() const;
    void RewardTo(bool openRewardPopup) const;

    const SpecialRewardData& _data;
    UserClient& _user;
};

/// For skills or pets up to some grade that have all reached an awakening. The last one may do so while he plays.
class AwakeningSpecialReward final : public SpecialReward {
public:
    AwakeningSpecialReward(const SpecialRewardData& data, UserClient& user) : SpecialReward(data, user) {}
    void Activate() override;

private:
    /// False for things that it doesn't know.
    bool FindItems();
    bool IsSatisfied() const;
    void HandleAwakeningUp();

    std::vector<Item*> _items;
    Subscriptions _whileWaiting;
};

/// For a rank of the hero or the tree. Who gains it later has to start once more.
class AlreadyStageClearReward final : public SpecialReward {
public:
    AlreadyStageClearReward(const SpecialRewardData& data, UserClient& user) : SpecialReward(data, user) {}
    void Activate() override;
};
