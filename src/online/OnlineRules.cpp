/*
 * Checks the content that the online part depends on and reports mistakes, so that they show up
 * before a game or a server runs into them. CheckOnlineRules is the way in: it checks the service
 * classes, gathers the ids of everything that can be given, and then passes these ids to the
 * checks of ranks and gifts. Most findings go to Assets::Report with a file and a place, and
 * checking goes on after them. Readers that throw are run through TryToRead, which turns the
 * exception into such a report.
 */
#include "engine/assets/Assets.h"
#include "engine/core/JsonFields.h"
#include "engine/platform/Files.h"
#include "engine/ui/Texts.h"
#include "framework/ContentRules.h"
#include "net/services/CouponService.h"
#include "net/services/GamerServiceSettings.h"
#include "net/services/RankService.h"
#include "online/RegisterOnline.h"
#include "progression/equipment/CostumeData.h"
#include "progression/rewards/IRewardData.h"
#include "records/values/ObjectFactory.h"
#include "records/values/PacketFields.h"
#include "records/values/StringUtils.h"
#include "records/values/TimeUtils.h"
#include "server/Gifts.h"
#include "server/ServiceSettings.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"

#include <fmt/format.h>
#include <nlohmann/json.hpp>

#include <algorithm>
#include <functional>
#include <set>

/// Of the data that is as asked for.
template <class Data>
static std::set<uint32_t> FindIds(const std::function<bool(const Data& data)>& isWanted) {
    std::set<uint32_t> ids;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* data = dynamic_cast<const Data*>(Assets::Get().Load(*entry));
        // An asset of another type gives null in the cast above and is passed over.
        if (data && isWanted(*data)) ids.insert(data->GetId());
    }
    return ids;
}

/// With a service of no class the game doesn't start.
static void CheckServices() {
    // Takes the factory's delegate as a plain pointer of whatever type, because services and
    // processors have different ones. Null means that no class of this name is registered.
    const auto require = [](const Asset& settings, const auto* newObject, const std::string& className) {
        ContentRules::Require(settings, newObject, "settings/className", "there is no service of the class \"" + className + "\"");
    };
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* settings = dynamic_cast<const GamerServiceSettingsSo*>(Assets::Get().Load(*entry));
        // Only the delegate is looked up; no service is built for the check.
        if (settings) require(*settings, ObjectFactory::GetNewObjectDelegate<GamerService>(settings->GetSettings().className), settings->GetSettings().className);
        const auto* ranks = dynamic_cast<const RankSettingsSo*>(settings);
        // Also ends the round for assets that are no service settings at all, since casting a null
        // pointer gives null again.
        if (!ranks) continue;
        for (const RankRewardProcessorData& data : ranks->GetSettings().rankRewardProcessors) {
            require(*ranks, ObjectFactory::GetNewObjectDelegate<IRankRewardProcessor>(data.className), data.className);
        }
    }
}

/// By the ids of those that this program can give. Any other would be used up for nothing.
static void CheckRewards(const std::set<uint32_t>& known, const std::string& file, const std::string& of, const std::vector<SerializableReward>& rewards) {
    for (const SerializableReward& reward : rewards) {
        if (!known.contains(reward.id)) Assets::Get().Report(file, of, fmt::format("nothing that can be given has the id {}", reward.id));
        if (reward.amount <= 0) Assets::Get().Report(file, of, fmt::format("gives {} of {}", reward.amount, reward.id));
    }
}

/// What can't be read would stop the server at its start, or close all mailboxes on the day of a board's reward.
static void TryToRead(const std::string& file, const std::string& of, const std::function<void()>& read) {
    try {
        read();
    } catch (const std::exception& error) {
        Assets::Get().Report(file, of, error.what());
    }
}

static void CheckPost(const SerializablePost& post, const std::string& file, const std::set<uint32_t>& rewardIds) {
    CheckRewards(rewardIds, file, post.id, post.rewards);
    // Written out, or a key.
    for (const std::string& text : {post.title, post.message}) {
        // The prefix marks a key, which must have a text. Anything else is taken as written out
        // and isn't looked up.
        if (text.starts_with("Post_") && !Texts::Has(text)) Assets::Get().Report(file, post.id, "there is no text \"" + text + "\"");
    }
    TryToRead(file, post.id, [&] {
        // A text may be too long to be sent.
        Packet packet;
        // The packet is thrown away. It is filled only so that conversion and writing throw here
        // for what they can't handle.
        WritePacket(packet, Gifts::ToPost(post));
        // An empty span means that there is no expiry to check. The error thrown here is caught by
        // TryToRead and reported under the post's id.
        if (!post.expirationTimeSpan.empty() && Gifts::ToSeconds(post.expirationTimeSpan) <= 0.0) throw ReadError("expires as soon as it comes");
    });
}

