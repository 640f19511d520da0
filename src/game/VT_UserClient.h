#pragma once

#include "engine/core/Event.h"
#include "state/UserClient.h"

class DeathTree;

/// The player of this game: he also has a death tree. Its body stands beside that of UserClient, in app/startup.
class VT_UserClient final : public UserClient {
public:
    /// The one who plays here; none before the start-up has made him.
    static VT_UserClient* GetLocal();

    VT_UserClient(UserSettings settings, const PlayerData& playerData);
    ~VT_UserClient() override;

    DeathTree& GetDeathTree() const { return *_deathTree; }

    void LoadPersistentDataNew(const NewModels::VT_GameState& state) override;
    void Activate() override;

protected:
    void UpdatePersistentDataNew(NewModels::VT_GameState& state) const override;

private:
    std::unique_ptr<DeathTree> _deathTree;
    Subscription _onTreePowerChanged;
};
