/*
 * Holds the settings of the single features, one struct for each, all derived from
 * GamerServiceSettings. The initial values stand until something writes to the members, and Fields
 * is how a visitor reaches them. GamerServiceT casts the general settings to the struct that its
 * service names, so a service has to be initialised with exactly that type or one derived from it.
 */
#pragma once

#include "net/services/GamerServiceSettings.h"
#include "records/protocol/RankSettingsRecords.h"

#include <cstdint>

/// What the services of the single features are told. Which mails and coupons there are, only the server knows.

enum class EAdProvider { None, PrimaryNetwork, SecondaryNetwork, Mediation };

struct AdSettings : GamerServiceSettings {
    EAdProvider adProvider = EAdProvider::None;
    int32_t maxSavePerAd = 0;
    std::string bannerAdUnitId;
    std::string interstitialAdUnitId;
    std::string rewardedAdUnitId;

    void Fields(FieldVisitor& fields) override;
};

struct ChatSettings : GamerServiceSettings {
    int32_t maxMsgLen = 20;
    /// Both in seconds.
    float minChatInterval = 2.0f;
    float sendMsgInterval = 0.5f;
    int32_t maxRoom = 10;
    int32_t minAvailableRoom = 3;
    // ChatService::NewRoom passes this and the next two on to the ChatRoom, which keeps its own
    // copies; a later change reaches only new rooms.
    int32_t maxUserPerRoom = 2;
    // Limits the lines still waiting to be shown: of 8 lines that come to an empty room, the first
    // 5 wait and 3 are dropped.
    int32_t maxChatPerRoom = 5;
    int32_t maxChatHistory = 20;
    int32_t timeOutMs = 0;

    void Fields(FieldVisitor& fields) override;
};

struct CloudSaveSettings : GamerServiceSettings {
    float cloudSaveMinInterval = 0.0f;
    int32_t maxSaveSlot = 0;
    float minSaveRequestTime = 0.0f;
    int32_t requestTimeOutMs = 0;

    void Fields(FieldVisitor& fields) override;
};

struct CouponSettings : GamerServiceSettings {
    // At 0, CouponService::IsCouponCodeValid refuses every code, so coupons need a value here.
    int32_t maxLength = 0;
    int32_t timeOutMs = 0;
    bool registerCoupon = false;

    void Fields(FieldVisitor& fields) override;
};

// Adds nothing, and so inherits Fields, but has to be a type of its own for EventService to name
// it as its settings.
struct EventSettings : GamerServiceSettings {};

struct LogSettings : GamerServiceSettings {
    std::string logBasePath;
    std::string logFileName;
    int32_t maxLog = 0;
    int32_t sendLogTimeOutMs = 0;
    int32_t sendLogIntervalMs = 0;

    void Fields(FieldVisitor& fields) override;
};

struct PostSettings : GamerServiceSettings {
    float minRequestTime = 0.0f;
    int32_t timeOutMs = 0;
    bool registerPost = false;

    void Fields(FieldVisitor& fields) override;
};

struct RankSettings : GamerServiceSettings {
    std::string persistentDataBasePath;
    std::string leaderboardsFileName;
    std::string rankersFileName;
    /// Both in seconds.
    float fetchMinInterval = 3600.0f;
    float minRankRewardProgressFetchTime = 0.0f;
    int32_t fetchTimeOutMs = 0;
    // 300000 ms are five minutes.
    int32_t sendScoreIntervalMs = 300000;
    std::vector<LeaderboardData> leaderboards;
    std::vector<RankRewardProcessorData> rankRewardProcessors;

    void Fields(FieldVisitor& fields) override;
};

struct ShopSettings : GamerServiceSettings {
    std::string collectionPath;
    uint32_t mileageId = 0;
    int32_t mileageIndex = 0;
    double mileageRatio = 0.0;
    bool registerProduct = false;
    std::vector<SerializableProduct> products;

    void Fields(FieldVisitor& fields) override;
};
