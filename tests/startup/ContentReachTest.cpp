/*
 * Checks that what players can reach names the registered generators, a few beam classes and the
 * sounds, apart from some listed exceptions. Each test follows root assets: strings and object
 * keys in their JSON are noted as names, and a string that is also an asset's path leads on into
 * that asset. Only then does it look names up, so all roots have to be followed before the first
 * question.
 */
#include "battle/effects/StatusEffectGenerator.h"
#include "battle/units/IUnitModule.h"
#include "progression/skills/SkillActionGenerator.h"
#include "startup/RegisterAll.h"
#include "tests/support/EngineTest.h"

#include <nlohmann/json.hpp>

#include <fstream>
#include <set>

/// Follows everything that the game's own files name, from where the game begins. What only the levels in dev/ show, no
/// player ever meets.
class ContentReachTest : public EngineTest {
protected:
    ContentReachTest() {
        RegisterAll(engine.GetClasses());
        engine.GetAssets().Open(Assets::FindFolder());
    }

    void Follow(std::string_view path) {
        const Assets::Entry* entry = engine.GetAssets().Find(path);
        // Inserting the path before the file is read ends the recursion when two files name each
        // other. An asset that isn't JSON, such as a sound, is still noted as reached, but not
        // opened.
        if (!entry || path.starts_with("dev/") || !_paths.insert(entry->path).second || entry->file.extension() != ".json") return;
        std::ifstream file(entry->file);
        Read(nlohmann::json::parse(file));
    }
    bool IsReached(std::string_view name) const { return _names.contains(name) || _paths.contains(name); }
    /// The registered classes of this kind that nothing names, by their names.
    template <class Kind>
    std::string FindMissing(const std::set<std::string_view>& bases) {
        std::string missing;
        for (const std::string_view name : engine.GetClasses().GetAssetNames()) {
            // An instance is made just to ask for its dynamic type and is gone after the
            // condition. Each missing name gets a space behind it, so a failure prints them all.
            if (dynamic_cast<const Kind*>(engine.GetClasses().FindAsset(name)().get()) && !IsReached(name) && !bases.contains(name)) (missing += name) += ' ';
        }
        return missing;
    }

private:
    void Read(const nlohmann::json& value) {
        if (value.is_string()) {
            _names.insert(value.get<std::string>());
            // Text that is no asset's path ends at once in Follow, so Read needn't know which
            // fields are references.
            Follow(value.get_ref<const std::string&>());
        }
        if (!value.is_structured()) return;
        for (const auto& [key, each] : value.items()) {
            // For an array, items() gives the indexes as keys, and those must not count as names.
            if (value.is_object()) _names.insert(key);
            Read(each);
        }
    }

    std::set<std::string, std::less<>> _paths;
    std::set<std::string, std::less<>> _names;
};

TEST_F(ContentReachTest, PlayersMeetAllThatFightsCanDo) {
    for (const char* root : {"data/settings/worlds", "data/settings/items", "data/settings/battle", "data/player"}) Follow(root);
    // Each item is a root of its own, whether or not another asset names it.
    for (const auto& entry : engine.GetAssets().GetEntries()) {
        if (entry->path.starts_with("data/items/")) Follow(entry->path);
    }
    // Others are built on the last ones, or do the same for another owner.
    EXPECT_EQ(FindMissing<SkillActionGenerator>({"CadaverSkillSpectreGenerator"}), "");
    EXPECT_EQ(FindMissing<ModuleGenerator>({"BuffModuleGenerator", "HealModuleGenerator", "ShieldGenModuleGenerator", "CadaverSummonModuleGenerator", "SoulRegenModuleGenerator",
                                            "DeathTreeTargetLaserGenModuleGenerator"}),
              "");
    EXPECT_EQ(FindMissing<StatusEffectGenerator>({}), "");
    for (const char* beam : {"Laser", "ExtendableLaser", "NonTargetLaser", "SurfaceLaser", "ChainLightning", "LaserBoxAreaDamageHandler"}) {
        EXPECT_TRUE(IsReached(beam)) << beam;
    }
}

TEST_F(ContentReachTest, EachSoundIsHeard) {
    for (const char* root : {"app/entry", "app/title", "app/managers", "data/settings/entry", "ui/hud/hud", "ui/tutorial/tutorial"}) Follow(root);
    // Worlds name their levels by a label.
    for (const auto& entry : engine.GetAssets().GetEntries()) {
        if (entry->path.starts_with("worlds/")) Follow(entry->path);
    }
    for (const auto& entry : engine.GetAssets().GetEntries()) {
        // These two pass whether or not any content names them.
        const bool isOfTheInterface = entry->path == "audio/back" || entry->path == "audio/refuse";
        if (entry->path.starts_with("audio/") && !isOfTheInterface) EXPECT_TRUE(IsReached(entry->path)) << entry->path;
    }
}
