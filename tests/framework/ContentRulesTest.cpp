/*
 * Runs the content rules on level lists, relic ids and entity settings and checks where they find
 * fault. The rules report into the problem list of the engine's assets, and TakePlaces turns what
 * is new there into "file:place". Since it hands out each problem once, anything left untaken
 * after one check turns up in the expectation of the next.
 */
#include "framework/ContentRules.h"
#include "tests/framework/WorldTest.h"

class ContentRulesTest : public WorldTest {
protected:
    /// The places of all problems since the last call, each with its file.
    std::vector<std::string> TakePlaces() {
        std::vector<std::string> places;
        const auto& problems = engine.GetAssets().GetProblems();
        // The list itself is never cleared; seen stays behind as the place to go on from.
        for (; seen < problems.size(); ++seen) places.push_back(problems[seen].file + ":" + problems[seen].place);
        return places;
    }
    size_t seen = 0;
    const Log::Capture log;
};

using Places = std::vector<std::string>;

TEST_F(ContentRulesTest, Levels) {
    AddressablesLoadArgs plain;
    FromJson(R"({"loadLevelArgs": {"key": "Graveyard"}})", plain);
    // The last entry has the key of the first but nothing else set; the list gives two problems,
    // both under that key.
    const AddressablesLoadArgs levels[] = {graveyard, swamp, plain};
    ContentRules::CheckLevels("worlds", levels);
    EXPECT_EQ(TakePlaces(), (Places{"worlds:Graveyard", "worlds:Graveyard"}));
    // Two of the three names are misspelt, and both problems are placed at the level's key.
    const AddressablesLoadArgs misspelt[] = {MakeArgs("Gravyard", {"GraveyardDate", "SwampData"}, false)};
    ContentRules::CheckLevels("worlds", misspelt);
    EXPECT_EQ(TakePlaces(), (Places{"worlds:Gravyard", "worlds:Gravyard"}));

    ContentRules::CheckCommonLevels("common", levels);
    EXPECT_EQ(TakePlaces(), Places{});
    // Just the plain entry is left, which brings no data, so each relic is reported at its own
    // file too, with nothing after the colon.
    ContentRules::CheckCommonLevels("common", std::span(levels).last(1));
    EXPECT_EQ(TakePlaces(), (Places{"common:", "relics/bell:", "relics/frog:", "relics/skull:"}));
}

TEST_F(ContentRulesTest, IdsAndPools) {
    ContentRules::CheckIds();
    EXPECT_EQ(TakePlaces(), Places{});
    WriteContent("more/relics/toad.json", R"({"class": "Relic", "guid": "00000003-0000-0000-0000-000000000007"})");
    engine.GetAssets().Open(GetFolder() / "more");
    ContentRules::CheckIds();
    // The problem is placed at the relic that was opened later.
    EXPECT_EQ(TakePlaces(), Places{"relics/toad:guid"});

    // A pooled banshee goes back to its pool when the pools are cleared, so it may not be used
    // here. The same prefab without a pool is accepted, and so is the pooled ferryman, which stays
    // out.
    ContentRules::CheckStaysOnClear("settings", "loading", EntitySpawn(GetLink("banshee")));
    EXPECT_EQ(TakePlaces(), Places{"settings:loading"});
    ContentRules::CheckStaysOnClear("settings", "loading", EntitySpawn(GetLink("banshee"), false));
    ContentRules::CheckStaysOnClear("settings", "loading", EntitySpawn(GetLink("ferryman")));
    EXPECT_EQ(TakePlaces(), Places{});
}
