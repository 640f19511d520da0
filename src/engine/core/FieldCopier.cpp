/*
 * Carries single fields over by their offset: one that lies 16 bytes into the source record goes
 * 16 bytes into the target. What lies outside the source record throws, before anything is written
 * for it.
 */
#include "engine/core/Fields.h"

#include <cstring>

namespace FieldsDetail {

char* FieldCopier::Find(const void* field) const {
    const ptrdiff_t offset = static_cast<const char*>(field) - _from;
    if (offset < 0 || static_cast<size_t>(offset) >= _size) throw std::logic_error("Fields :: a record's fields must be its own members");
    return _to + offset;
}

void FieldCopier::VisitBlock(const FieldBlock& block) {
    // Types that bring a copy function need it; the others are copied as bytes.
    if (block.copy) block.copy(Find(block.address), block.address);
    else std::memcpy(Find(block.address), block.address, block.size);
}

void FieldCopier::VisitRef(std::string_view, const RefField& field) { std::memcpy(Find(field.ref), field.ref, sizeof(Ref<Lifetime>)); }

}
