/*
 * Passes each call on to the gamePlatform in OutsideServices, which is looked up anew each time;
 * nothing is kept here.
 */
#include "net/services/GamePlatformController.h"

#include "engine/services/IGamePlatform.h"
#include "engine/services/OutsideServices.h"

namespace GamePlatformController {

void Initialize() { OutsideServices::Get().gamePlatform->Initialize(); }
Task<bool> SignInAsync() { return OutsideServices::Get().gamePlatform->AuthenticateAsync(); }
std::string GetServerAuthCode() { return OutsideServices::Get().gamePlatform->GetServerAuthCode(); }

}