/// The server would find only the first.
template <class Data, class Base, class Id>
static void CheckIds(const std::string& file, const std::string& list, const std::vector<Data>& all, Id Base::* id) {
    // The member may belong to a base class of Data, which is why Base is a parameter of its own:
    // scheduled posts are checked by the id that SerializablePost declares.
    std::set<Id> ids;
    for (const Data& data : all) {
        if (!ids.insert(data.*id).second) Assets::Get().Report(file, list, fmt::format("\"{}\" is there twice", data.*id));
    }
}

static void CheckSchedule(const SerializableScheduledPost& post) {
    // 86400 seconds are a whole day. A daily post has to come at a time within it, so 86399 passes
    // and 86400 doesn't; a type other than Daily is refused whatever its time.
    if (Gifts::ToSeconds(post.scheduleTimeSpan) >= 86400.0 || post.scheduleType != EPostScheduleType::Daily) throw ReadError("never comes");
}

/// Players can't type a longer one.
static int32_t GetLongestCode() {
    // Without coupon settings this stays the limit, and no code counts as too long.
    int32_t length = INT32_MAX;
    for (const auto& entry : Assets::Get().GetEntries()) {
        if (const auto* settings = dynamic_cast<const CouponSettingsSo*>(Assets::Get().Load(*entry))) length = settings->GetSettings().maxLength;
    }
    return length;
}

static void CheckGifts(const GiftRules& gifts, const std::string& file, const std::set<uint32_t>& rewardIds) {
    CheckIds(file, "initialPosts", gifts.initialPosts, &SerializablePost::id);
    CheckIds(file, "scheduledPosts", gifts.scheduledPosts, &SerializablePost::id);
    CheckIds(file, "coupons", gifts.coupons, &SerializableCoupon::code);
    for (const SerializablePost& post : gifts.initialPosts) CheckPost(post, file, rewardIds);
    for (const SerializableScheduledPost& post : gifts.scheduledPosts) {
        CheckPost(post, file, rewardIds);
        // Run apart from CheckPost, so that a post with a bad text and a bad schedule gets a
        // report for each.
        TryToRead(file, post.id, [&] { CheckSchedule(post); });
    }
    const int32_t longestCode = GetLongestCode();
    for (const SerializableCoupon& coupon : gifts.coupons) {
        // The length is counted in UTF-16 units and not in bytes: "é" counts as one, though it
        // takes two bytes in UTF-8, while a character outside the basic plane counts as two.
        if (coupon.code.empty() || StringUtils::GetUtf16Length(coupon.code) > longestCode) Assets::Get().Report(file, coupon.code, "nobody can type this code");
        CheckRewards(rewardIds, file, coupon.code, coupon.rewards);
        // Only whether the time can be read matters here, so the result is dropped. An empty time
        // is left out, as there is nothing to read.
        if (!coupon.expirationTime.empty()) TryToRead(file, coupon.code, [&] { TimeUtils::ToDateTimeFrom(coupon.expirationTime); });
    }
}

/// Each with its stage.
static std::set<std::pair<uint32_t, EStageRecordType>> FindRecords() {
    std::set<std::pair<uint32_t, EStageRecordType>> records;
    for (const auto& entry : Assets::Get().GetEntries()) {
        const auto* world = dynamic_cast<const WorldData*>(Assets::Get().Load(*entry));
        if (!world) continue;
        for (const BaseStageGenerator* stage : world->GetStageGenerators()) {
            // The pair matters: a record type that one stage keeps says nothing about another
            // stage.
            for (const StageRecordData& record : stage->GetStageData().stageRecords) records.emplace(stage->GetStageData().GetId(), record.stageRecordType);
        }
    }
    return records;
}

