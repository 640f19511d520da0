#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/ScrollView.h"
#include "framework/ui/UIPopupArgs.h"
#include "ui/panels/UIRows.h"
#include "ui/popups/IUIPopupListener.h"
#include "ui/rewards/UIReward_PanelSlot.h"

#include <memory>
#include <string>
#include <vector>

class SoundClip;

struct UIReward_PopupArgs : UIPopupArgs {
    /// In the order in which they are shown.
    std::vector<std::shared_ptr<const IReward>> Rewards;
    /// A key; empty: the usual title.
    std::string TitleText;
    bool ShowName = false;
};

/// The popup that celebrates what the player has just got, in cells that flash up one after the other. It only shows it:
/// they have it already.
class UIReward final : public UIView, public IUIPopupListener {
public:
    void OnPopupOpen(const UIPopupArgs& args) override;

    void Fields(FieldVisitor& fields) override;

private:
    UIPart<ScrollView> _list{this, "Contents/Body"};
    UIPart<Image> _raysImg{this, "Contents/Crest/Rays"};
    UIPart<Image> _glowImg{this, "Contents/Crest/Glow"};
    UIPart<GridLayout> _grid{this, "Contents/Body/Cells"};
    UIRows<UIReward_PanelSlot> _cells{this, "Contents/Body/Cells", "cell"};
    /// Few are large: that of a single one, of each of two, and so on.
    std::vector<float> _sidesOfFew;
    float _side = 176.0f;
    /// Seconds from one to the next.
    float _flashDelay = 0.08f;
    const SoundClip* _audioClip = nullptr;
};
