/*
 * Adds a pointer to the death tree's settings to the general master settings, null until something
 * fills it in.
 */
#pragma once

#include "startup/MasterSettings.h"

class DeathTreeManagerSettings;

/// With those of the death tree.
class VT_MasterSettings final : public MasterSettings {
public:
    const DeathTreeManagerSettings* GetTreeSettings() const { return _treeSettings; }

    void Fields(FieldVisitor& fields) override;

private:
    const DeathTreeManagerSettings* _treeSettings = nullptr;
};
