/*
 * Checks names and ids that content files hold as plain values. FindKnown first loads the assets
 * and collects what exists, by kind; then each JSON file that may name something is walked, and
 * its fields are compared with the table of references. What the files name is collected on the
 * way, so that at the end tags that no page shows can be reported too. The collecting must be
 * finished before the first comparison.
 */
#include "startup/ReferenceRules.h"

#include "battle/units/EnemyData.h"
#include "content/menus/MenuCollectionData.h"
#include "content/pass/PassSettings.h"
#include "content/shop/ShopSettingsSo.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Prefab.h"
#include "engine/platform/Files.h"
#include "engine/ui/Texts.h"
#include "framework/addressables/AddressablesLoadArgs.h"
#include "framework/addressables/Collection.h"
#include "framework/ContentRules.h"
#include "net/services/RankService.h"
#include "progression/growth/EnhancementSettings.h"
#include "progression/rewards/RewardStats.h"
#include "progression/stats/UnitStatData.h"
#include "progression/stats/UnitStatNames.h"
#include "stages/stages/StageGenerator.h"
#include "stages/worlds/WorldData.h"

#include <nlohmann/json.hpp>

#include <array>
#include <set>

using Json = nlohmann::json;

/// Names as they are, ids as the decimal number of their first eight digits.
using Names = std::set<std::string, std::less<>>;

// One set for each kind of name, so that an enemy's id isn't accepted where a stage is meant. The
// table below picks a set by member pointer.
struct KnownNames {
    Names menus, worlds, worldTags, boards, products, passes, enhancements, enhancementTags, stages, levels, things, enemies, stats, rewardTags;
    /// Each with its file, where nobody would see them unless a page shows their tag.
    std::vector<std::pair<const Asset*, std::string>> tagged;
};

// Loads each asset and asks it for each kind in turn. The questions are separate and not a chain,
// so an asset of two kinds counts for both; a cast that fails gives null and adds nothing.
static KnownNames FindKnown() {
    KnownNames known;
    // Only pets and fruits have it.
    known.stats.emplace(UnitStatNames::PctDamage);
    // Nothing multiplies what records pay.
    known.rewardTags.insert("RecordStage");
    for (const std::string_view tag : {RewardTags::AllStage, RewardTags::NormalStage, RewardTags::TicketStage}) known.rewardTags.emplace(tag);
    // Copies one name out of each element; a name that comes twice stays once in the set.
    const auto add = [](Names& names, const auto& all, auto get) {
        for (const auto& each : all) names.insert(get(each));
    };
    // Ids become decimal text because GetName brings the values in the files to the same form.
    const auto getId = [](const auto& each) { return std::to_string(each.GetId()); };
    for (const auto& entry : Assets::Get().GetEntries()) {
        const Asset* asset = Assets::Get().Load(*entry);
        if (const auto* thing = dynamic_cast<const ICollectable*>(asset)) known.things.insert(std::to_string(thing->GetId()));
        if (const auto* enemy = dynamic_cast<const EnemyData*>(asset)) known.enemies.insert(std::to_string(enemy->GetId()));
        // A level is known by its path here, and further down also by the name under which a world
        // loads it.
        if (const auto* prefab = dynamic_cast<const Prefab*>(asset); prefab && prefab->IsLevel()) known.levels.insert(entry->path);
        if (const auto* stat = dynamic_cast<const UnitStatData*>(asset)) known.stats.insert(stat->GetName());
        if (const auto* menus = dynamic_cast<const MenuCollectionData*>(asset)) add(known.menus, menus->GetMenuSettingsAll(), [](const MenuSettings& menu) { return menu.localizedName.str; });
        if (const auto* ranks = dynamic_cast<const RankSettingsSo*>(asset)) add(known.boards, ranks->GetSettings().leaderboards, [](const LeaderboardData& board) { return board.name; });
        if (const auto* shop = dynamic_cast<const ShopSettingsSo*>(asset)) add(known.products, shop->GetProducts(), [](const ProductData& product) { return product.tag; });
        if (const auto* passes = dynamic_cast<const PassSettings*>(asset)) add(known.passes, passes->GetPasses(), getId);
        if (const auto* growth = dynamic_cast<const EnhancementSettings*>(asset)) {
            add(known.enhancements, growth->GetEnhancements(), getId);
            for (const EnhancementData& enhancement : growth->GetEnhancements()) {
                known.enhancementTags.insert(enhancement.tag);
                // The asset is kept with the tag so that a missing page can be reported for the
                // file that defines the tag.
                known.tagged.emplace_back(growth, enhancement.tag);
            }
        }
        if (const auto* world = dynamic_cast<const WorldData*>(asset)) {
            known.worlds.insert(std::to_string(world->GetId()));
            known.worldTags.insert(world->GetTag());
            // A page is demanded only for worlds that aren't hidden, have stages, and aren't of
            // the normal type. The others are known by their tag but needn't be shown.
            if (!world->IsHidden() && !world->GetStageGenerators().empty() && world->GetStageType() != EStageType::Normal) known.tagged.emplace_back(world, world->GetTag());
            for (const AddressablesLoadArgs& args : world->GetAddressablesLoadArgsList()) known.levels.insert(args.loadLevelArgs.GetLevelName());
            for (const BaseStageGenerator* stage : world->GetStageGenerators()) known.stages.insert(std::to_string(stage->GetStageData().GetId()));
        }
    }
    return known;
}

