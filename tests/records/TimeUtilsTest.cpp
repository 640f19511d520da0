/*
 * Pins down the calendar rules: weeks begin on Monday, a stored date is over once it lies in
 * another period than now (MaxTime excepted), and texts of moments survive being written and read
 * back. Tests that depend on the present first make a LocalTime with a zone and a moment, which
 * Now() then reports. SetTestDay shifts that present by whole days and has to be set back to 0.
 */
#include "engine/core/Fields.h"
#include "records/values/TimeUtils.h"
#include "tests/framework/LocalTime.h"

#include <gtest/gtest.h>

using namespace TimeUtils;

TEST(TimeUtils, Weeks) {
    const DateTime sunday(2024, 3, 3, 23, 59);
    const DateTime monday(2024, 3, 4);
    EXPECT_FALSE(IsSameWeek(sunday, monday));
    EXPECT_TRUE(IsSameWeek(monday, DateTime(2024, 3, 10, 23, 59)));
    EXPECT_EQ(GetStartOfWeek(sunday), DateTime(2024, 2, 26));
    EXPECT_EQ(GetStartOfWeek(monday), monday);
    // The Mondays of the two weeks, 18 March and 26 February, are 21 days apart, hence 3; the sign
    // is negative because the first date is the later one.
    EXPECT_EQ(GetWeeks(DateTime(2024, 3, 20), sunday), -3);
    EXPECT_FALSE(IsSameMonth(DateTime(2023, 3, 4), monday));
    EXPECT_EQ(sunday.GetDayOfWeek(), 0);
}

TEST(TimeUtils, AStoredDateOfAnotherTimeIsOver) {
    const LocalTime time("KST-9", DateTime(2024, 2, 29, 12));
    const struct {
        DateTime stored;
        bool day, week, month;
    } cases[] = {
        {DateTime(2024, 2, 29, 23), false, false, false},
        {DateTime(2024, 2, 28), true, false, false},
        {DateTime(2024, 2, 25), true, true, false},
        // Stored while the clock was wrong.
        {DateTime(2024, 3, 1), true, false, true},
        {DateTime(2031, 2, 28), true, true, true},
        {MinTime, true, true, true},
        {MaxTime, false, false, false},
    };
    // Now is a Thursday noon. 1 March is the Friday of the same week, so its day and month count
    // as over while its week doesn't, although the date still lies ahead.
    for (const auto& [stored, day, week, month] : cases) {
        SCOPED_TRACE(ToStringYMDFrom(stored));
        EXPECT_EQ(IsOver(EPeriod::Day, stored), day);
        EXPECT_EQ(IsOver(EPeriod::Week, stored), week);
        EXPECT_EQ(IsOver(EPeriod::Month, stored), month);
    }
}

TEST(TimeUtils, TextsOfMoments) {
    const std::pair<DateTime, std::string> cases[] = {
        {MinTime, "0001-01-01 00:00:00"},
        {DateTime(2024, 2, 29, 18, 5, 9), "2024-02-29 18:05:09"},
        {MaxTime, "9999-12-31 23:59:59"},
    };
    for (const auto& [time, text] : cases) {
        EXPECT_EQ(ToStringYMDHMSFrom(time), text);
        EXPECT_EQ(ToStringYMDHMSFrom(ToDateTimeFrom(text)), text);
        EXPECT_EQ(ToDateTimeFrom(ToStringYMDFrom(time)), time.GetDate());
    }
    EXPECT_TRUE(IsTimeMax(ToDateTimeFrom("9999-12-31 23:59:59")));
    // Among these are a day that 2023 doesn't have, an hour 24, a blank at the end and the year 0.
    for (const char* text : {"", "tomorrow", "2023-02-29", "2024-01-01 24:00:00", "2024-01-01 10:00:00 ", "0-1-1", "99999999999-1-1"}) {
        EXPECT_THROW(ToDateTimeFrom(text), ReadError) << text;
    }
}

TEST(TimeUtils, TextsOfDurations) {
    // 3725 seconds are 1:02:05: this form drops the seconds, the next one the hour. Hours run on
    // past 24.
    EXPECT_EQ(ToStringHMFrom(3725), "01:02");
    EXPECT_EQ(ToStringHMFrom(360000), "100:00");
    EXPECT_EQ(ToStringMSFrom(3725), "02:05");
    EXPECT_EQ(ToStringMSFrom(3600), "00:00");
    // Digits are cut off, not rounded: 3.456 would round to 3.5.
    EXPECT_EQ(GetSecondsStrUntil(3.456f, 1), "3.4");
    EXPECT_EQ(GetSecondsStrUntil(3.456f, 0), "3");
    EXPECT_EQ(GetSecondsStrUntil(-0.04f, 1), "0");
}

TEST(TimeUtils, WindowsOfTheDay) {
    const std::string_view day = "9:0~18:30";
    EXPECT_TRUE(IsTimeInbound(DateTime(2024, 1, 1, 9), day));
    EXPECT_TRUE(IsTimeInbound(DateTime(2024, 1, 1, 18, 30), day));
    EXPECT_FALSE(IsTimeInbound(DateTime(2024, 1, 1, 18, 30, 1), day));
    // A window that ends earlier than it begins isn't carried over midnight.
    EXPECT_FALSE(IsTimeInbound(DateTime(2024, 1, 1, 23), "22:00~02:00"));
    EXPECT_THROW(IsTimeInbound(MinTime, "9~18"), ReadError);
}

TEST(TimeUtils, NowAndTheDaysUntilNow) {
    const LocalTime time("KST-9", DateTime(2024, 3, 4, 0, 1));
    EXPECT_EQ(ToStringYMDHMSFrom(Now()), "2024-03-04 00:01:00");
    EXPECT_EQ(GetNowDayOfWeek(), 1);
    // Dates are compared, not hours: two minutes ago was yesterday, so it counts as 1.
    EXPECT_EQ(GetTotalDayFromNowDate(DateTime(2024, 3, 3, 23, 59)), 1);
    EXPECT_EQ(GetTotalDayFromNowDate(DateTime(2024, 3, 4)), 0);
    EXPECT_EQ(GetTotalDayFromNowDate(DateTime(2024, 3, 6)), -2);
    EXPECT_EQ(GetTotalSecondsUntil(DateTime(2024, 3, 4, 1, 0)), 59 * 60);

    SetTestDay(2);
    EXPECT_EQ(GetTotalDayFromNowDate(DateTime(2024, 3, 6)), 0);
    EXPECT_EQ(GetTotalSecondsUntil(DateTime(2024, 3, 6, 1, 0)), 59 * 60);
    SetTestDay(0);
}

TEST(TimeUtils, DaysOnWhichTheClocksChange) {
    // In the first zone the clocks go forward on the last Sunday of March and back on that of
    // October, so these days have 23 and 25 hours. Counting on 24 would be wrong by 3600 seconds.
    const struct {
        const char* zone;
        DateTime now;
        double hoursLeft;
    } cases[] = {
        {"CET-1CEST,M3.5.0,M10.5.0/3", DateTime(2024, 3, 31), 23},
        {"CET-1CEST,M3.5.0,M10.5.0/3", DateTime(2024, 10, 27), 25},
        // Here the clocks leap over midnight: the new day begins at 1:00.
        {"XXX3YYY,M3.1.0/0,M10.1.0/0", DateTime(2024, 3, 2, 12), 12},
    };
    for (const auto& [zone, now, hoursLeft] : cases) {
        const LocalTime time(zone, now);
        EXPECT_EQ(GetTotalSecondsUntilNextDate(), hoursLeft * 3600) << zone;
    }
}
