#pragma once

#include "content/IContent.h"
#include "framework/SettingsSingleton.h"

#include <typeinfo>
#include <vector>

class ContentSettings;

/// Makes all contents from their settings, and finds them by their class:
///
///     ContentManager::Find<QuestContent>()->ClearQuest(quest);
class ContentManager final : public SettingsSingleton<ContentManager, std::vector<const ContentSettings*>> {
public:
    /// The list outlives it. One whose class nobody has registered is left out with a line in the log.
    explicit ContentManager(const std::vector<const ContentSettings*>& settings);

    /// In the order of the settings.
    void Activate();

    /// The one of exactly this class; none when the settings don't name it.
    template <class T>
    T* GetContent() const {
        return static_cast<T*>(GetContent(typeid(T)));
    }
    /// The same, also before there is a manager.
    template <class T>
    static T* Find() {
        return HasInstance() ? GetInstance().GetContent<T>() : nullptr;
    }

private:
    /// Of two of one class the second takes the place of the first.
    void RegisterContent(std::unique_ptr<IContent> content);
    IContent* GetContent(const std::type_info& type) const;

    std::vector<std::unique_ptr<IContent>> _contents;
};
