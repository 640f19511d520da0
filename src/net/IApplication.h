#pragma once

#include <functional>
#include <string_view>

class EntitySpawn;

/// An alert that can be left only through its one button.
struct ApplicationAlert {
    /// Text keys.
    std::string_view title;
    std::string_view message;
    float height;
    std::function<void()> onConfirmed;
};

/// What the connection and the services ask of the program around them.
class IApplication {
public:
    virtual ~IApplication() = default;

    /// False while the platform has suspended the program.
    virtual bool IsFocused() const = 0;
    /// Game time stands still.
    virtual void PauseGame() = 0;
    virtual void Quit() = 0;
    virtual void ShowAlert(const ApplicationAlert& alert) = 0;
    /// The action runs when the popup closes.
    virtual void OpenPopup(const EntitySpawn& spawn, std::function<void()> onClosed) = 0;

    /// Throws when there is none.
    static IApplication& Get();
    static void Set(IApplication* application);
};
