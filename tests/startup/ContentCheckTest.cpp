/*
 * Writes faulty content, runs the check over all of it and looks for each fault in the captured
 * log. CheckContent() returns the number of problems, so one run can be held to an exact count or
 * merely to more than none. The log is captured before the content is opened, so that what is
 * reported on opening is caught too. The last test turns this round and expects the game's real
 * content to have no problem at all.
 */
#include "engine/core/Log.h"
#include "startup/ContentCheck.h"
#include "startup/RegisterAll.h"
#include "tests/support/EngineTest.h"

class ContentCheckTest : public EngineTest {
protected:
    ContentCheckTest() {
        // Without the real classes and objects, every class named in the content would be unknown
        // and drown the faults meant here.
        RegisterAll(engine.GetClasses());
        RegisterAllObjects();
    }
};

TEST_F(ContentCheckTest, FindsEveryErrorAtOnceWithItsPlace) {
    const Log::Capture log;
    WriteContent("texts/some.json", R"({"class": "TextTable", "texts": {"Hello": {"ko": "안녕", "en": "Hello"}}})");
    // "Good" uses the key written above and must not be reported; its neighbour shows that the
    // path leads to the right child.
    WriteContent("ui/label.json", R"({"class": "Prefab", "name": "label", "children": [
        {"name": "Good", "components": [{"class": "LocalizedText", "key": "Hello"}]},
        {"name": "Bad", "components": [{"class": "LocalizedText", "key": "Goodbye"}, {"class": "Ghost"}]},
        {"name": "Picture", "components": [{"class": "Image", "picture": "art/nowhere", "colour": "#FFFFFF"}]}]})");
    WriteContent("art/masked.svg", R"(<svg viewBox="0 0 8 8"><mask id="m"/></svg>)");
    WriteContent("broken.json", R"({"class": )");
    WriteContent("huge.json", "{\n\"class\": 1e999}");
    // The "b" inside "a" and the "b" beside it belong to different objects and are no repetition;
    // only the second line has a key twice in one object.
    WriteContent("twice.json", "[{\"a\": {\"b\": 1}, \"b\": 2},\n{\"a\": 1, \"a\": 2}]");
    OpenContent();
    // The count is exact, so a new rule that finds something in these files changes it. No
    // server/gifts is written, and that counts as well.
    EXPECT_EQ(CheckContent(), 15);
    for (const char* problem : {"ui/label: children/Bad/components/LocalizedText/key", "Ghost", "art/nowhere", "Image/colour", "art/masked", "broken: is no JSON", "huge: is no JSON: number overflow parsing '1e999' at line 2",
                                "twice: line 2: \"a\" is there twice", "twice: class: is missing", "ui/label: guid: is missing", "server/gifts: is missing"}) {
        EXPECT_TRUE(log.Contains(problem)) << problem << "\n" << testing::PrintToString(log.GetMessages());
    }
}

TEST_F(ContentCheckTest, KnowsWhichDialogsCodeOpens) {
    const Log::Capture log;
    WriteContent("alerts.json", R"({"class": "AlertSettings"})");
    OpenContent();
    // Small contents like this one lack other things too, so the number is left open and the text
    // below decides.
    EXPECT_GT(CheckContent(), 0);
    EXPECT_TRUE(log.Contains("there is no preset \"Maintenance\""));
}

TEST_F(ContentCheckTest, LooksUpWhatIsCalledByItsName) {
    const Log::Capture log;
    WriteContent("quests.json", R"({"class": "QuestSettings", "guideQuests": [{"type": "Guide", "objectivesData": {"type": "World", "maxProgress": 1, "targetTag": "Nowhere"}}]})");
    WriteContent("world.json", R"({"class": "WorldData", "LeaderboardName": "dpz", "stageGenerators": [{"class": "Stag"}]})");
    WriteContent("game.json", R"({"class": "GameData", "gameClassName": "VT_Gam"})");
    WriteContent("chat.json", R"({"class": "ChatSettingsSo", "settings": {"className": "ChatService"}})");
    WriteContent("button.json", R"({"class": "Prefab", "UIWayButton": {"menu": "Larder"}})");
    OpenContent();
    EXPECT_GT(CheckContent(), 0);
    for (const char* name : {"\"Nowhere\" that it could count", "no board \"dpz\"", "unknown class \"Stag\"", "no game of the class \"VT_Gam\"", "no service of the class \"ChatService\"", "no menu \"Larder\""}) {
        EXPECT_TRUE(log.Contains(name)) << name << "\n" << testing::PrintToString(log.GetMessages());
    }
}

TEST_F(ContentCheckTest, FindsWhatTheServerCantReadOrSend) {
    const Log::Capture log;
    // "9:00" is a proper span and goes unreported, while "24:00" can be read but lies past the end
    // of a day, so a daily post would never be due.
    WriteContent("server/gifts.json", R"({"initialPosts": [{"id": "a", "expirationTime": "soon"}], "scheduledPosts": [{"id": "b", "scheduleTimeSpan": "noon"}, {"id": "b", "scheduleTimeSpan": "9:00"},
        {"id": "late", "scheduleType": "Daily", "scheduleTimeSpan": "24:00"}], "coupons": [{"code": "c", "expirationTime": "never"}, {"code": ""}]})");
    WriteContent("ranks.json", R"({"class": "RankSettingsSo", "settings": {"leaderboards": [{"recordReward": {"rewardPost": {"expirationTimeSpan": "a week"}, "rewardSteps": [{"endRank": 0}, {"endRank": 3}]}}]}})");
    OpenContent();
    EXPECT_GT(CheckContent(), 0);
    for (const char* problem : {"\"soon\" is no date", "\"noon\" is no span", "\"never\" is no date", "\"a week\" is no span", "\"b\" is there twice", "late: never comes", "nobody can type", "endRank 3 comes too late"}) {
        EXPECT_TRUE(log.Contains(problem)) << problem << "\n" << testing::PrintToString(log.GetMessages());
    }
}

TEST_F(ContentCheckTest, TheGamesOwnContentIsInOrder) {
    // Opens the game's own folder in place of the files a test writes, so a mistake in the shipped
    // content fails here.
    engine.GetAssets().Open(Assets::FindFolder());
    EXPECT_EQ(CheckContent(), 0);
}