// One rule: where this field occurs, its value must be in that set.
struct NamedReference {
    /// The component or the data; empty for any that has this field.
    std::string_view owner;
    // Compared with the whole key, including upper and lower case, which is why the leaderboard's
    // name has two rows below.
    std::string_view field;
    // A pointer to a member and not to a set, so the table can be constant while the sets are only
    // filled at run time.
    Names KnownNames::*names;
    std::string_view what;
};

// A new kind of reference needs a row here and, if no set fits, a new set that FindKnown fills.
// The quick text search in CheckReferenceRules reads the same rows.
static constexpr std::array References{
    NamedReference{"UIWayButton", "menu", &KnownNames::menus, "menu"},
    NamedReference{"UIWayButton", "tab", &KnownNames::menus, "tab"},
    NamedReference{"UICurrencyStatus", "menu", &KnownNames::menus, "menu"},
    NamedReference{"PromoSettings", "worldId", &KnownNames::worlds, "world"},
    NamedReference{"", "worldTag", &KnownNames::worldTags, "world's tag"},
    NamedReference{"", "worldTags", &KnownNames::worldTags, "world's tag"},
    NamedReference{"", "defaultLeaderboardNames", &KnownNames::boards, "board"},
    NamedReference{"", "LeaderboardName", &KnownNames::boards, "board"},
    NamedReference{"", "leaderboardName", &KnownNames::boards, "board"},
    NamedReference{"UIChestMenu_ChestPanel", "productTags", &KnownNames::products, "product's tag"},
    NamedReference{"UIPassContent_Panel", "passId", &KnownNames::passes, "pass"},
    NamedReference{"UICharacterMenu_EnhancementPanel", "tag", &KnownNames::enhancementTags, "enhancement's tag"},
    NamedReference{"UIDeathTreeMenu_EnhancementPanel", "tag", &KnownNames::enhancementTags, "enhancement's tag"},
    NamedReference{"", "waitingEnhancementIds", &KnownNames::enhancements, "enhancement"},
    NamedReference{"", "targetStageIds", &KnownNames::stages, "stage"},
    NamedReference{"RankSettingsSo", "stageId", &KnownNames::stages, "stage"},
    NamedReference{"", "levelAssetLabelReference", &KnownNames::levels, "level"},
    NamedReference{"", "targetRewardId", &KnownNames::things, "thing"},
    NamedReference{"", "equipmentId", &KnownNames::things, "thing"},
    NamedReference{"", "goldId", &KnownNames::things, "thing"},
    NamedReference{"", "heroExpId", &KnownNames::things, "thing"},
    NamedReference{"", "deathTreeExpId", &KnownNames::things, "thing"},
    NamedReference{"", "ticketCurrencyIds", &KnownNames::things, "thing"},
    NamedReference{"EnemyCollectionData", "itemId", &KnownNames::enemies, "enemy"},
    NamedReference{"", "buffStatName", &KnownNames::stats, "stat"},
    NamedReference{"", "RewardTag", &KnownNames::rewardTags, "reward's tag"},
};

// Brings a value to the form of the known names. The number 17 gives "17", a text that reads as a
// GUID gives its short id in decimal, and other text stays as it is. Zero, negative numbers,
// fractions and null give an empty name, which counts as naming nothing.
static std::string GetName(const Json& value) {
    if (value.is_number_unsigned()) return value == 0 ? "" : value.dump();
    if (!value.is_string()) return "";
    const std::string text = value.get<std::string>();
    Guid guid;
    return guid.FromFieldText(text) ? std::to_string(guid.GetShortId()) : text;
}

