#pragma once

#include "records/state/EventRecords.h"
#include "records/state/FlexibleNumber.h"
#include "records/state/OldContentRecords.h"
#include "records/state/OldHeroRecords.h"
#include "records/state/StageRecords.h"
#include "records/state/UserRecords.h"

struct MigrationIds;
namespace NewModels {
struct VT_GameState;
}

/// The state in the form that was kept before the server's: a JSON file on the device and, on an older server,
/// bytes. It is read once, to take an old player along, and written only by tools.
namespace Models {

using NewModels::GameSettings;
using NewModels::StageRecord;
using NewModels::TutorialProgress;

struct Auth {
    std::string nickname;

    void Fields(FieldVisitor& fields) { fields("nickname", nickname); }
};

struct Header {
    /// Counts the saves of one run.
    uint32_t counter = 0;
    std::string version;
    std::string timestamp;

    void Fields(FieldVisitor& fields) { fields("counter", counter)("version", version)("timestamp", timestamp); }
};

struct ProductProgress {
    uint32_t id = 0;
    bool isUnlocked = false;
    int32_t purchasedCount = 0;
    std::string lastRefreshTime;

    void Fields(FieldVisitor& fields) {
        fields("id", id)("isUnlocked", isUnlocked)("purchasedCount", purchasedCount)("lastRefreshTime", lastRefreshTime);
    }
};

struct Chest {
    uint32_t id = 0;
    Level level;
    int32_t isRewardAcquiredAtLevelFlags = 0;

    void Fields(FieldVisitor& fields) { fields("id", id)("level", level)("isRewardAcquiredAtLevelFlags", isRewardAcquiredAtLevelFlags); }
};

struct ProductProgresses {
    std::vector<ProductProgress> products;
    std::vector<Chest> chests;

    void Fields(FieldVisitor& fields) { fields("products", products)("chests", chests); }
};

struct AdView {
    uint32_t id = 0;
    int32_t view = 0;

    void Fields(FieldVisitor& fields) { fields("id", id)("view", view); }
};

struct AdProgresses {
    bool removeAds = false;
    std::string lastRefreshTime;
    std::vector<AdView> views;

    void Fields(FieldVisitor& fields) { fields("removeAds", removeAds)("lastRefreshTime", lastRefreshTime)("views", views); }
};

/// The progress of one event; the special draw came later than this form.
struct EventProgress {
    static constexpr size_t LeastByteCount = 8;

    uint32_t eventId = 0;
    std::variant<std::monostate, NewModels::DailyEventProgress, NewModels::ShopEventProgress> progress;

    /// The class is named by a text, "$type".
    void Fields(FieldVisitor& fields);
    /// The class is a byte.
    void ByteFields(FieldVisitor& fields);
};

struct EventProgresses {
    std::vector<EventProgress> eventProgress;

    void Fields(FieldVisitor& fields) { fields("eventProgress", eventProgress); }
    /// Entries without a known class go.
    void OnFieldsRead();
};

struct InventoryItem {
    static constexpr size_t LeastByteCount = 15;

    uint32_t id = 0;
    bool isUnlocked = false;
    int64_t amount = 0;
    std::optional<FlexibleNumber> fAmount;
    int32_t level = 0;
    int32_t awakening = 0;

    void Fields(FieldVisitor& fields) {
        fields("id", id)("isUnlocked", isUnlocked)("amount", amount)("fAmount", fAmount)("level", level)("awakening", awakening);
    }
    /// Only one of the two amounts is there.
    void ByteFields(FieldVisitor& fields);
};

struct Inventory {
    std::vector<InventoryItem> items;

    void Fields(FieldVisitor& fields) { fields("items", items); }
};

struct WorldProgress {
    uint32_t id = 0;
    bool isUnlocked = false;

    void Fields(FieldVisitor& fields) { fields("id", id)("isUnlocked", isUnlocked); }
};

struct WorldGroupProgress {
    std::string groupName;
    int32_t currentEnter = 0;

    void Fields(FieldVisitor& fields) { fields("groupName", groupName)("currentEnter", currentEnter); }
};

struct WorldProgresses {
    uint32_t lastProgressWorldId = 0;
    std::string lastRefreshTime;
    std::vector<WorldProgress> worldProgresses;
    std::vector<WorldGroupProgress> worldGroupProgresses;

    void Fields(FieldVisitor& fields) {
        fields("lastProgressWorldId", lastProgressWorldId)("lastRefreshTime", lastRefreshTime);
        fields("worldProgresses", worldProgresses)("worldGroupProgresses", worldGroupProgresses);
    }
};

struct StageSettings {
    int32_t stageMode = 0;

    void Fields(FieldVisitor& fields) { fields("stageMode", stageMode); }
};

struct StageProgress {
    uint32_t id = 0;
    int32_t lastStep = 0;
    int32_t highestStep = 0;
    int32_t lastRewardAcquiredStep = 0;
    std::vector<StageRecord> stageRecords;

    void Fields(FieldVisitor& fields) {
        fields("id", id)("lastStep", lastStep)("highestStep", highestStep);
        fields("lastRewardAcquiredStep", lastRewardAcquiredStep)("stageRecords", stageRecords);
    }
};

struct StageProgresses {
    StageSettings stageSettings;
    std::vector<StageProgress> stageProgresses;

    void Fields(FieldVisitor& fields) { fields("stageSettings", stageSettings)("stageProgresses", stageProgresses); }
};

struct EnemyCollectionItem {
    uint32_t id = 0;
    int32_t amount = 0;
    int32_t level = 0;

    void Fields(FieldVisitor& fields) { fields("id", id)("amount", amount)("level", level); }
};

struct EnemyCollection {
    std::vector<EnemyCollectionItem> items;

    void Fields(FieldVisitor& fields) { fields("items", items); }
};

struct UserStats {
    int32_t connectionCount = 0;
    int64_t heroPower = 0;
    int64_t deathTreePower = 0;
    int32_t highestStageStep = 0;

    void Fields(FieldVisitor& fields) {
        fields("connectionCount", connectionCount)("heroPower", heroPower)("deathTreePower", deathTreePower)("highestStageStep", highestStageStep);
    }
};

/// Lives as long as the state does, but is stored in neither form.
struct CloudSaveProgress {
    std::string lastSaveRequestTime;
};

struct GameState {
    Auth auth;
    Header header;
    ProductProgresses purchases;
    AdProgresses ads;
    EventProgresses events;
    Inventory inventory;
    Hero hero;
    PetStatus petStatus;
    WorldProgresses worlds;
    StageProgresses stages;
    ContentProgresses contents;
    TutorialProgress tutorialProgress;
    EnemyCollection enemyCollection;
    GameSettings gameSettings;
    UserStats userStats;
    CloudSaveProgress cloudSaveProgress;

    void Fields(FieldVisitor& fields);
    /// The same branches in another order.
    void ByteFields(FieldVisitor& fields);
};

struct VT_GameState : GameState {
    DeathTree deathTree;

    /// From the text of the old file; see ReadStateJson.
    static VT_GameState FromJsonObject(std::string_view text);
    /// As much of a state as the old form can hold.
    static VT_GameState From(const NewModels::VT_GameState& state, const MigrationIds& ids);

    void Fields(FieldVisitor& fields) {
        GameState::Fields(fields);
        fields("deathTree", deathTree);
    }
    void ByteFields(FieldVisitor& fields) {
        GameState::ByteFields(fields);
        fields("deathTree", deathTree);
    }
};

}
