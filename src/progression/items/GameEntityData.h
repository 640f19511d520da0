#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Math.h"
#include "framework/addressables/Collection.h"
#include "records/values/LocalizedString.h"

class Picture;

/// Base of the data that describes what the player owns, is, or meets. It is found by its id while a level holds it.
class GameEntityData : public Asset, public ICollectable {
public:
    uint32_t GetId() const override { return GetShortId(); }
    virtual const LocalizedString& GetLocalizedName() const { return _localizedName; }
    const LocalizedString& GetLocalizedDes() const { return _localizedDes; }
    virtual const Picture* GetIcon() const { return _icon; }
    bool IsOverrideIconScale() const { return _isOverrideIconScale; }
    Vec3 GetOverrideIconScale() const { return _overrideIconScale; }

    /// The class of what is made from this data.
    virtual std::string_view GetEntityClassName() const = 0;

    void OnLoaded() const override {}
    void OnUnloaded() const override {}
    void Fields(FieldVisitor& fields) override;

private:
    LocalizedString _localizedName;
    LocalizedString _localizedDes;
    const Picture* _icon = nullptr;
    bool _isOverrideIconScale = false;
    Vec3 _overrideIconScale{1.0f};
};
