#pragma once

#include "records/values/FlexibleNumber.h"

/// The big number that the player's progress keeps: amounts of items and records of stages. It grows and shrinks
/// in place, and stops at the largest value instead of starting anew.
class ObscuredFlexibleNumber : public FlexibleNumber {
public:
    ObscuredFlexibleNumber() = default;
    explicit ObscuredFlexibleNumber(int64_t number) { SetNumber(number); }

    /// Less than nothing counts as nothing.
    void SetNumber(int64_t number);

    ObscuredFlexibleNumber& operator+=(int64_t amount);
    /// Changes nothing when the amount is larger than this.
    ObscuredFlexibleNumber& operator-=(int64_t amount);

    friend std::strong_ordering operator<=>(const ObscuredFlexibleNumber& a, int64_t b) { return a <=> ObscuredFlexibleNumber(b); }

    int64_t ToLong() const;
    int64_t ToHighestValueShortly() const { return GetShortNotationValues(); }
    /// As FlexibleNumber::ToStringFrom writes it: no blank after a top element that stands alone.
    std::string ToString() const;
    FlexibleNumber ToFlexibleNumber() const { return *this; }

    /// Any stored record with a vector `values`, which holds the elements in use.
    template <class Record>
    void UpdatePersistentData(Record& record) const {
        record.values.assign(values.begin(), values.begin() + highestIndex + 1);
    }
    template <class Record>
    void UpdatePersistentDataNew(Record& record) const {
        UpdatePersistentData(record);
    }
    template <class Record>
    void LoadPersistentDataNew(const Record& record) {
        static_cast<FlexibleNumber&>(*this) = FlexibleNumber(record.values);
    }
};
