#pragma once

#include "engine/core/Event.h"
#include "engine/core/OrderedMap.h"

#include <string>
#include <string_view>

enum class ELanguage { Korean, English };

/// By name, in the order in which they were set.
using TextParameters = OrderedMap<std::string, std::string>;

/// The texts of the game in the player's language, from the tables below `texts/` in the content.
namespace Texts {

ELanguage GetLanguage();
/// Everything on the screen follows.
void SetLanguage(ELanguage language);
Event<>& GetLanguageChangedEvent();

bool Has(std::string_view key);
/// "{Name}" in the text becomes the parameter of this name, translated where that is a key itself. A key that no
/// table has shows itself.
std::string Get(std::string_view key, const TextParameters& parameters = {});

/// With as many digits as count: 15 of a double, 7 of a float.
std::string FromNumber(double number);
std::string FromNumber(float number);

/// What another player wrote, for a place inside a text with markup: it is shown as it stands.
std::string WithoutMarkup(std::string_view text);

}
