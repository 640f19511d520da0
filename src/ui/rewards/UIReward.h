#pragma once

#include "engine/scene/Component.h"
#include "framework/ui/IReward.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/popups/IUIPopupListener.h"

#include <memory>
#include <string>
#include <vector>

class UIReward_Panel;

struct UIReward_PopupArgs : UIPopupArgs {
    /// In the order in which they are shown.
    std::vector<std::shared_ptr<const IReward>> Rewards;
    /// A key; empty: the usual title.
    std::string TitleText;
    bool ShowName = false;
};

/// The popup that celebrates what the player has just got. It only shows it: they have it already.
class UIReward final : public Component, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    void Fields(FieldVisitor& fields) override;

private:
    Ref<UIReward_Panel> _panel;
};
