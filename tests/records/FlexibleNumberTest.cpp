/*
 * Checks a large number kept as base-10,000 elements, lowest first, with highestIndex marking the
 * top one in use. FlexibleNumber covers text, arithmetic, comparison and the packet and JSON
 * forms. ObscuredFlexibleNumber adds in-place changes and saved records. Most tests build a number
 * from an int64_t through Make and look at its elements through GetElements. The English test
 * switches a shared language setting and has to put it back.
 */
#include "engine/core/JsonFields.h"
#include "engine/core/SharedState.h"
#include "engine/ui/Texts.h"
#include "records/values/ObscuredFlexibleNumber.h"
#include "records/values/Packet.h"

#include <gtest/gtest.h>

#include <limits>
#include <vector>

using Elements = std::vector<int16_t>;

static FlexibleNumber Make(int64_t number) { return ObscuredFlexibleNumber(number); }

// highestIndex is inclusive, hence the + 1. Zero therefore gives {0} and not an empty list, and
// elements above the index are left out of comparisons.
static Elements GetElements(const FlexibleNumber& number) {
    return Elements(number.values.begin(), number.values.begin() + number.highestIndex + 1);
}

TEST(FlexibleNumber, Texts) {
    const int64_t largest = std::numeric_limits<int64_t>::max();
    // At most the two highest elements are written: 123,456,789 is 1, 2345 and 6789, and the last
    // is dropped. The three columns differ only in the trailing space, which ToString on a plain
    // number keeps after a skipped zero element.
    const struct {
        int64_t number;
        std::string plain, from, stored;
    } cases[] = {
        {0, "0 ", "0 ", "0 "},
        {9999, "9999 ", "9999 ", "9999 "},
        {10000, "1만 ", "1만", "1만"},
        {12345, "1만 2345 ", "1만 2345 ", "1만 2345 "},
        {100'000'000, "1억 ", "1억", "1억"},
        {123'456'789, "1억 2345만", "1억 2345만", "1억 2345만"},
        {largest, "922A 3372조", "922A 3372조", "922A 3372조"},
    };
    for (const auto& [number, plain, from, stored] : cases) {
        EXPECT_EQ(Make(number).ToString(), plain);
        EXPECT_EQ(FlexibleNumber::ToStringFrom(number), from);
        EXPECT_EQ(ObscuredFlexibleNumber(number).ToString(), stored);
    }

    // A value of 10,000 or more spans two elements: 12345 at index 3 is 1 there and 2345 at index
    // 2. A smaller value, such as 5, sits wholly at the given index.
    EXPECT_EQ(FlexibleNumber::ToStringFrom(3, 12345), "1조 2345억");
    EXPECT_EQ(FlexibleNumber::ToStringFrom(2, 5), "5억");
    // What no number has: a row from the server may say anything.
    for (const int32_t index : {-1, 0, 30, 2'000'000'000}) EXPECT_EQ(FlexibleNumber::ToStringFrom(index, 12345), "12345");
    // Each element is padded to four digits, the highest one too: 0001 and 2345.
    EXPECT_EQ(Make(12345).ToStringNumberOnly(), "00012345");
}

TEST(FlexibleNumber, EnglishPlayersReadThreeDigits) {
    SharedStateBase::ResetAll();
    Texts::SetLanguage(ELanguage::English);
    // Shortening starts at 10,000 and cuts to three digits without rounding, so 999,999 is 999K
    // and not 1M. After T the units go on as aa for 10^15 and ab for 10^18. Negative numbers are
    // written in full.
    const std::pair<int64_t, const char*> cases[] = {
        {0, "0"}, {999, "999"}, {1000, "1000"}, {10'000, "10K"}, {10'900, "10.9K"}, {26'275, "26.2K"}, {999'999, "999K"}, {3'419'999, "3.41M"}, {100'000'000, "100M"}, {2'500'000'000, "2.5B"},
        {12'345'678'901'234, "12.3T"}, {1'000'000'000'000'000, "1aa"}, {std::numeric_limits<int64_t>::max(), "9.22ab"}, {-26'275, "-26275"}};
    for (const auto& [number, text] : cases) {
        EXPECT_EQ(FlexibleNumber::ToStringFrom(number), text);
        if (number < 0) continue;
        EXPECT_EQ(Make(number).ToString(), text);
        EXPECT_EQ(ObscuredFlexibleNumber(number).ToString(), text);
    }
    // Eight elements of 9999 are just under 10^32, which is 99.9 times 10^30, five units past aa.
    EXPECT_EQ(FlexibleNumber(Elements(8, 9999)).ToString(), "99.9af");
    // A ranking's short notation: 1,2345 times 10,000 squared.
    EXPECT_EQ(FlexibleNumber::ToStringFrom(3, 12345), "1.23T");
    EXPECT_EQ(FlexibleNumber::ToStringFrom(2, 5), "500M");
    // Later tests expect the default language. The EXPECT checks above do not leave the test when
    // they fail, so this is still reached.
    SharedStateBase::ResetAll();
}

TEST(FlexibleNumber, SubtractsDividesAndCompares) {
    // Taking away more than there is leaves the left side as it was, instead of going negative or
    // to zero.
    EXPECT_EQ(Make(10005) - Make(20006), Make(10005));
    EXPECT_EQ(Make(5) - Make(10000), Make(5));
    // The borrow runs through every element, and the index drops from 2 to 1 because the top
    // element became zero.
    EXPECT_EQ(GetElements(Make(100'000'000) - Make(1)), (Elements{9999, 9999}));
    EXPECT_EQ(GetElements(Make(10000) - Make(10000)), (Elements{0}));

    // The quotient is cut to three decimals.
    EXPECT_EQ(Make(2) / Make(3), 0.666);
    EXPECT_EQ(Make(7) / Make(7), 1.0);
    const FlexibleNumber largest(Elements(8, 9999));
    EXPECT_EQ(largest / largest, 1.0);
    EXPECT_THROW(largest / FlexibleNumber(), std::domain_error);

    // The lowest elements alone would say otherwise, 0 against 9999, so the index has to be
    // compared first.
    EXPECT_TRUE(Make(10000) > Make(9999));
    EXPECT_TRUE(Make(10001) > Make(10000));
    EXPECT_FALSE(Make(10000) > Make(10000));
    EXPECT_TRUE(Make(10000) >= Make(10000));
}

TEST(FlexibleNumber, TravelsInShortNotation) {
    Packet packet;
    FlexibleNumber(Elements{1, 2, 3}).WritePacketShortly(packet);
    Make(12345).WritePacketShortly(packet);
    // Each number is a four-byte index and an eight-byte value, low byte first. {1, 2, 3} becomes
    // index 2 and 3 * 10000 + 2 = 30002, or 0x7532, so its lowest element is lost on the way.
    const std::vector<uint8_t> expected = {2, 0, 0, 0, 0x32, 0x75, 0, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0x39, 0x30, 0, 0, 0, 0, 0, 0};
    EXPECT_EQ(packet.GetBuffer(), expected);

    // Starts with five elements in use, to show that reading clears what the short form does not
    // carry.
    FlexibleNumber number = Make(std::numeric_limits<int64_t>::max());
    number.ReadPacketShortly(packet);
    EXPECT_EQ(GetElements(number), (Elements{0, 2, 3}));

    // Refused are an index outside 0 to 7, a value that needs more than two elements, a value over
    // 9999 at index 0, where no lower element exists, and a negative value.
    const std::pair<int32_t, int64_t> lies[] = {{8, 1}, {-1, 1}, {2'000'000'000, 1}, {3, 100'000'000}, {0, 10000}, {1, -1}};
    for (const auto& [index, value] : lies) {
        Packet lying;
        lying.Write(index);
        lying.Write(value);
        EXPECT_THROW(number.ReadPacketShortly(lying), ReadError) << index << ", " << value;
    }
}

TEST(FlexibleNumber, DataIsPutInOrder) {
    FlexibleNumber number;
    // The 12345 carries over into 2345 and 1, the negative element counts as nothing, and
    // highestIndex is worked out anew instead of taken from the text.
    FromJson(R"({"values": [12345, 0, -7], "highestIndex": 5000})", number);
    EXPECT_EQ(number, Make(12345));
    EXPECT_EQ(number.highestIndex, 1);
    EXPECT_THROW(FromJson(R"({"values": [0, 0, 0, 0, 0, 0, 0, 0, 1]})", number), ReadError);
}

TEST(ObscuredFlexibleNumber, GrowsAndShrinksInPlace) {
    ObscuredFlexibleNumber number(99'999'999);
    number += 1;
    EXPECT_EQ(GetElements(number), (Elements{0, 0, 1}));
    number -= 2;
    EXPECT_EQ(number.ToLong(), 99'999'998);
    // This asks for one more than there is, so nothing is taken, and the two negative changes
    // after it leave the number unchanged as well.
    number -= 99'999'999;
    number += -5;
    number -= -5;
    EXPECT_EQ(number.ToLong(), 99'999'998);
    EXPECT_TRUE(number >= 99'999'998);
    EXPECT_TRUE(number <= 99'999'998);
    EXPECT_FALSE(number > ObscuredFlexibleNumber(99'999'998));

    ObscuredFlexibleNumber small(10005);
    small -= 6;
    EXPECT_EQ(GetElements(small), (Elements{9999}));
    EXPECT_EQ(small.ToHighestValueShortly(), 9999);

    const int64_t largest = std::numeric_limits<int64_t>::max();
    small.SetNumber(largest);
    small += largest;
    // The sum is about twice what an int64_t can hold. ToLong stops at the largest value, while
    // the elements and the text keep the real one.
    EXPECT_EQ(small.ToLong(), largest);
    EXPECT_EQ(small.ToString(), "1844A 6744조");
}

TEST(ObscuredFlexibleNumber, RecordsKeepTheElementsInUse) {
    struct Record {
        Elements values;
    } record;
    ObscuredFlexibleNumber(123'456'789).UpdatePersistentDataNew(record);
    EXPECT_EQ(record.values, (Elements{6789, 2345, 1}));

    // An empty record loads as zero, zeros at the top are trimmed, and 200 elements are cut to the
    // eight that fit. Loading over 77 shows that no old element survives.
    const std::pair<Elements, Elements> cases[] = {
        {{6789, 2345, 1}, {6789, 2345, 1}},
        {{}, {0}},
        {{5, 0, 0}, {5}},
        {Elements(200, 9999), Elements(8, 9999)},
    };
    for (const auto& [stored, elements] : cases) {
        ObscuredFlexibleNumber number(77);
        number.LoadPersistentDataNew(Record{stored});
        EXPECT_EQ(GetElements(number), elements);
    }
    ObscuredFlexibleNumber full;
    full.LoadPersistentDataNew(Record{Elements(8, 9999)});
    // A full number stays at its maximum, since a carry would need a ninth element.
    full += 1;
    EXPECT_EQ(GetElements(full), Elements(8, 9999));
}
