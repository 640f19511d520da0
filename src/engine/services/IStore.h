#pragma once

/// Sells for real money.
class IStore {
public:
    virtual ~IStore() = default;

    virtual bool IsOpen() const = 0;
};
