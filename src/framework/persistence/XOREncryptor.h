#pragma once

#include "framework/persistence/IEncryptor.h"

/// Makes local files unreadable at a glance, the way older versions of the game wrote them. It hides nothing from
/// anybody who wants to look: never keep a secret with it.
class XOREncryptor final : public IEncryptor {
public:
    /// The key must not be empty.
    explicit XOREncryptor(std::string_view key);

    std::string Encrypt(std::string_view data) const override;
    std::string Decrypt(std::string_view data) const override { return Encrypt(data); }

private:
    std::u16string _key;
};