// Walks one file's JSON and remembers the component or class it is in, since many fields only
// count under a certain owner.
class ReferenceLookup {
public:
    /// Adds what the file names to `named`.
    ReferenceLookup(const KnownNames& known, const std::string& file, Names& named) : _known(known), _file(file), _named(named) {}

    // Goes down through arrays and objects; plain values end the walk, as their parent has already
    // checked them by key.
    void Look(const Json& json, std::string_view owner) const {
        if (json.is_array()) {
            // Elements of an array belong to the owner of the array.
            for (const Json& each : json) Look(each, owner);
        } else if (json.is_object()) {
            const auto name = json.find("class");
            // Found before the loop, so the class holds for all fields wherever its own key
            // stands, and it outranks the name that came from above. The view points into the JSON
            // itself, which outlives the walk; a copied string would be gone after this line.
            if (name != json.end() && name->is_string()) owner = name->get_ref<const std::string&>();
            for (const auto& [key, value] : json.items()) {
                Check(owner, key, value);
                if (key == "params") CheckParameters(value);
                // The last name on the way is a component's, with a capital letter; fields have small ones.
                const std::string_view last = std::string_view(key).substr(key.rfind('/') + 1);
                // For "Body/Panel/UIWayButton" the last part is "UIWayButton", which becomes the
                // owner of what lies below. A key without a slash is taken whole, because a failed
                // search plus one gives 0. The test for empty protects front() when a key ends in
                // a slash.
                const bool isComponent = value.is_object() && !last.empty() && last.front() >= 'A' && last.front() <= 'Z';
                Look(value, isComponent ? last : owner);
            }
        }
    }

private:
    void Check(std::string_view owner, std::string_view field, const Json& value) const {
        for (const NamedReference& reference : References) {
            // An empty owner in the table fits every owner.
            if (reference.field != field || (!reference.owner.empty() && reference.owner != owner)) continue;
            const auto check = [&](const Json& each) {
                const std::string name = GetName(each);
                // Remembered even if it is unknown, since the last step only asks whether
                // something names a tag.
                _named.insert(name);
                // The member pointer chooses the set that belongs to this row. Empty names pass,
                // so a field may be left unset.
                if (!name.empty() && !(_known.*reference.names).contains(name)) Assets::Get().Report(_file, std::string(owner) + "/" + std::string(field), "there is no " + std::string(reference.what) + " " + each.dump());
            };
            // A field may hold one name or a list; in a list each is checked for itself, and each
            // unknown one gets its own report.
            if (!value.is_array()) check(value);
            else for (const Json& each : value) check(each);
        }
    }

    /// A text's parameter may be a key itself, which has a "_" then.
    void CheckParameters(const Json& parameters) const {
        for (const Json& parameter : parameters) {
            // A parameter that isn't an object, or has no value, gives an empty text and passes.
            // Numbers and GUIDs become digits, so they can't be taken for a key either.
            const std::string value = parameter.is_object() ? GetName(parameter.value("value", Json())) : "";
            // "Menu_Title" must exist as a text, while "12" is shown as it is and isn't looked up.
            if (value.find('_') != std::string::npos && !Texts::Has(value)) Assets::Get().Report(_file, "params/value", "there is no text \"" + value + "\" in texts/");
        }
    }

    // These are references into the caller's data, so a lookup mustn't outlive the step for its
    // file.
    const KnownNames& _known;
    const std::string& _file;
    Names& _named;
};

void CheckReferenceRules() {
    const KnownNames known = FindKnown();
    Names named;
    for (const auto& entry : Assets::Get().GetEntries()) {
        // Text files are left out; their entries aren't references.
        if (entry->file.extension() != ".json" || entry->path.starts_with("texts/")) continue;
        const std::string text = Files::Read(entry->file);
        // Few files name anything, and reading them all again takes longer than the rest of the check.
        const bool isWorthALook = std::ranges::any_of(References, [&](const NamedReference& reference) { return text.find(reference.field) != std::string::npos; });
        // The search may hit a word that is no field, which costs a parse but reports nothing.
        // Broken JSON doesn't throw here: it gives a discarded value, neither array nor object,
        // and the walk ends at once.
        if (isWorthALook || text.find("\"params\"") != std::string::npos) ReferenceLookup(known, entry->path, named).Look(Json::parse(text, nullptr, false), "");
    }
    // Only possible after the last file, as the page that names a tag may come anywhere in the
    // list.
    for (const auto& [asset, tag] : known.tagged) ContentRules::Require(*asset, named.contains(tag), "tag", "no page shows \"" + tag + "\"");
}
