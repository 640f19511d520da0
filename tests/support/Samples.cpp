/*
 * The parts of the samples that change a state and tell their listeners, or that look up a
 * picture.
 */
#include "tests/support/Samples.h"

#include "engine/render/Pictures.h"

const Picture* SampleSpend::GetIcon() const { return Pictures::Get("art/icons/gold"); }

void SampleSpend::Gain(int64_t amount) {
    _amount += amount;
    // Comes after the change, so listeners already read the new amount.
    OnAmountChangedEvent(*this);
}

bool SampleSpend::Spend(int64_t amount) {
    if (!CanSpend(amount)) return false;
    // Goes through Gain, so a successful spend raises the event once and a refused one not at all.
    Gain(-amount);
    return true;
}

bool SampleLock::Unlock() {
    if (_isUnlocked) return false;
    _isUnlocked = true;
    OnUnlockedEvent();
    return true;
}

void SampleNotification::SetNotified(bool isNotified) {
    _isNotified = isNotified;
    // Raised even if the value is the same as before.
    OnIsNotifiedChangedEvent(*this);
}

SampleAbility::SampleAbility(std::string icon, std::string description, std::string value, ILock* lock)
    : _icon(std::move(icon)), _description(std::move(description)), _value(std::move(value)), _lock(lock) {}

const Picture* SampleAbility::GetIcon() const { return Pictures::Get("art/icons/" + _icon); }
