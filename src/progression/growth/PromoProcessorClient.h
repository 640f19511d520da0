#pragma once

class Promo;

/// For stages: what winning against the boss of a rank does.
class PromoProcessorClient {
public:
    /// Nothing for none, and for a rank that is still locked or was cleared before.
    static void ProcessClear(Promo* promo);
};
