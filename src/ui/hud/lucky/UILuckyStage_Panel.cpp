/*
 * Ties two toggles to the stage settings of the local user while the panel is enabled: they first
 * take the current values, and later changes are written back.
 */
#include "ui/hud/lucky/UILuckyStage_Panel.h"

#include "stages/progress/StageProgresses.h"
#include "state/UserClient.h"
#include "ui/widgets/UIToggleController.h"

void UILuckyStage_Panel::Fields(FieldVisitor& fields) {
    UIPanel::Fields(fields);
    fields("skipToggle", _skipToggle)("autoCloseToggle", _autoCloseToggle);
}

void UILuckyStage_Panel::OnEnable() {
    UserClient* user = UserClient::GetLocal();
    if (!user) return;
    StageSettings& settings = user->GetStageProgresses().GetStageSettings();
    const auto follow = [this](UIToggleController& toggle, bool isOn, std::function<void(bool)> choose) {
        // Set silently and before the subscription, so that showing the current value doesn't
        // count as a choice.
        toggle.GetToggle().SetOnSilently(isOn);
        toggle.UpdateUI();
        _whileEnabled += toggle.GetToggle().OnValueChangedEvent.Add(std::move(choose));
    };
    follow(*_skipToggle, settings.GetLuckyStageUISkip(), [&settings](bool isOn) { settings.ToggleLuckyStageUISkip(isOn); });
    // This is the setting that UILuckyStageStatus reads to switch its closer on.
    follow(*_autoCloseToggle, settings.GetLuckyStageAutoStart(), [&settings](bool isOn) { settings.ToggleLuckyStageAutoStart(isOn); });
}
