/*
 * Joins an owned item to a skill that can be cast. Activate makes the actions from the data's
 * generators, SetCaster tells them who casts, and Cast starts them one after another without
 * waiting for their end. Whether the skill is ready depends on game time alone. The stats are kept
 * in _skillStats and have to be made again when the level changes.
 */
#include "progression/skills/ItemSkill.h"

#include "engine/core/Time.h"
#include "framework/LocalizedTextKey.h"
#include "framework/NumberTexts.h"
#include "progression/skills/ISkillAction.h"
#include "progression/skills/ISkillCaster.h"
#include "progression/skills/SkillActionGenerator.h"
#include "progression/stats/HeroStats.h"
#include "records/values/StringUtils.h"

const EquipmentSlotPresetT<ESKillType> ItemSkill::EquipmentPreset{ESKillType::Active, ESKillType::Active, ESKillType::Active, ESKillType::Active, ESKillType::Active};

// MakeSkillStats reads the level and _skillData, so the base and that member must be built before
// _skillStats; the order of declaration in the class sees to it.
ItemSkill::ItemSkill(const SkillData& data, int64_t amount)
    : EquippableItem(data, amount, EquipmentPreset, static_cast<int32_t>(data.GetSkillType())), _skillData(data), _skillStats(MakeSkillStats()) {}

ItemSkill::~ItemSkill() = default;

SkillStats ItemSkill::MakeSkillStats() const {
    SkillStats stats = _skillData.GetBaseStats();
    _skillData.GetLevelStats().AddTo(stats, GetLevel());
    return stats;
}

UITextArgs ItemSkill::GetDescription() const {
    return {_skillData.GetLocalizedDes().strKey, true, {{"Damage", GameUtils::ToPercentString(MakeSkillStats().PctDamage)}}};
}

std::vector<ItemFact> ItemSkill::GetFacts() const {
    // Taken from the base stats, so neither the level nor the hero's multiplier shows in it.
    const std::string seconds = StringUtils::ToStringUntilDecimalPoint(_skillData.GetBaseStats().GetTotalCooldownTime(), 3);
    return {{"Skill_Cooldown", {LocalizedTextKey::Common_Second, true, {{"Seconds", seconds}}}}};
}

// ---- as an item

void ItemSkill::Activate() {
    _skillStats = MakeSkillStats();
    for (const SkillActionGenerator* generator : _skillData.GetSkillActionGenerators()) {
        // The list isn't cleared first, so a second call would add the actions again. SetCaster
        // reaches only actions that exist already, and so has to come after this.
        _skillActions.push_back(generator->GenerateSkillAction());
        _skillActions.back()->SetSkill(this);
    }
    EquippableItem::Activate();
}

void ItemSkill::OnEquipped(int32_t slot) {
    if (!IsEquipped()) EquippableItem::OnEquipped(slot);
}

void ItemSkill::OnUnequipped() {
    if (IsEquipped()) EquippableItem::OnUnequipped();
}

void ItemSkill::OnLevelChanged() {
    EquippableItem::OnLevelChanged();
    _skillStats = MakeSkillStats();
}

// ---- as a skill

bool ItemSkill::IsReady() const { return Time::IsPast(_nextCastTime); }
// A skill that was never cast has the lowest double as its start, and so doesn't count as casting.
bool ItemSkill::IsCasting() const { return !Time::IsDue(_castStartTime + _skillData.GetCastDelay()); }
float ItemSkill::GetTimeLeftUntilNextCasting() const { return static_cast<float>(_nextCastTime - Time::Now()); }

float ItemSkill::GetCooldownTime() const {
    const HeroStats* stats = _caster ? _caster->GetHeroStats() : nullptr;
    // 8 seconds with a multiplier of 0.75 make 6; without a caster, or with one that is no hero,
    // they stay 8.
    return _skillStats.GetTotalCooldownTime() * (stats ? stats->GetTotalSkillCooldownTimeMultiplier() : 1.0f);
}

void ItemSkill::SetCaster(ISkillCaster* caster) {
    _caster = caster;
    for (const auto& action : _skillActions) action->SetCaster(caster);
}

void ItemSkill::UpdateCastTime(bool reset) { _nextCastTime = Time::Now() + (reset ? 0.0f : GetCooldownTime()); }

bool ItemSkill::Cast() {
    if (!IsReady()) return false;
    _castStartTime = Time::Now();
    // Set before the actions start, so that they already find the new times. The cooldown is fixed
    // here: a level gained later counts from the next cast.
    _nextCastTime = Time::Now() + GetCooldownTime();
    for (const auto& action : _skillActions) action->Invoke();
    return true;
}

void ItemSkill::Finish() {
    // The cooldown runs on, since the cast times stay as they are.
    for (const auto& action : _skillActions) action->Finish();
}
