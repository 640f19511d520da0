/*
 * Declares an effect that remembers what it needs to undo itself: the old mask, and whether it was
 * exchanged at all.
 */
#pragma once

#include "combat/effects/StatusEffect.h"
#include "engine/render/Picture.h"
#include "engine/scene/LayerTable.h"

/// Turns a unit of the player's side against its own, the tree first.
class StolenEffect final : public StatusEffect {
public:
    static constexpr int ID = 4;

    struct Settings : StatusEffect::Settings {
        const Picture* icon = nullptr;

        void Fields(FieldVisitor& fields) {
            StatusEffect::Settings::Fields(fields);
            fields("icon", icon);
        }
    };

    explicit StolenEffect(const Settings& settings) : StatusEffect(settings), _icon(settings.icon) {}

    int GetEffectId() const override { return ID; }
    // Taken from the generator's settings instead of the preset that the base looks up by ID. It
    // is null if none was given.
    const Picture* GetStatusEffectIcon() const override { return _icon; }
    bool Apply() override;
    void Deapply() override;

private:
    const Picture* _icon;
    bool _hasSwitched = false;
    LayerMask _oldMask;
};
