/*
 * Keeps the tree's health and soul bars current on top of what UIGame shows. UpdateUI draws them
 * at once, while Activate starts a routine that refreshes them every 0.05 seconds with a moving
 * health bar. Both go through ShowDeathTree, which looks the tree up anew each time, so no tree is
 * held between refreshes. Deactivate ends the routine and the level-up subscription that Activate
 * began.
 */
#include "ui/hud/VT_UIGame.h"

#include "battle/units/IDamageable.h"
#include "engine/scene/SceneObject.h"
#include "game/field/VT_Game.h"
#include "game/field/WorldDeathTree.h"
#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreePowerTracer.h"
#include "progression/growth/LevelSystem.h"
#include "progression/stats/HeroPowerTracer.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"
#include "ui/bars/UISlicedBar.h"
#include "ui/hud/equipments/UIGame_Equipments.h"
#include "ui/hud/equipments/UIGame_EquipmentsGroup.h"
#include "ui/hud/health/BaseUIHealthBar.h"

void VT_UIGame::Fields(FieldVisitor& fields) {
    UIGame::Fields(fields);
    fields("deathTreeStatus", _deathTreeStatus)("deathTreeHealthBar", _deathTreeHealthBar)("deathTreeSoulBar", _deathTreeSoulBar);
    fields("deathTreeLevelUpVFXPf", _deathTreeLevelUpVFXPf);
}

// All three show stretches of the same slots.
void VT_UIGame::BindUser(UserClient& user) {
    using enum UIGame_EquipmentsGroup::EEquipmentsType;
    for (const auto type : {FruitBranch, FruitBody, FruitRoot}) GetEquipmentsGroup()->GetEquipments(type).Setup(&user.Get<DeathTree>().GetFruitEquipments());
    UIGame::BindUser(user);
}

void VT_UIGame::Activate() {
    UIGame::Activate();
    // A second Activate without a Deactivate must not leave two loops driving the same bars.
    if (!_updateRoutine.IsRunning()) _updateRoutine = StartRoutine(UpdateRoutine());
    // BindUser doesn't subscribe, so the level-up effect appears only if the user is already there
    // when Activate runs.
    if (const UserClient* user = GetUser()) _treeLevelUp = user->Get<DeathTree>().GetLevelSystem().OnLevelUpEvent.Add([this] { ShowLevelUp(_deathTreeLevelUpVFXPf); });
}

void VT_UIGame::Deactivate() {
    UIGame::Deactivate();
    // UpdateRoutine loops without an end of its own, so it has to be stopped here.
    _updateRoutine.Stop();
    _treeLevelUp.Reset();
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

Routine VT_UIGame::ShowPowerRoutine() {
    // There may be no game yet, or one that hasn't started. The loop below then stays with the
    // game it found and ends once that reference is empty.
    co_await Until([this] { return GetGame() && GetGame()->IsRunning(); });
    // A new game gets a new routine.
    for (const Ref<Game> game = GetGame(); game;) {
        co_await Seconds(SHOW_UPDATE_INTERVAL);
        // Tested again because the game may have gone during the wait.
        if (game && game->GetHeroPowerTracer()) game->GetHeroPowerTracer()->ShowPowerTracingResult();
        const auto* played = dynamic_cast<const VT_Game*>(game.Get());
        if (played && played->GetDeathTreePowerTracer()) played->GetDeathTreePowerTracer()->ShowPowerTracingResult();
    }
}

void VT_UIGame::ShowDeathTree(bool isAtOnce) {
    const Ref<IDeathTree> tree = IDeathTree::Get();
    _deathTreeStatus->SetActive(bool(tree));
    // Health is read through the tree, so without one the status is just hidden and both bars keep
    // their last values.
    if (!tree) return;
    ShowHealth(tree->GetDamageable(), isAtOnce);
    ShowSoul();
}

static std::string MakeShare(int64_t value, int64_t max) {
    // For 50 of 200 the "50 " loses its blank, so that the slash follows directly: "50/200" and
    // not "50 /200".
    std::string text = FlexibleNumber::ToStringFrom(value);
    // A number without a unit ends with a blank.
    if (text.ends_with(' ')) text.pop_back();
    return text + "/" + FlexibleNumber::ToStringFrom(max);
}

void VT_UIGame::ShowHealth(const IDamageable& tree, bool isAtOnce) {
    int64_t health = 0;
    int64_t maxHealth = 0;
    float normalizedHealth = 0.0f;
    tree.GetHealthAll(health, maxHealth, normalizedHealth);
    // A dead tree reads 0 whatever health it reports; the length of the bar still follows
    // normalizedHealth.
    const std::string text = tree.IsDead() ? "0/" + FlexibleNumber::ToStringFrom(maxHealth) : MakeShare(health, maxHealth);
    if (isAtOnce) _deathTreeHealthBar->UpdateUI(normalizedHealth, text, false);
    else _deathTreeHealthBar->DOUpdateUI(normalizedHealth, text, false);
}

void VT_UIGame::ShowSoul() {
    // Soul comes from the game's WorldDeathTree and not from IDeathTree. The cast gives null for
    // no game as well as for another kind of game, and the bar then stays as it was.
    const auto* game = dynamic_cast<const VT_Game*>(GetGame());
    const WorldDeathTree* tree = game ? game->GetDeathTree() : nullptr;
    if (tree) _deathTreeSoulBar->SetValue(tree->GetNormalizedSoul(), MakeShare(tree->GetSoul(), tree->GetMaxSoul()), false);
}
