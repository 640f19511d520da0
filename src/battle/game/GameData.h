#pragma once

#include "engine/assets/Asset.h"

#include <string>

class GlobalGameData;

enum class EGameType { None, Normal, Boss };

/// One kind of game: which class plays it, and with what.
class GameData final : public Asset {
public:
    /// As the object factory knows it.
    const std::string& GetGameClassName() const { return _gameClassName; }
    EGameType GetGameType() const { return _gameType; }
    float GetReadyTime() const { return _readyTime; }
    const GlobalGameData* GetGlobalGameData() const { return _globalGameData; }

    void Fields(FieldVisitor& fields) override;

private:
    std::string _gameClassName = "Game";
    EGameType _gameType = EGameType::None;
    float _readyTime = 0.0f;
    const GlobalGameData* _globalGameData = nullptr;
};