static void CheckRanks(const RankSettingsSo& ranks, const std::set<uint32_t>& rewardIds) {
    const std::string& file = ranks.GetPath();
    const auto records = FindRecords();
    CheckIds(file, "leaderboards", ranks.GetSettings().leaderboards, &LeaderboardData::name);
    CheckIds(file, "rankRewardProcessors", ranks.GetSettings().rankRewardProcessors, &RankRewardProcessorData::id);
    for (const LeaderboardData& board : ranks.GetSettings().leaderboards) {
        // Boards that don't score by a stage record pass at once. The others need exactly their
        // pair of stage and record among those that the worlds hold.
        const bool isCounted = board.score != ELeaderboardScore::StageRecord || records.contains({board.stageId, board.stageRecord});
        if (!isCounted) Assets::Get().Report(file, board.name, "no stage of this id keeps such a record");
        CheckPost(board.recordReward.rewardPost, file, rewardIds);
        int64_t rewardedRank = 0;
        for (const RecordRewardStep& step : board.recordReward.rewardSteps) {
            CheckRewards(rewardIds, file, board.name, step.rewards);
            // 0 stands for all others.
            const int64_t endRank = step.endRank == 0 ? INT64_MAX : step.endRank;
            // Steps must rise. With the endRanks 1, 10, 5, 0, the first two move rewardedRank to 1
            // and then 10; 5 is reported, as ranks up to 10 are already served; 0 becomes the
            // largest number and passes. After a 0, each further step is reported.
            if (endRank <= rewardedRank) Assets::Get().Report(file, board.name, fmt::format("the step with the endRank {} comes too late: nobody is left for it", step.endRank));
            // The larger one is kept, so that a step in the wrong place doesn't lower the bar for
            // those after it.
            rewardedRank = std::max(rewardedRank, endRank);
        }
    }
    for (const RankRewardProcessorData& processor : ranks.GetSettings().rankRewardProcessors) {
        if (processor.id > UINT8_MAX) Assets::Get().Report(file, processor.className, fmt::format("the id {} is above 255", processor.id));
        if (processor.rewardInterval == ERewardInterval::None && !processor.rewards.empty()) Assets::Get().Report(file, processor.className, "without a rewardInterval its rewards never come");
        for (const RankReward& reward : processor.rewards) {
            CheckRewards(rewardIds, file, processor.className, reward.rewards);
            CheckPost(reward.rewardPost, file, rewardIds);
        }
    }
}

/// The server itself would stop at the first mistake in its files, and pass over misspelt names.
template <Record T>
static T ReadServerFile(const std::string& path) {
    T rules;
    const Assets::Entry* entry = Assets::Get().Find(path);
    // What is no JSON has been reported.
    if (!entry || !Assets::Get().Load(*entry)) return rules;
    const auto json = ParseJson(Files::Read(entry->file));
    if (!json.is_object()) Assets::Get().Report(path, "", "is no JSON object");
    // The reader gets a function for problems, which files each one under this path with its place
    // in the JSON.
    JsonFieldReader reader(json, [&](const std::string& place, const std::string& problem) { Assets::Get().Report(path, place, problem); });
    // Has to be set before the fields are read, so that a misspelt name is reported and not passed
    // over.
    reader.RefuseUnknownFields();
    rules.Fields(reader);
    reader.Finish();
    return rules;
}

void CheckOnlineRules() {
    CheckServices();
    // Takes rewards from wherever they lie, also from the wrong folders. Such a reward is reported
    // once for its place below, and not again as an unknown id wherever it is given.
    const std::set<uint32_t> rewardIds = FindIds<IRewardData>([](const IRewardData&) { return true; });
    for (const auto& entry : Assets::Get().GetEntries()) {
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* ranks = dynamic_cast<const RankSettingsSo*>(asset)) CheckRanks(*ranks, rewardIds);
        const bool isFound = entry->path.starts_with("data/items/") || entry->path.starts_with("data/rewards/");
        // Assets in the two right folders need no look at their type, and elsewhere only those
        // that can be given matter.
        if (isFound || !dynamic_cast<const IRewardData*>(asset)) continue;
        Assets::Get().Report(entry->path, "", "what players can be given belongs into data/items or data/rewards, where the server finds it");
    }
    for (const char* path : {"server/gifts", "data/settings/services/auth", "data/settings/services/chat", "data/settings/services/rank"}) {
        // Only asks whether each file exists. The gifts are read further down, and if they are
        // missing, this stays the one report about them.
        if (!Assets::Get().Find(path)) Assets::Get().Report(path, "", "is missing, and no server starts without it");
    }
    CheckGifts(ReadServerFile<GiftRules>("server/gifts"), "server/gifts", rewardIds);
    // Only costumes of the type Body count, so the id of another kind of costume is reported as
    // well.
    const std::set<uint32_t> costumeIds = FindIds<CostumeData>([](const CostumeData& data) { return data.GetCostumeType() == ECostumeType::Body; });
    // A missing server/company isn't reported: it isn't in the list above, and ReadServerFile then
    // returns the default rules.
    for (const uint32_t id : ReadServerFile<CompanyRules>("server/company").costumes) {
        if (!costumeIds.contains(id)) Assets::Get().Report("server/company", "costumes", fmt::format("nobody can be dressed in {}", id));
    }
}
