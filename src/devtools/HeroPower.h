#pragma once

#include <memory>

class Hero;
class HeroPowerTracer;
class HeroStats;

/// Follows the power of the player's hero as he would go into battle now, for pages that stand without one. What it is
/// says the HeroPowerTracer.
class HeroPower {
public:
    explicit HeroPower(const Hero& hero);
    ~HeroPower();

private:
    std::unique_ptr<HeroStats> _stats;
    std::unique_ptr<HeroPowerTracer> _tracer;
};
