#pragma once

#include "engine/scene/Component.h"

#include <cstdint>

class Image;
class Picture;
class UITextController;

/// A thing that somebody wears, with its level and how far its potential is.
class UIUserStatus_ItemSlot final : public Component {
public:
    void UpdateUI(const Picture* icon, int32_t level, int32_t grade, int32_t potential);
    void Enable() { SetFilled(true); }
    /// Nothing is worn there.
    void Disable() { SetFilled(false); }

    void Fields(FieldVisitor& fields) override;

private:
    void SetFilled(bool isFilled);

    Ref<Image> _frameImg;
    Ref<Image> _iconImg;
    Ref<UITextController> _levelTxt;
    /// One child for each step.
    Ref<SceneObject> _potentialStatus;
    /// Tells what belongs here, while it is empty; may be missing.
    Ref<Image> _wantedImg;
};
