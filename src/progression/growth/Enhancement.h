#pragma once

#include "progression/growth/GrowthLine.h"
#include "progression/items/ItemCostPreset.h"

class IEnhancable;
struct EnhancementData;
struct EnhancementStep;

namespace NewModels {
struct Enhancement;
}

/// One line of growth that is paid with things. Some have several steps: at the highest level of one, its own lock leads
/// into the next, where levels go further and have other prices.
class Enhancement final : public GrowthLine {
public:
    Enhancement(const EnhancementData& data, IEnhancable& enhancable);

    const EnhancementData& GetData() const { return _data; }
    IEnhancable& GetEnhancable() const { return _enhancable; }
    UserClient& GetUser() const override;
    uint32_t GetId() const override;

    /// Counted on through all steps; this is where the present one ends.
    int32_t GetMaxLevel() const override;
    /// Of so many levels together, beginning with this one.
    ItemCost GetLevelUpCost(int32_t level, int32_t count) const;

    // ---- steps
    int32_t GetStep() const { return _step; }
    int32_t GetMaxStep() const;
    bool HasStepUp() const { return GetMaxStep() > 0; }
    bool IsLastStep() const { return _step >= GetMaxStep(); }
    /// What keeps the next step closed; none after the last. It stays when it has opened, until the step is taken.
    ILock* GetStepUpLock();
    /// Only from the highest level, and through the lock.
    bool StepUp();

    /// With its step, where it has several.
    UITextArgs GetDisplayLocalizedName() const override;
    UITextArgs GetDefaultDisplayLocalizedName() const { return GrowthLine::GetDisplayLocalizedName(); }

    void LoadPersistentDataNew(const NewModels::Enhancement& data);
    void UpdatePersistentDataNew(NewModels::Enhancement& data) const;

protected:
    void UpdateReplica() const override;

private:
    const EnhancementStep& GetCurrentStep() const;

    const EnhancementData& _data;
    IEnhancable& _enhancable;
    int32_t _step = 0;
    std::unique_ptr<Lockable> _stepUpLock;
};
