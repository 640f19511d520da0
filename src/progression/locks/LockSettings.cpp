/*
 * Reads what a lock needs from its data and rejects types that can't do without a goal. Fields
 * fills the members first, then OnFieldsRead checks them.
 */
#include "progression/locks/LockSettings.h"

void LockSettings::Fields(FieldVisitor& fields) {
    fields("unlockType", _unlockType)("goals", _goals)("promoLevel", _promoLevel)("deathTreeEvolutionLevel", _deathTreeEvolutionLevel);
    fields("itemAmount", _itemAmount)("itemAwakening", _itemAwakening);
}

void LockSettings::OnFieldsRead() const {
    switch (_unlockType) {
    case ELockType::HeroLevel:
    case ELockType::Stage:
    case ELockType::DeathTreeLevel:
    case ELockType::GuideQuest:
    case ELockType::ItemPotential:
        if (_goals.empty()) throw ReadError("a lock of this type needs a goal");
        break;
    // HeroPromo passes without a goal because its lock falls back to promoLevel; ItemHolding and
    // ItemAwakening compare fields of their own.
    default:
        break;
    }
}
