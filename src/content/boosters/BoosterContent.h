#pragma once

#include "content/IContent.h"
#include "engine/core/Event.h"

#include <functional>
#include <memory>
#include <vector>

class Booster;
class BoosterSettings;
class UserClient;

/// Makes the player's boosters and starts them: the first time for nothing, later for an advertisement. Who has bought
/// himself out of those has them without end.
class BoosterContent final : public IContent {
public:
    /// Each time that somebody wants to run one, whether it does then or not.
    Event<> OnTryRunBoosterEvent;

    void Initialize(const ContentSettings& settings) override;

    std::vector<std::unique_ptr<Booster>> CreateBoosters(UserClient& user) const;
    /// Always answers; later, where an advertisement comes first.
    void RunBooster(UserClient& user, uint32_t boosterId, std::function<void(bool isStarted)> callback);

private:
    const BoosterSettings* _settings = nullptr;
};
