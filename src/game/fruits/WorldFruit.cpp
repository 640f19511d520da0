/*
 * Gives a fruit of the player a body in the battle, with its own stat block and the modules that
 * act for it. Initialize makes the stats and then the modules, Activate starts the modules and
 * listens for growth, Deactivate reverses that, and TearDown lets go of everything made for this
 * fruit. PicturedFruit adds only the icon.
 */
#include "game/fruits/WorldFruit.h"

#include "engine/render/SpriteRenderer.h"
#include "game/field/WorldDeathTree.h"
#include "game/fruits/Fruit.h"

#include <stdexcept>

WorldFruit::WorldFruit() = default;
WorldFruit::~WorldFruit() = default;

IUnitStats* WorldFruit::GetUnitStats() const { return _fruitStats.get(); }
WorldDeathTree* WorldFruit::GetDeathTree() const { return _deathTree.Get(); }
VT_WorldPlayer* WorldFruit::GetHero() const { return _deathTree ? _deathTree->GetHero() : nullptr; }

void WorldFruit::Fields(FieldVisitor& fields) {
    WorldUnit::Fields(fields);
    fields("shadowChildIndex", _shadowChildIndex);
}

void WorldFruit::OnCreate() {
    WorldUnit::OnCreate();
    // Taken before UpdateShadow can override it, so that a later fruit without an override gets
    // this scale back.
    if (const SceneObject* shadow = GetShadow()) _oldShadowScale = shadow->GetTransform().GetLocalScale();
}

void WorldFruit::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    const auto* fruitArgs = dynamic_cast<const FruitInitializationArgs*>(args);
    if (!fruitArgs) throw std::logic_error("WorldFruit :: it hangs on no tree: " + GetObject().GetName());
    _fruit = fruitArgs->fruit;
    _deathTree = fruitArgs->deathTree;
    // Made before the base call, so that GetUnitStats() isn't null during it, and before the
    // modules are given their unit.
    _fruitStats = _fruit->GenerateFruitStats();
    WorldUnit::Initialize(instanceId, game, args);
    MakeModules();
    UpdateShadow();
}

void WorldFruit::MakeModules() {
    // A repeated Initialize must not leave the modules of the earlier fruit acting beside the new
    // ones.
    _modules.clear();
    for (const ModuleGenerator* generator : _fruit->GetCurrentEvolutionPreset().moduleGenerators) {
        auto module = std::dynamic_pointer_cast<IUnitModule>(generator->GenerateModule());
        // The cast gives null for a module that isn't an IUnitModule, which could not be given a
        // unit.
        if (!module) throw std::logic_error("WorldFruit :: a module that is for no unit: " + _fruit->GetLocalizedName().str);
        _modules.push_back(std::move(module));
        _modules.back()->SetUnit(*this);
    }
}

void WorldFruit::Activate() {
    WorldUnit::Activate();
    _whileActive.Reset();
    if (!_fruit) return;
    for (const auto& module : _modules) module->Activate();
    _whileActive += _fruit->OnLevelUpEvent.Add([this] { UpdateStats(); });
    _whileActive += _fruit->OnAwakeningUpEvent.Add([this] { UpdateStats(); });
}

void WorldFruit::Deactivate() {
    WorldUnit::Deactivate();
    for (const auto& module : _modules) module->Deactivate();
    _whileActive.Reset();
}

void WorldFruit::TearDown() {
    WorldUnit::TearDown();
    // The modules go while stats and fruit are still there, since they may reach both through
    // their unit.
    for (const auto& module : _modules) module->Destroy();
    _modules.clear();
    _fruitStats.reset();
    _fruit = nullptr;
}

// Only the base values of the new block are taken over. _fruitStats stays the same object, so
// references from GetFruitStats() hold.
void WorldFruit::UpdateStats() { _fruitStats->SetBaseValuesFrom(*_fruit->GenerateFruitStats()); }

// ---- its looks

SceneObject* WorldFruit::GetShadow() const {
    // A negative index, such as -1, stands for a fruit without a shadow.
    return GetGraphic() && _shadowChildIndex >= 0 ? GetGraphic()->GetGraphicObject().GetChild(size_t(_shadowChildIndex)) : nullptr;
}

void WorldFruit::UpdateShadow() {
    SceneObject* shadow = GetShadow();
    if (!shadow) return;
    const FruitEvolutionPreset& preset = _fruit->GetCurrentEvolutionPreset();
    // Another fruit may have hung here before.
    shadow->GetTransform().SetLocalScale(preset.isOverrideShadowScale ? preset.overrideShadowScale : _oldShadowScale);
}

void PicturedFruit::Initialize(int32_t instanceId, Game* game, const WorldGameEntityInitializationArgs* args) {
    // The base call sets the fruit that GetFruit() returns below.
    WorldFruit::Initialize(instanceId, game, args);
    auto* renderer = GetGraphic() ? GetGraphic()->GetGraphicObject().GetComponentBelow<SpriteRenderer>() : nullptr;
    if (renderer) renderer->SetPicture(GetFruit()->GetIcon());
}
