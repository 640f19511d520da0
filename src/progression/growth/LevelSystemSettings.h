#pragma once

#include "engine/core/Fields.h"
#include "framework/ValueCurves.h"

/// How far levels go, and what each one needs.
class ILevelSystemSettings {
public:
    virtual ~ILevelSystemSettings() = default;

    virtual int32_t GetMaxStep() const = 0;
    /// By the level that one has.
    virtual const IStepValue<int64_t>& GetLevelUpExp() const = 0;
};

/// The experience grows along a curve of this kind.
template <class Curve>
class LevelSystemSettingsT : public ILevelSystemSettings {
public:
    int32_t GetMaxStep() const override { return _maxStep; }
    const IStepValue<int64_t>& GetLevelUpExp() const override { return _levelUpExp; }

    void Fields(FieldVisitor& fields) { fields("maxStep", _maxStep)("levelUpExp", _levelUpExp); }
    void OnFieldsRead() const {
        if (_levelUpExp.MinStep > 0) throw ReadError("the first levels would need nothing: MinStep should be 0");
    }

private:
    int32_t _maxStep = 0;
    Curve _levelUpExp;
};

/// Those of chests.
class LevelSystemSettings final : public LevelSystemSettingsT<IncrementalValueLong> {};
/// Those of the hero and the tree.
class NewLevelSystemSettings final : public LevelSystemSettingsT<NestedIncrementalValueLong> {};

/// How often the tree can change its shape.
struct EvolutionSystemSettings {
    int32_t maxStep = 0;

    void Fields(FieldVisitor& fields) { fields("maxStep", maxStep); }
};
