/*
 * Names the fields of an advertisement and, after those of the base settings, the list of
 * advertisements.
 */
#include "content/shop/AdSettingsSo.h"

#include "engine/core/Fields.h"

void AdData::Fields(FieldVisitor& fields) { fields("id", id)("name", name)("type", type)("viewLimitType", viewLimitType)("viewLimit", viewLimit); }

void AdSettingsSo::Fields(FieldVisitor& fields) {
    GamerServiceSettingsTSo::Fields(fields);
    fields("ads", _ads);
}
