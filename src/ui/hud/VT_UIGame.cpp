#include "ui/hud/VT_UIGame.h"

#include "battle/tree/IDeathTree.h"
#include "battle/units/IDamageable.h"
#include "engine/scene/SceneObject.h"
#include "framework/values/FlexibleNumber.h"
#include "ui/hud/health/BaseUIHealthBar.h"

void VT_UIGame::Fields(FieldVisitor& fields) {
    UIGame::Fields(fields);
    fields("deathTreeStatus", _deathTreeStatus)("deathTreeHealthBar", _deathTreeHealthBar);
}

void VT_UIGame::Activate() {
    UIGame::Activate();
    if (!_updateRoutine.IsRunning()) _updateRoutine = StartRoutine(UpdateRoutine());
}

void VT_UIGame::Deactivate() {
    UIGame::Deactivate();
    _updateRoutine.Stop();
}

void VT_UIGame::UpdateUI() {
    UIGame::UpdateUI();
    ShowDeathTree(true);
}

Routine VT_UIGame::UpdateRoutine() {
    while (true) {
        co_await Seconds(BAR_UPDATE_INTERVAL);
        ShowDeathTree(false);
    }
}

IDamageable* VT_UIGame::GetDeathTree() {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    return tree ? &tree->GetDamageable() : nullptr;
}

void VT_UIGame::ShowDeathTree(bool isAtOnce) {
    const IDamageable* tree = GetDeathTree();
    _deathTreeStatus->SetActive(tree != nullptr);
    if (!tree) return;
    int64_t health = 0;
    int64_t maxHealth = 0;
    float normalizedHealth = 0.0f;
    tree->GetHealthAll(health, maxHealth, normalizedHealth);
    const std::string text = (tree->IsDead() ? "0" : FlexibleNumber::ToStringFrom(health)) + "/" + FlexibleNumber::ToStringFrom(maxHealth);
    if (isAtOnce) _deathTreeHealthBar->UpdateUI(normalizedHealth, text, false);
    else _deathTreeHealthBar->DOUpdateUI(normalizedHealth, text, false);
}
