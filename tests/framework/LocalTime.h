/*
 * Sets the time zone of the whole process and a clock, so that local time reads as the test wants
 * it; the clock is its own or one handed in. The zone has to come first, because mktime uses it.
 * At the end the zone becomes UTC0, whatever it was before, and a clock that was handed in keeps
 * its time.
 */
#pragma once

#include "engine/core/Time.h"
#include "records/values/DateTime.h"

#include <cstdlib>
#include <ctime>
#include <optional>

/// Puts the player into a time zone, given as "CET-1CEST,M3.5.0,M10.5.0/3", and sets the clock on the wall.
class LocalTime {
public:
    /// On a clock of its own.
    LocalTime(const char* zone, DateTime now) : _clock(std::in_place, Clock::EKind::Virtual) { Set(*_clock, zone, now); }
    LocalTime(Clock& clock, const char* zone, DateTime now) { Set(clock, zone, now); }
    ~LocalTime() { SetZone("UTC0"); }
    LocalTime(const LocalTime&) = delete;
    LocalTime& operator=(const LocalTime&) = delete;

private:
    static void SetZone(const char* zone) {
        setenv("TZ", zone, 1);
        tzset();
    }

    static void Set(Clock& clock, const char* zone, DateTime now) {
        SetZone(zone);
        const DateTime::Calendar calendar = now.GetCalendar();
        std::tm local{};
        local.tm_year = calendar.year - 1900;
        local.tm_mon = calendar.month - 1;
        local.tm_mday = calendar.day;
        local.tm_hour = calendar.hour;
        local.tm_min = calendar.minute;
        local.tm_sec = calendar.second;
        // Lets mktime find out from the zone's rules whether summer time holds on that day; a
        // fixed 0 would put summer dates off by an hour.
        local.tm_isdst = -1;
        // mktime gives whole seconds, so the milliseconds are added from the ticks, 10,000 to
        // each: 0.99 s is 9,900,000 ticks, or 990 ms.
        clock.SetUnixMilliseconds(std::mktime(&local) * 1000 + now.GetTicks() / 10'000 % 1000);
    }

    std::optional<Clock> _clock;
};
