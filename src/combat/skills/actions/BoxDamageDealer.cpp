/*
 * Fires volleys of damage objects from the point where the caster stood when the routine began.
 * Bind fills the shared _args with unit, targets and damage processor, UpdateValues refreshes
 * stats and switches, and MainRoutine times the volleys that Send spawns, so it needs both to have
 * run. The skill variant takes the same path and adds its awakening's bonuses to the freshly reset
 * values.
 */
#include "combat/skills/actions/BoxDamageDealer.h"

#include "battle/damage/IDamageProcessor.h"
#include "battle/game/Game.h"
#include "combat/damage/ISkillDamageProcessor.h"
#include "combat/spawners/TrailSpawner.h"
#include "engine/core/Random.h"
#include "progression/skills/ISkill.h"

#include <algorithm>

void BoxDamageDealer::Settings::Fields(FieldVisitor& fields) {
    fields("spawnCount", spawnCount)("spawnDelay", spawnDelay)("horizontalOffset", horizontalOffset)("verticalOffsets", verticalOffsets);
    fields("doSpeed", doSpeed)("bidirectionalEnabled", bidirectionalEnabled)("doSpawn", doSpawn)("doStats", doStats);
    fields("damageProcessorGenerator", damageProcessorGenerator)("hasTrailDamageObject", hasTrailDamageObject);
    fields("trailDoStats", trailDoStats)("trailDamageMultiplier", trailDamageMultiplier);
}

void BoxDamageDealer::Bind(WorldUnit& unit) {
    _args.unit = unit;
    _args.targetMask = unit.GetEnemyMask();
    _args.damageProcessor = _settings.damageProcessorGenerator.GenerateDamageProcessor(unit);
}

void BoxDamageDealer::UpdateValues() {
    _args.damageProcessor->UpdateValues();
    // Those of an earlier cast that still fly keep theirs.
    _args.doStats = std::make_shared<DoStats>(_settings.doStats);
    _bidirectionalEnabled = _settings.bidirectionalEnabled;
    _hasTrailDO = _settings.hasTrailDamageObject;
}

Routine BoxDamageDealer::MainRoutine() {
    const Ref<Game> game = GetUnit().GetGame();
    const Vec3 from = GetUnit().GetTransform().GetPosition();
    for (int32_t i = 0; i < _settings.spawnCount; ++i) {
        if (i > 0) co_await Seconds(_settings.spawnDelay);
        // The game may have gone during the wait, so this is asked before each volley.
        if (!game) co_return;
        const size_t last = _settings.verticalOffsets.size() - 1;
        // With two entries and four volleys the indices are 0, 1, 1, 1. An empty list gives height
        // 0, and last is then not used.
        const Vec2 heights = _settings.verticalOffsets.empty() ? Vec2(0.0f) : _settings.verticalOffsets[std::min(size_t(i), last)];
        Send(*game, from, 1.0f, heights);
        if (_bidirectionalEnabled) Send(*game, from, -1.0f, heights);
    }
}

void BoxDamageDealer::Send(Game& game, Vec3 from, float side, Vec2 heights) {
    // The height is drawn in each call, so the left and right objects of one volley may differ.
    const Vec3 place = from + Vec3(side * _settings.horizontalOffset, Random::Range(heights.x, heights.y), 0.0f);
    const MovableColliderDoInitializationArgs args(_args, Vec3(side * _settings.doSpeed, 0.0f, 0.0f));
    const WorldGameEntity& object = game.SpawnGameEntity(_settings.doSpawn, place, &args);
    if (!_hasTrailDO) return;
    if (auto* trail = object.GetObject().GetComponent<TrailSpawner>()) {
        trail->Initialize(MakeTrailArgs(), game);
        trail->Activate();
    }
}

DamageObjectInitializationArgs BoxDamageDealer::MakeTrailArgs() const {
    DamageObjectInitializationArgs args = _args;
    args.doStats = std::make_shared<DoStats>(_settings.trailDoStats);
    // The trail's damage is set on a clone, since the main objects keep using the processor in
    // _args. With 200 damage and a multiplier of 0.25 the clone gets 50.
    args.damageProcessor = _args.damageProcessor->Clone(false);
    args.damageProcessor->SetDamage(ToInt64(_settings.trailDamageMultiplier * static_cast<double>(_args.damageProcessor->GetDamage())));
    return args;
}

void SkillBoxDamageDealer::Bind(WorldUnit& unit) {
    BoxDamageDealer::Bind(unit);
    // The processor exists only once the base has bound.
    ISkillDamageProcessor::SetSkill(_args.damageProcessor.get(), &GetSkill());
}

void SkillBoxDamageDealer::UpdateValues() {
    BoxDamageDealer::UpdateValues();
    const int32_t awakening = GetSkill().GetAwakening();
    _settings.tables.SetEffectProcessor(*_args.damageProcessor, awakening);
    if (!_settings.tables.overrideAwakeningStats) return;
    const AwakeningStats& awakened = _settings.tables.awakeningStats;
    // The base has just made a new DoStats from the settings, so bonuses do not pile up from call
    // to call.
    _args.doStats->damageScale += GetAtAwakening(awakened.damageScale, awakening);
    // An awakening can switch these two on, but not off.
    _bidirectionalEnabled |= GetAtAwakening(awakened.bidirectionalEnabled, awakening);
    _hasTrailDO |= GetAtAwakening(awakened.hasTrailDO, awakening);
}
