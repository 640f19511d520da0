#pragma once

#include "engine/core/Event.h"
#include "engine/core/Task.h"
#include "net/IApplication.h"
#include "state/records/GameState.h"

#include <filesystem>
#include <memory>
#include <vector>

class ContentSettings;
class UserClient;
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
    /// What the player owns is found by its id, and so only once a level holds the data.
    Task<> WaitForDataAsync();
    void HandleInput(const InputEvent& event);

    bool IsFocused() const override { return !_isSuspended; }
    void PauseGame() override;
    void Quit() override;

    std::vector<const ContentSettings*> _contentSettings;
    std::unique_ptr<UserClient> _user;
    bool _isSuspended = false;
    Subscription _onInput;
    Subscription _onQuit;
    Subscription _onWelcome;
};
