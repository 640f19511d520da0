#pragma once

#include "engine/core/Fields.h"

enum class EInventoryType { None, LimitedSize, UnlimitedSize };

/// How many different things a player can own.
struct InventorySettings {
    EInventoryType type = EInventoryType::UnlimitedSize;
    /// For LimitedSize.
    int32_t size = 0;

    void Fields(FieldVisitor& fields) { fields("type", type)("size", size); }
    void OnFieldsRead() const {
        if (type == EInventoryType::LimitedSize) throw ReadError("a limited inventory loses what the player owns");
    }
};
