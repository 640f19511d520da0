/*
 * Lists the settings of each feature for a FieldVisitor, as pairs of a name and the member itself.
 * Each method lets the base class list its fields first and then adds its own, in the order of
 * their declaration. A member that isn't listed here stays unknown to the visitor, so a new
 * setting needs a line in both the struct and its Fields.
 */
#include "net/services/FeatureSettings.h"

void AdSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    // The visitor has to accept an enum here, besides numbers and strings.
    fields("adProvider", adProvider)("maxSavePerAd", maxSavePerAd);
    fields("bannerAdUnitId", bannerAdUnitId)("interstitialAdUnitId", interstitialAdUnitId)("rewardedAdUnitId", rewardedAdUnitId);
}

void ChatSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    fields("maxMsgLen", maxMsgLen)("minChatInterval", minChatInterval)("sendMsgInterval", sendMsgInterval);
    fields("maxRoom", maxRoom)("minAvailableRoom", minAvailableRoom)("maxUserPerRoom", maxUserPerRoom);
    fields("maxChatPerRoom", maxChatPerRoom)("maxChatHistory", maxChatHistory)("timeOutMs", timeOutMs);
}

void CloudSaveSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    // The quoted name is separate from the member: renaming the member alone leaves the name that
    // the visitor gets as it was.
    fields("cloudSaveMinInterval", cloudSaveMinInterval)("maxSaveSlot", maxSaveSlot);
    fields("minSaveRequestTime", minSaveRequestTime)("requestTimeOutMs", requestTimeOutMs);
}

void CouponSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    fields("maxLength", maxLength)("timeOutMs", timeOutMs)("registerCoupon", registerCoupon);
}

void LogSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    fields("logBasePath", logBasePath)("logFileName", logFileName)("maxLog", maxLog);
    fields("sendLogTimeOutMs", sendLogTimeOutMs)("sendLogIntervalMs", sendLogIntervalMs);
}

void PostSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    fields("minRequestTime", minRequestTime)("timeOutMs", timeOutMs)("registerPost", registerPost);
}

void RankSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    fields("persistentDataBasePath", persistentDataBasePath)("leaderboardsFileName", leaderboardsFileName)("rankersFileName", rankersFileName);
    fields("fetchMinInterval", fetchMinInterval)("minRankRewardProgressFetchTime", minRankRewardProgressFetchTime);
    fields("fetchTimeOutMs", fetchTimeOutMs)("sendScoreIntervalMs", sendScoreIntervalMs);
    // Both lists are handed over whole, so the visitor must be able to deal with their element
    // types.
    fields("leaderboards", leaderboards)("rankRewardProcessors", rankRewardProcessors);
}

void ShopSettings::Fields(FieldVisitor& fields) {
    GamerServiceSettings::Fields(fields);
    // The member's type decides what the visitor is given: here a string, an unsigned and a signed
    // integer, and a double.
    fields("collectionPath", collectionPath)("mileageId", mileageId)("mileageIndex", mileageIndex)("mileageRatio", mileageRatio);
    fields("registerProduct", registerProduct)("products", products);
}
