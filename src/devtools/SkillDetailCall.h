#pragma once

#include "devtools/GalleryCall.h"

/// Opens what is about one skill with the first that the hero wears.
class SkillDetailCall final : public GalleryCall {
    std::unique_ptr<UIPopupArgs> MakeArgs() const override;
};
