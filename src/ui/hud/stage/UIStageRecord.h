/*
 * Holds an icon and a text for others to fill; both getters dereference their field, so both must
 * be set beforehand.
 */
#pragma once

#include "engine/ui/Image.h"
#include "ui/texts/UITextController.h"

/// One line of what a dungeon counts.
class UIStageRecord final : public Component {
public:
    Image& GetIconImg() const { return *_iconImg; }
    UITextController& GetTxt() const { return *_txt; }

    void Fields(FieldVisitor& fields) override { fields("iconImg", _iconImg)("txt", _txt); }

private:
    Ref<Image> _iconImg;
    Ref<UITextController> _txt;
};
