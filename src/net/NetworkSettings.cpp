/*
 * Gives each setting the name under which a field visitor meets it; the asset nests them in one
 * field.
 */
#include "net/NetworkSettings.h"

#include "engine/core/Fields.h"

void NetworkSettings::Fields(FieldVisitor& fields) {
    fields("ipAddr", ipAddr)("port", port)("hbIntervalMs", hbIntervalMs)("connectionCheckIntervalMs", connectionCheckIntervalMs);
}

void NetworkClientSettings::Fields(FieldVisitor& fields) { fields("networkSettings", _networkSettings); }
