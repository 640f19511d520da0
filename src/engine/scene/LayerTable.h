#pragma once

#include "engine/core/Fields.h"

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// A set of layers; files write it as "Enemy|EnemyDetector".
struct LayerMask {
    static constexpr uint32_t All = UINT32_MAX;

    constexpr LayerMask(uint32_t bits = 0) : bits(bits) {}
    constexpr operator uint32_t() const { return bits; }

    std::string ToFieldText() const;
    bool FromFieldText(std::string_view text);

    uint32_t bits;
};

/// The layers that scene objects stand on, by name, and which of them meet: only there triggers notice anything.
/// Both are content, `layers.json`:
///
///     { "names": { "Enemy": 9, "EnemyDetector": 10 }, "meetings": [ ["Enemy", "EnemyDetector"] ] }
///
/// Without such a file all layers meet, and none has a name.
class LayerTable {
public:
    static constexpr int Count = 32;

    LayerTable() { _meetings.fill(LayerMask::All); }

    static LayerTable& Get();

    /// A name from the table, or a number.
    std::optional<int> Find(std::string_view name) const;
    /// Throws for a name that the table doesn't have.
    int Require(std::string_view name) const;
    /// Its number where it has no name.
    std::string GetName(int layer) const;
    LayerMask GetMeetings(int layer) const { return _meetings[static_cast<size_t>(layer)]; }

    void Fields(FieldVisitor& fields) { fields("names", _names)("meetings", _pairs); }
    /// Throws ReadError for a layer that isn't there.
    void OnFieldsRead();

private:
    OrderedMap<std::string, int32_t> _names;
    std::vector<std::array<std::string, 2>> _pairs;
    std::array<uint32_t, Count> _meetings;
};
