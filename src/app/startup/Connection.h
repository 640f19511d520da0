#pragma once

#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "net/IApplication.h"
#include "net/User.h"
#include "state/KeptGameState.h"

#include <filesystem>
#include <optional>

struct InputEvent;

/// The line to the game's server, from the sign-in on. Without another address the server runs inside the program.
/// Until the game has its whole start-up, this is the part of it that is needed.
class Connection final : public Lifetime, private IApplication {
public:
    /// Begins at once. The server is named HOST:PORT; the folder is that of the device's own data.
    Connection(std::string server, std::filesystem::path dataFolder);
    ~Connection() override;

    /// "Connected" or "Disconnected".
    static std::string_view GetStateText();

private:
    Task<> StartAsync(std::string server, std::filesystem::path dataFolder);
    Task<> SignInAndConnectAsync(std::string server, std::filesystem::path dataFolder);
    Task<> LoadGameStateAsync();
    void HandleInput(const InputEvent& event);

    bool IsFocused() const override { return !_isSuspended; }
    void PauseGame() override;
    void Quit() override;

    User _user;
    std::optional<KeptGameState> _gameState;
    bool _isSuspended = false;
    Subscription _onInput;
    Subscription _onQuit;
    Subscription _onWelcome;
};
