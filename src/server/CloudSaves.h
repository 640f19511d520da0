#pragma once

#include <functional>
#include <string>

class Accounts;
class GameStates;
class RequestHandlers;
struct ServerSettings;

/// Answers those who save and load their state. `onSaved` is told whose was saved.
void ServeCloudSaves(RequestHandlers& requests, GameStates& states, const Accounts& accounts, const ServerSettings& settings,
                     std::function<void(const std::string& uid)> onSaved);
