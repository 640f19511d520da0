#pragma once

#include "ui/hud/overlays/UIOverlay.h"

class Image;
class UISkillBar;

/// Over a boss: while it winds up a skill, a bar fills, and is full when the skill breaks loose. Its health is a matter
/// of the stage.
class UIBossOverlay final : public UIOverlay {
public:
    void Initialize(int32_t instanceId, const WorldEntityInitializationArgs* args) override;

    Image* GetStatusEffectIcon() const { return _statusEffectIcon.Get(); }

    void Fields(FieldVisitor& fields) override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void HandleSkillCastReady();

    Ref<UISkillBar> _skillBar;
    Ref<Image> _statusEffectIcon;
    Subscriptions _whileEnabled;
};
