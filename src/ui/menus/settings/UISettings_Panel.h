/*
 * Ties the settings panel to its widgets. Each is found by its path in the panel's layout, so a
 * path and the layout must change together. Listen connects the widgets to their actions and
 * UpdateUI fills them from the user and the application's settings.
 */
#pragma once

#include "engine/ui/Toggle.h"
#include "ui/panels/UIPanel.h"
#include "ui/panels/UIWidgets.h"

/// Who the player is, what he may choose, and the ways to those who made the game.
class UISettings_Panel final : public UIPanel {
public:
    void UpdateUI() override;

protected:
    void Listen(Subscriptions& on) override;

private:
    /// A choice that is on or off.
    struct Choice;

    // Built anew by each call with the values of that moment, so a kept copy would go stale with
    // the next change.
    std::vector<Choice> GetChoices() const;
    /// A letter to those who help, which says already what they will ask.
    std::string GetInquiryLink() const;
    // Shows a message at its end, whether the save went through or not.
    Routine TryCloudSaveRoutine();

    UIPart<Image> _heroImg{this, "Player/Frame/Portrait/Hero"};
    UIPart<UITextController> _nicknameTxt{this, "Nickname"};
    UIPart<UITextController> _uidTxt{this, "Uid"};
    UIPart<UITextController> _versionTxt{this, "Version"};
    UIPart<UIButtonController> _copyBtn{this, "Copy"};

    // The seven toggles from here on get their value and their effect from GetChoices. One that is
    // missing there would neither show its setting nor change it.
    UIPart<Toggle> _musicToggle{this, "Choices/Content/Music/Toggle"};
    UIPart<Toggle> _soundToggle{this, "Choices/Content/Sound/Toggle"};
    UIPart<Toggle> _effectToggle{this, "Choices/Content/Effects/Toggle"};
    UIPart<Toggle> _damageEffectToggle{this, "Choices/Content/Damage/Toggle"};
    UIPart<Toggle> _acquiredEffectToggle{this, "Choices/Content/Acquired/Toggle"};
    UIPart<Toggle> _shakingEffectToggle{this, "Choices/Content/Shaking/Toggle"};
    UIPart<Toggle> _autoPowerSaveToggle{this, "Choices/Content/Night/Toggle"};
    UIPart<UIButtonController> _cameraFollowBtn{this, "Choices/Content/Camera/Change"};
    UIPart<UIButtonController> _languageBtn{this, "Choices/Content/Language/Change"};

    UIPart<UIButtonController> _cloudSaveBtn{this, "Choices/Content/Ways/Save"};
    UIPart<UIButtonController> _powerSaveBtn{this, "Choices/Content/Ways/Sleep"};
    // This button and the four after it are hidden by UpdateUI while their link or address is
    // empty.
    UIPart<UIButtonController> _reviewBtn{this, "Choices/Content/Ways/Review"};
    UIPart<UIButtonController> _inquiryBtn{this, "Choices/Content/Ways/Inquiry"};
    UIPart<UIButtonController> _cafeBtn{this, "Choices/Content/Ways/Community"};
    UIPart<UIButtonController> _termBtn{this, "Choices/Content/Ways/Terms"};
    UIPart<UIButtonController> _privacyBtn{this, "Choices/Content/Ways/Privacy"};
    UIPart<UIButtonController> _quitBtn{this, "Quit"};

    // The save that was started last; a new one begins only when it no longer runs.
    RoutineHandle _cloudSaveRoutine;
};
