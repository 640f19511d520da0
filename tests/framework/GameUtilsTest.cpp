/*
 * Pins down the results of helpers for number texts, links, patterns, random numbers and angles,
 * with examples at the edges of their rounding and ranges. The functions are called directly and
 * the tests share no state. The last test gives damaged JSON to the serializable guid and
 * dictionary: the first falls back to empty and logs, the second throws.
 */
#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "framework/Chance.h"
#include "framework/NumberTexts.h"
#include "framework/PlaneMath.h"
#include "records/values/SerializableDictionary.h"
#include "records/values/SerializableGuid.h"
#include "records/values/StringUtils.h"

#include <gtest/gtest.h>

TEST(GameUtils, NumberTexts) {
    EXPECT_EQ(GameUtils::ToDecimalString(2.0), "2");
    EXPECT_EQ(GameUtils::ToDecimalString(2.26), "2.3");
    // A half goes up here, while ToStringUntilDecimalPoint takes it to the even neighbour: 2.5
    // gives 2 and 3.5 gives 4.
    EXPECT_EQ(GameUtils::ToDecimalString(0.25), "0.3");
    EXPECT_EQ(GameUtils::ToPercentString(0.125), "12.5%");
    EXPECT_EQ(StringUtils::ToStringUntilDecimalPoint(2.5, 0), "2");
    EXPECT_EQ(StringUtils::ToStringUntilDecimalPoint(3.5, 0), "4");
    // Zeros are dropped after the decimal point, never from the whole number.
    EXPECT_EQ(StringUtils::ToStringUntilDecimalPoint(100.0, 0), "100");
    // Rounds to zero from below and must not keep the minus sign.
    EXPECT_EQ(StringUtils::ToStringUntilDecimalPoint(-0.0001, 3), "0");
    EXPECT_EQ(StringUtils::ToPercentStringUntilDecimalPoint(0.12345, 2), "12.34%");
}

TEST(GameUtils, LinksTakeAnyText) {
    // The plus has to be escaped, as many readers of links take a bare one for a space.
    EXPECT_EQ(StringUtils::EscapeUrl("A B+"), "A%20B%2B");
    EXPECT_EQ(StringUtils::EscapeUrl("문의"), "%EB%AC%B8%EC%9D%98");
}

TEST(GameUtils, PatternsKnowHangul) {
    const std::string nickname = R"(^[\p{Hangul}a-zA-Z0-9]{2,8}$)";
    // The length counts characters: these are 4, within 2 to 8, though they take 10 bytes in
    // UTF-8.
    EXPECT_TRUE(StringUtils::IsMatchedRegularExpressions("요릭왕7", nickname));
    EXPECT_FALSE(StringUtils::IsMatchedRegularExpressions("요릭 왕", nickname));
    // FF never occurs in UTF-8; such text is no match rather than an error.
    EXPECT_FALSE(StringUtils::IsMatchedRegularExpressions("요릭\xFF왕", nickname));
    // A match anywhere in the text is enough, which is why the nickname pattern needs its ^ and $.
    EXPECT_TRUE(StringUtils::IsMatchedRegularExpressions("abc", "b"));
    EXPECT_THROW(StringUtils::IsMatchedRegularExpressions("abc", "("), std::invalid_argument);
}

TEST(GameUtils, RandomExceptIsEven) {
    int counts[3] = {};
    // The upper end 3 is left out and so is 1, which leaves 0 and 2 with about 1500 each. Moving
    // each drawn 1 on to a neighbour would give 1000 and 2000 instead.
    for (int i = 0; i < 3000; ++i) ++counts[GameUtils::GetRandomExcept(0, 3, 1)];
    EXPECT_EQ(counts[1], 0);
    EXPECT_NEAR(counts[0], 1500, 200);
}

TEST(GameUtils, Turns) {
    const Vec3 turned = GameUtils::RotateByDegrees({1.0f, 0.0f, 5.0f}, 90.0f);
    EXPECT_NEAR(turned.x, 0.0f, 1e-6f);
    EXPECT_NEAR(turned.y, 1.0f, 1e-6f);
    EXPECT_EQ(turned.z, 5.0f);
    // The angle comes back as -135 and not as 225.
    EXPECT_NEAR(GameUtils::ToAngleFromDirection(GameUtils::ToVectorFromAngle(-135.0f)), -135.0f, 1e-4f);
    // Five units from the pivot, a quarter turn on from where it was.
    const Vec3 next = GameUtils::GetNextRandomPointByDegree({4.0f, 1.0f, 9.0f}, {1.0f, 1.0f, 2.0f}, 90.0f, 90.0f, 5.0f, 5.0f);
    EXPECT_NEAR(next.x, 1.0f, 1e-5f);
    EXPECT_NEAR(next.y, 6.0f, 1e-5f);
    EXPECT_EQ(next.z, 2.0f);
}

TEST(SerializableValues, UnreadableOnesAreReported) {
    struct Data {
        SerializableGuid id;
        SerializableDictionary<int32_t, std::string> names;
        void Fields(FieldVisitor& fields) { fields("id", id)("names", names); }
    } data;
    FromJson(R"({"id": "0a1b2c3d-0000-0000-0000-000000000000", "names": {"keys": [7, 3], "values": ["a", "b"]}})", data);
    // The short id is the first group read as a hexadecimal number: 0a1b2c3d is 169552957.
    EXPECT_EQ(data.id.GetShortId(), 169552957u);
    EXPECT_EQ(data.names.At(3), "b");
    Data copy;
    FromJson(ToJson(data), copy);
    // The order of the keys survives writing and reading; a sorted map would begin with 3.
    EXPECT_EQ(copy.names.begin()->first, 7);

    const Log::Capture log;
    FromJson(R"({"id": "0a1b2c3d"})", data);
    // The good id from before is replaced, not kept.
    EXPECT_TRUE(data.id.IsEmpty());
    EXPECT_TRUE(log.Contains("Attempted to parse invalid GUID string '0a1b2c3d'. GUID will set to the empty GUID"));
    try {
        FromJson(R"({"names": {"keys": [1, 2], "values": ["a"]}})", data);
        ADD_FAILURE();
    } catch (const ReadError& error) {
        EXPECT_NE(std::string(error.what()).find("there are 2 keys and 1 values after deserialization."), std::string::npos);
    }
    // The entries from the first read are gone as well, so no half of a pair is left.
    EXPECT_TRUE(data.names.empty());
}
