#pragma once

#include "net/services/FeatureSettings.h"
#include "records/values/SerializableGuid.h"

enum class EAdType { None, Banner, Interstitial, Rewarded };
enum class EAdViewLimitType { None, Unlimited, DailyLimited };

/// An advertisement that can be a price. Which film is shown, the platform chooses.
struct AdData {
    SerializableGuid id;
    /// For its author.
    std::string name;
    EAdType type = EAdType::None;
    EAdViewLimitType viewLimitType = EAdViewLimitType::None;
    /// For each day.
    int32_t viewLimit = 0;

    uint32_t GetId() const { return id.GetShortId(); }
    void Fields(FieldVisitor& fields);
};

class AdSettingsSo final : public GamerServiceSettingsTSo<AdSettings> {
public:
    const std::vector<AdData>& GetAds() const { return _ads; }

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<AdData> _ads;
};
