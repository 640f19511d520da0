/*
 * Turns the list of settings into one content object per class. The constructor has the
 * ObjectFactory make each by its name, initializes it and registers it. Activate is a pass of its
 * own, so that by then all contents are registered. Lookups compare the exact dynamic type, so
 * asking for a base class finds nothing.
 */
#include "content/ContentManager.h"

#include "content/ContentSettings.h"
#include "engine/core/Log.h"
#include "records/values/ObjectFactory.h"

#include <algorithm>

static bool IsOfType(const IContent& content, const std::type_info& type) { return typeid(content) == type; }

ContentManager::ContentManager(const std::vector<const ContentSettings*>& settings) : SettingsSingleton(settings) {
    for (const ContentSettings* content : settings) {
        if (!content) continue;
        std::unique_ptr<IContent> made = ObjectFactory::NewObject<IContent>(content->GetLocalizedName().str);
        if (!made) {
            Log::Error("ContentManager :: " + content->GetPath() + " names the unknown class \"" + content->GetLocalizedName().str + "\"");
            continue;
        }
        made->Initialize(*content);
        RegisterContent(std::move(made));
    }
}

void ContentManager::Activate() {
    for (const auto& content : _contents) content->Activate();
}

void ContentManager::RegisterContent(std::unique_ptr<IContent> content) {
    const IContent& added = *content;
    const auto same = std::ranges::find_if(_contents, [&](const auto& other) { return IsOfType(*other, typeid(added)); });
    // A replacement keeps the slot of the first, so with A, B, A the second A is still activated
    // before B.
    if (same == _contents.end()) _contents.push_back(std::move(content));
    else *same = std::move(content);
}

IContent* ContentManager::GetContent(const std::type_info& type) const {
    const auto found = std::ranges::find_if(_contents, [&](const auto& content) { return IsOfType(*content, type); });
    return found == _contents.end() ? nullptr : found->get();
}
