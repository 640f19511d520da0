#pragma once

#include "game/VT_InitialGameState.h"
#include "startup/EntryLoader.h"

class DeathTreeManagerSettings;
class VT_UserClient;
enum class EWelcomeResult : uint8_t;

/// The whole start of the game, from the question whether it may be played to the title's start button. LoadAllAsync is
/// the list of its steps; whoever brings something that has to be there before the game runs puts it into one of them.
///
/// It ends in one of three ways: the title waits for the player, or an alert tells him why he can't play, or he has quit.
class VT_EntryLoader final : public EntryLoader {
public:
    Task<> LoadAsync(CancelToken token) const override;
    /// For a level that is opened by itself: the player signs in, and has his state as soon as the level has brought the
    /// data.
    Task<> LoadForLevelAsync(CancelToken token) const;

    std::span<const AddressablesLoadArgs> GetCommonLoadArgs() const { return _commonLoadArgs; }
    std::span<const AddressablesLoadArgs> GetUIGameLoadArgs() const { return _uiGameLoadArgs; }
    std::span<const AddressablesLoadArgs> GetTutorialLoadArgs() const { return _tutorialLoadArgs; }
    const NewModels::VT_GameState& GetInitialGameState() const { return _initialGameState->GetGameState(); }

    void Fields(FieldVisitor& fields) override;

private:
    Task<> LoadAllAsync(CancelToken token) const;
    Task<> LoadLevelStateAsync(CancelToken token) const;

    Task<> CheckApplicationStatusAsync() const;
    Task<> InitializeAsync() const;
    Task<> SignInAsync(VT_UserClient& user) const;
    Task<EWelcomeResult> ConnectNetworkAsync(VT_UserClient& user, CancelToken token) const;
    Task<EWelcomeResult> FindAccountAsync(VT_UserClient& user, EWelcomeResult welcome, CancelToken token) const;
    Task<> LoadDataAsync(VT_UserClient& user, EWelcomeResult welcome, CancelToken token) const;
    Task<> RetrieveAllAsync(VT_UserClient& user) const;
    Task<> LoadGameAsync(VT_UserClient& user) const;
    void MakeMenus() const;

    const DeathTreeManagerSettings* _deathTreeSettings = nullptr;
    const VT_InitialGameState* _initialGameState = nullptr;
};
