#pragma once

#include <string>
#include <string_view>

/// Turns a UTF-8 text into another one and back.
class IEncryptor {
public:
    virtual ~IEncryptor() = default;
    virtual std::string Encrypt(std::string_view data) const = 0;
    virtual std::string Decrypt(std::string_view data) const = 0;
};
