#pragma once

/// What the connection and the services ask of the program around them.
class IApplication {
public:
    virtual ~IApplication() = default;

    /// False while the platform has suspended the program.
    virtual bool IsFocused() const = 0;
    /// Game time stands still.
    virtual void PauseGame() = 0;
    virtual void Quit() = 0;

    /// Throws when there is none.
    static IApplication& Get();
    static void Set(IApplication* application);
};
