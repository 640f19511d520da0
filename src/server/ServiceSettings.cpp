/*
 * Reads the server's rules from JSON files below the assets folder. ReadFile fills one record and
 * puts the file's path in front of any error, and small wrapper records pick out the part of a
 * file that is wanted.
 */
#include "server/ServiceSettings.h"

#include "engine/core/Guid.h"
#include "engine/core/JsonFields.h"
#include "engine/platform/Files.h"

#include <fmt/format.h>

#include <algorithm>

template <Record T>
static T ReadFile(const std::filesystem::path& file) {
    T record;
    try {
        FromJson(Files::Read(file), record);
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("ServiceSettings :: {}: {}", file.string(), error.what()));
    }
    return record;
}

// These files hold their rules under the key "settings": ServiceFile<ChatRules> takes maxMsgLen
// from {"settings": {"maxMsgLen": 80}}.
template <Record T>
struct ServiceFile {
    T settings;

    void Fields(FieldVisitor& fields) { fields("settings", settings); }
};

struct RewardFile {
    Guid guid;

    void Fields(FieldVisitor& fields) { fields("guid", guid); }
};

// The pointer leads into `leaderboards` and holds only as long as that vector stays unchanged.
const LeaderboardData* RankRules::FindBoard(std::string_view name) const {
    const auto found = std::ranges::find(leaderboards, name, &LeaderboardData::name);
    return found == leaderboards.end() ? nullptr : &*found;
}

ServiceSettings ServiceSettings::Read(const std::filesystem::path& assetsFolder) {
    const std::filesystem::path services = assetsFolder / "data" / "settings" / "services";
    // The values are matched to the members of ServiceSettings by position, so both orders must
    // change together. Only company.json may be absent, which leaves an empty CompanyRules.
    return {
        ReadFile<ServiceFile<NicknameRules>>(services / "auth.json").settings,
        ReadFile<ServiceFile<ChatRules>>(services / "chat.json").settings,
        ReadFile<ServiceFile<RankRules>>(services / "rank.json").settings,
        ReadFile<GiftRules>(assetsFolder / "server" / "gifts.json"),
        std::filesystem::exists(assetsFolder / "server" / "company.json") ? ReadFile<CompanyRules>(assetsFolder / "server" / "company.json") : CompanyRules(),
    };
}

std::set<uint32_t> ServiceSettings::ReadRewardIds(const std::filesystem::path& assetsFolder) {
    std::set<uint32_t> ids;
    for (const char* folder : {"items", "rewards"}) {
        for (const auto& file : std::filesystem::recursive_directory_iterator(assetsFolder / "data" / folder)) {
            if (file.path().extension() == ".json") ids.insert(ReadFile<RewardFile>(file.path()).guid.GetShortId());
        }
    }
    return ids;
}
