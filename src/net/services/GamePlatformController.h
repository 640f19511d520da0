#pragma once

#include "engine/core/Task.h"

#include <string>

/// The device's own sign-in for games.
namespace GamePlatformController {

void Initialize();
/// False when the platform has none or the player refused.
Task<bool> SignInAsync();
/// Proves the player to the authentication service.
std::string GetServerAuthCode();

}
