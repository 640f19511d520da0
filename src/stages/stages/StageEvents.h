#pragma once

#include "engine/assets/Asset.h"

#include <cstdint>
#include <vector>

class Stage;

/// Something that a cleared stage brings about.
class StageEvent : public Asset {
public:
    virtual void Invoke(Stage& stage) const = 0;
};

/// All that one stage brings about, in order.
class StageEvents final : public Asset {
public:
    void Invoke(Stage& stage) const;

    void Fields(FieldVisitor& fields) override;

private:
    std::vector<const StageEvent*> _stageEvents;
};

/// The hero has earned a promotion: this was the boss before it.
class PromoClearStageEvent final : public StageEvent {
public:
    void Invoke(Stage& stage) const override;

    void Fields(FieldVisitor& fields) override;

private:
    /// The place of the promotion among all, from 0 on.
    int32_t _promo = 0;
};
