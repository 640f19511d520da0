/*
 * Passes the user and each refresh on to the statuses found in the container at creation, where
 * each looks up its own currency by id.
 */
#include "ui/hud/currencies/UICurrencyStatusGroup.h"

#include "engine/core/Fields.h"
#include "engine/scene/SceneObject.h"

void UICurrencyStatusGroup::Fields(FieldVisitor& fields) { fields("currencyStatusContainer", _currencyStatusContainer); }

void UICurrencyStatusGroup::OnCreate() { _currencyStatusList = UICurrencyStatus::FindIn(*_currencyStatusContainer); }

// The user is dereferenced for each status and must not be null.
void UICurrencyStatusGroup::Setup(UserClient* user) {
    for (const Ref<UICurrencyStatus>& status : _currencyStatusList) status->Setup(*user);
}

void UICurrencyStatusGroup::UpdateUI() {
    for (const Ref<UICurrencyStatus>& status : _currencyStatusList) status->UpdateUI();
}
