/*
 * Hands the base class's fields to the visitor first, then its own.
 */
#include "startup/VT_MasterSettings.h"

#include "progression/growth/UnitManagerSettings.h"

void VT_MasterSettings::Fields(FieldVisitor& fields) {
    MasterSettings::Fields(fields);
    fields("treeSettings", _treeSettings);
}
