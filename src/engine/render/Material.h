#pragma once

#include "engine/assets/Asset.h"
#include "engine/render/DrawList.h"

/// How a picture is shown, as data: tinted, lightened, as a flat shape, or glowing. Put on a renderer for a while, such as
/// for the flash of a hit, or for good.
class Material final : public Asset {
public:
    void Fields(FieldVisitor& fields) override;

    /// With a tint of the picture's own.
    PictureLook GetLook(Color tint) const;

private:
    PictureLook _look;
};
