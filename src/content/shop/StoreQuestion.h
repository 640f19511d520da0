#pragma once

#include "framework/ui/UITextArgs.h"

#include <functional>

struct ProductCost;
struct ProductData;

/// Buying for real money. The store itself takes none: where the player's own folder opens it, a question stands in its
/// place.
namespace StoreQuestion {

bool IsOpen();
/// What a button says in place of the price while the store is closed, else the price.
UITextArgs GetPriceText(const ProductCost& cost);
/// Always answers: a dialog that is closed, or that can't open, is a no.
void Ask(const ProductData& product, const ProductCost& cost, std::function<void(bool isPaid)> callback);

}
