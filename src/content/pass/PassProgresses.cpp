/*
 * Makes a PassProgress for each pass of the PassContent and carries its state to and from the
 * stored records by id. Loading comes before Activate, which works on the passes made there.
 */
#include "content/pass/PassProgresses.h"

#include "content/ContentManager.h"
#include "content/pass/PassContent.h"
#include "content/pass/PassSettings.h"

#include <algorithm>

PassProgress* PassProgresses::GetPass(uint32_t passId) const {
    const auto found = std::ranges::find(_passes, passId, [](const auto& pass) { return pass->GetId(); });
    return found == _passes.end() ? nullptr : found->get();
}

void PassProgresses::LoadPersistentDataNew(const NewModels::PassProgresses& data) {
    if (const auto* content = ContentManager::Find<PassContent>()) {
        for (const PassData& pass : content->GetPassAll()) _passes.push_back(std::make_unique<PassProgress>(pass, _user));
    }
    for (const auto& [id, stored] : data.passes) {
        // A stored pass that the content doesn't have is skipped.
        if (PassProgress* pass = GetPass(id)) pass->LoadPersistentDataNew(stored);
    }
}

void PassProgresses::Activate() {
    for (const auto& pass : _passes) pass->Activate();
}

void PassProgresses::UpdatePersistentDataNew(NewModels::PassProgresses& data) const {
    // Writes over the entries of its own passes and leaves others in the record alone.
    for (const auto& pass : _passes) data.passes[pass->GetId()] = pass->GetPersistentDataNew();
}
