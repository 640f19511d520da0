#include "progression/hero/Hero.h"

#include "progression/stats/HeroStats.h"

Hero::Hero(UserClient& user) : _user(user), _heroStats(std::make_unique<HeroStats>()) { _heroStats->Initialize(); }

Hero::~Hero() = default;
