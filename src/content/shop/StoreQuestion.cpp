/*
 * Asks the player in a dialog whether he buys, and turns the way it ends into a yes or a no. Ask
 * opens the dialog and hands its task to a coroutine, which waits for the end and then calls back.
 * The button and the question both write the price through ToWon, so they can't differ in form.
 */
#include "content/shop/StoreQuestion.h"

#include "content/shop/ProductData.h"
#include "engine/core/Math.h"
#include "engine/services/IStore.h"
#include "engine/services/OutsideServices.h"
#include "framework/ui/AlertTags.h"
#include "framework/ui/GameUi.h"
#include "progression/items/GameEntityData.h"
#include "records/values/FlexibleNumber.h"
#include "state/UserClient.h"

#include <fmt/format.h>

bool StoreQuestion::IsOpen() { return OutsideServices::Get().store->IsOpen(); }

/// "₩12,000"
static std::string ToWon(double price) {
    std::string digits = std::to_string(ToInt64(price));
    // Commas go in from the right, so the places further left stay valid: 1234567 gets one at 4,
    // then at 1, and becomes 1,234,567. Three digits start at 0 and get none.
    for (int64_t place = std::ssize(digits) - 3; place > 0; place -= 3) digits.insert(static_cast<size_t>(place), ",");
    return "₩" + digits;
}

UITextArgs StoreQuestion::GetPriceText(const ProductCost& cost) {
    if (!IsOpen()) return {"Shop_Closed", true};
    return {ToWon(cost.iapPriceKr), false};
}

/// Only the dialog can answer it: once that has gone without a yes, the task is cancelled.
static Task<> OpenQuestion(const ProductData& product, const ProductCost& cost) {
    const TaskSource<> yes;
    // Where one reward stands for the product, its name and amount are shown, else the product's
    // own name without an amount.
    const ProductReward* only = product.FindWhatItIs();
    const std::string name = only ? only->rewardItem->GetLocalizedName().strKey : product.localizedName.strKey;
    const std::string amount = only ? " ×" + FlexibleNumber::ToStringFrom(only->rewardAmount) : "";
    const UITextArgs message{"Shop_Ask", true, {{"Name", name}, {"Amount", amount}, {"Price", ToWon(cost.iapPriceKr)}}};
    GameUi::Get().OpenAlertAsync(AlertTags::Purchase, [yes] { yes.SetResult(); }, message);
    return yes.GetTask();
}

// Both parameters are taken by value, because the coroutine lives on after the call that started
// it.
static Task<> WaitForAnswerAsync(Task<> question, std::function<void(bool)> callback) {
    // It waits for the ending and not for a result, so a cancelled question comes through as well
    // and is told as false.
    co_await question.GetEnding();
    // The program may have ended meanwhile.
    if (UserClient::IsLocalActive()) callback(question.IsDone());
}

void StoreQuestion::Ask(const ProductData& product, const ProductCost& cost, std::function<void(bool isPaid)> callback) {
    WaitForAnswerAsync(OpenQuestion(product, cost), std::move(callback));
}
