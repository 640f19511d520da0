#pragma once

#include <compare>
#include <cstdint>

/// A date and time of day on the player's clock, exact to 100 ns. It knows no time zone. A new one is the
/// smallest there is, the first moment of year 1; the largest is the last moment of year 9999.
class DateTime {
public:
    static constexpr int64_t TicksPerSecond = 10'000'000;
    static constexpr int64_t TicksPerDay = 86'400 * TicksPerSecond;

    constexpr DateTime() = default;
    explicit constexpr DateTime(int64_t ticks) : _ticks(ticks) {}
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    static constexpr DateTime Max() { return DateTime(3'652'059 * TicksPerDay - 1); }

    auto operator<=>(const DateTime&) const = default;
    /// In seconds.
    friend double operator-(DateTime a, DateTime b) { return double(a._ticks - b._ticks) / double(TicksPerSecond); }

    /// Both stop at the smallest and largest moment.
    DateTime AddSeconds(double seconds) const;
    DateTime AddDays(int64_t days) const;

    /// The day's first moment.
    constexpr DateTime GetDate() const { return DateTime(_ticks - _ticks % TicksPerDay); }
    /// Whole days since the first of all.
    constexpr int32_t GetDayNumber() const { return static_cast<int32_t>(_ticks / TicksPerDay); }
    /// Sunday 0 to Saturday 6.
    constexpr int GetDayOfWeek() const { return (GetDayNumber() + 1) % 7; }
    constexpr int64_t GetTicks() const { return _ticks; }

    struct Calendar {
        int year, month, day, hour, minute, second;
        auto operator<=>(const Calendar&) const = default;
    };
    Calendar GetCalendar() const;

private:
    int64_t _ticks = 0;
};
