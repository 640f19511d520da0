#pragma once

#include "content/pass/PassProgress.h"

/// All passes of a player, in the order of their data. The PassContent is there before they are loaded.
class PassProgresses {
public:
    explicit PassProgresses(UserClient& user) : _user(user) {}

    /// None for an id that isn't there.
    PassProgress* GetPass(uint32_t passId) const;
    const std::vector<std::unique_ptr<PassProgress>>& GetPassAll() const { return _passes; }

    void LoadPersistentDataNew(const NewModels::PassProgresses& data);
    void Activate();
    void UpdatePersistentDataNew(NewModels::PassProgresses& data) const;

private:
    UserClient& _user;
    std::vector<std::unique_ptr<PassProgress>> _passes;
};
