#pragma once

class Promo;

/// For stages: what winning against the boss of a promotion does.
class PromoProcessorClient {
public:
    /// Nothing for none, and for a promotion that is still locked or was cleared before.
    static void ProcessClear(Promo* promo);
};
