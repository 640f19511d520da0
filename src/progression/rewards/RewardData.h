#pragma once

#include "progression/items/GameEntityData.h"
#include "progression/rewards/IRewardData.h"
#include "records/values/SerializableGuid.h"

/// Whatever a player can be given is found among the rewards by its id: the server only names that.
class RewardData : public GameEntityData, public IRewardData {
public:
    uint32_t GetId() const override { return GameEntityData::GetId(); }
    const LocalizedString& GetLocalizedName() const override { return GameEntityData::GetLocalizedName(); }
    const Picture* GetIcon() const override { return GameEntityData::GetIcon(); }

    void OnLoaded() const override;
    void OnUnloaded() const override;
};

/// A reward that is no thing to own: its class does all.
class HeroExpRewardData final : public RewardData {
public:
    std::string_view GetEntityClassName() const override;
    std::string_view GetRewardClassName() const override { return GetEntityClassName(); }
};

class RemoveAdsRewardData final : public RewardData {
public:
    std::string_view GetEntityClassName() const override;
    std::string_view GetRewardClassName() const override { return GetEntityClassName(); }
};

/// The premium side of one step of a pass.
class PremiumPassRewardData final : public RewardData {
public:
    const SerializableGuid& GetPassId() const { return _passId; }
    int32_t GetPassStep() const { return _passStep; }

    std::string_view GetEntityClassName() const override;
    std::string_view GetRewardClassName() const override { return GetEntityClassName(); }
    void Fields(FieldVisitor& fields) override;

private:
    SerializableGuid _passId;
    int32_t _passStep = 0;
};
