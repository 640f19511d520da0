#pragma once

#include "engine/assets/Asset.h"
#include "records/values/LocalizedString.h"

/// Base of what authors set for one content.
class ContentSettings : public Asset {
public:
    /// The plain name is that of the class to make: "QuestContent".
    const LocalizedString& GetLocalizedName() const { return _localizedName; }

    void Fields(FieldVisitor& fields) override { fields("localizedName", _localizedName); }

private:
    LocalizedString _localizedName;
};
