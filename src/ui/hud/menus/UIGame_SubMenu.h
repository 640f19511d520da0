#pragma once

#include "engine/core/Fields.h"
#include "ui/panels/UIMenu.h"

/// A button of the side menu.
class UIGame_SubMenu : public UIMenu {
public:
    /// Stays when the player folds the side menu up.
    bool IsShownAlways() const { return _showAlways; }

    void Fields(FieldVisitor& fields) override {
        UIMenu::Fields(fields);
        fields("showAlways", _showAlways);
    }

private:
    bool _showAlways = false;
};
