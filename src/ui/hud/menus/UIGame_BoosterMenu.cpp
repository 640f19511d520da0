/*
 * Keeps a row of marks in step with the boosters that run. Follow subscribes to the start and
 * finish of each booster of the current user, and each of these events has ShowMarks set all marks
 * anew by their position.
 */
#include "ui/hud/menus/UIGame_BoosterMenu.h"

#include "content/boosters/BoosterProgresses.h"
#include "content/ContentProgresses.h"
#include "engine/scene/SceneObject.h"
#include "state/UserClient.h"

void UIGame_BoosterMenu::Fields(FieldVisitor& fields) {
    UIGame_SubMenu::Fields(fields);
    fields("activatedBoosters", _activatedBoosters);
}

void UIGame_BoosterMenu::Setup(UserClient* user) {
    UIGame_SubMenu::Setup(user);
    // An enabled menu would otherwise go on listening to the boosters of the user before. One that
    // isn't running is left to OnEnable.
    if (IsRunning()) Follow();
}

void UIGame_BoosterMenu::OnEnable() {
    UIGame_SubMenu::OnEnable();
    Follow();
}

void UIGame_BoosterMenu::OnDisable() {
    UIGame_SubMenu::OnDisable();
    _whileEnabled.Reset();
}

void UIGame_BoosterMenu::UpdateUI() {
    UIGame_SubMenu::UpdateUI();
    ShowMarks();
}

void UIGame_BoosterMenu::Follow() {
    // Dropped first, so that following again doesn't double the handlers.
    _whileEnabled.Reset();
    if (!GetUser()) return;
    for (const auto& booster : GetUser()->GetContentProgresses().Get<BoosterProgresses>().GetBoosterAll()) {
        _whileEnabled += booster->OnRunEvent.Add([this](Booster&) { ShowMarks(); });
        _whileEnabled += booster->OnFinishedEvent.Add([this](Booster&) { ShowMarks(); });
    }
    ShowMarks();
}

void UIGame_BoosterMenu::ShowMarks() const {
    if (!GetUser()) return;
    const auto& boosters = GetUser()->GetContentProgresses().Get<BoosterProgresses>().GetBoosterAll();
    size_t index = 0;
    for (const auto& mark : _activatedBoosters->GetChildren()) {
        // With 3 boosters and 5 marks, the last two marks stay hidden.
        mark->SetActive(index < boosters.size() && boosters[index]->IsRunning());
        ++index;
    }
}
