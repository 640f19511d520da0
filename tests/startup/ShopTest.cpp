/*
 * Buys from the shop, the chests, the boosters, the wheel and the pass in the running game, partly
 * by direct calls and partly by taps. The result of a purchase comes through a callback into
 * answer, at once or only after an advertisement or a dialog has ended. WaitingAds keeps the open
 * advertisement in the fixture until EndAd settles it. Begin starts the game, and can do so again
 * on the same device folder; whatever referred to the old run's data has to be fetched anew after
 * that.
 */
#include "tests/startup/StartupTest.h"

#include "content/boosters/BoosterContent.h"
#include "content/boosters/BoosterProgresses.h"
#include "content/boosters/BoosterSettings.h"
#include "content/ContentManager.h"
#include "content/ContentProgresses.h"
#include "content/pass/PassContent.h"
#include "content/pass/PassProgresses.h"
#include "content/roulette/RouletteContent.h"
#include "content/roulette/RouletteProgresses.h"
#include "content/roulette/RouletteSettings.h"
#include "content/shop/AdProgresses.h"
#include "content/shop/AdServiceClient.h"
#include "content/shop/ShopProgress.h"
#include "content/shop/ShopServiceClient.h"
#include "engine/platform/Files.h"
#include "engine/services/IAdPlatform.h"
#include "progression/hero/UserStats.h"
#include "progression/items/GameEntityData.h"
#include "progression/items/Inventory.h"
#include "progression/items/InventoryItem.h"
#include "progression/rewards/ChestData.h"
#include "state/UserClient.h"
#include "ui/popups/UIPopup.h"
#include "ui/popups/UIPopupOpener.h"
#include "ui/screens/UIManager.h"

#include <limits>
#include <optional>

/// Advertisements that wait for the test to say what the player does.
class WaitingAds final : public IAdPlatform {
public:
    // The optional is the fixture's own, so a test can see and settle a request while
    // OutsideServices owns this object.
    explicit WaitingAds(std::optional<TaskSource<bool>>& shown) : _shown(shown) {}
    Task<> LoadRewardedAsync(std::string) override { co_return; }
    // A filled optional means that an advertisement is on show. A further call would destroy the
    // source of the one before.
    Task<bool> ShowRewardedAsync() override { return _shown.emplace().GetTask(); }

private:
    std::optional<TaskSource<bool>>& _shown;
};

/// A player in the running game, with gems to spend.
class ShopTest : public testing::Test {
protected:
    // The ASSERT macros return from their function and can't stand in a constructor, so the work
    // is done in a void function.
    ShopTest() { Begin(); }

    void Begin() {
        _run.reset();
        _run.emplace(_device.GetPath());
        OutsideServices::Get().ads = std::make_unique<WaitingAds>(_shownAd);
        // Only the first start asks for a name. Later the hero is already in the folder, and
        // waiting for Confirm would fail.
        const std::string name = _isNew ? "wait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\n" : "";
        _isNew = false;
        ASSERT_EQ(_run->Play("wait Start 1\ntap Start\n" + name + "step 2"), "");
        ASSERT_TRUE(UserClient::IsLocalActive());
        // Refusals raise this event too and are counted, but the rewards are read only after a
        // success.
        _bought = ShopServiceClient::OnBuyCompletedEvent->Add([this](EBuyResult result, const ProductData*, UserClient&, const Rewards* rewards) {
            ++buyEvents;
            if (result == EBuyResult::Success) lastRewards = rewards->GetRewardCount();
        });
    }
    void Play(const std::string& script) { ASSERT_EQ(_run->Play(script), ""); }
    // With this file in the device folder the store takes money. An empty object is enough.
    void OpenStore() { Files::Write(_device.GetPath() / "store.json", "{}"); }

    UserClient& GetUser() { return *UserClient::GetLocal(); }
    template <class T>
    T& GetContent() { return GetUser().GetContentProgresses().Get<T>(); }
    IInventoryItem& GetGems() { return *GetUser().GetInventory().GetItemById(_run->engine.GetAssets().Find("data/items/gem")->guid.GetShortId()); }

    /// The first product of this kind.
    ProductProgress& GetProduct(EProductItemType type) { return *GetUser().Get<ShopProgress>().GetProductProgressesByType(type).front(); }
    BuyCallback Answer() {
        // Cleared for each purchase, so that None means "not settled yet" and no older result is
        // taken for the new one.
        answer = EBuyResult::None;
        return [this](const BuyResult& result) { answer = result.Result; };
    }
    // Gives what is known when the call returns: None while an advertisement or a dialog is still
    // open. The final result is then found in answer.
    EBuyResult Buy(ProductProgress& product, int32_t argIndex = 0) {
        ShopServiceClient::GetInstance().BuyProduct(GetUser(), product.GetId(), argIndex, Answer());
        return answer;
    }
    EBuyResult BuyMany(ProductProgress& product, int32_t argIndex, double multiplier) {
        ShopServiceClient::GetInstance().BuyProduct(GetUser(), product.GetId(), argIndex, multiplier, Answer());
        return answer;
    }
    /// The player stays to the end of the advertisement, or leaves it.
    void EndAd(bool isSeen) {
        ASSERT_TRUE(_shownAd) << "no advertisement is shown";
        // An advertisement that the player leaves gets no result at all. Its source is just
        // destroyed, and the purchase has to end without a reward.
        if (isSeen) _shownAd->SetResult(true);
        _shownAd.reset();
        Play("step 0.1");
    }
    bool IsAdShown() const { return bool(_shownAd); }

    EBuyResult answer = EBuyResult::None;
    int buyEvents = 0;
    size_t lastRewards = 0;

private:
    TemporaryFolder _device;
    bool _isNew = true;
    std::optional<TaskSource<bool>> _shownAd;
    std::optional<ProgramRun> _run;
    Subscription _bought;
};

TEST_F(ShopTest, ADailyProductIsSoldOutUntilTheNextDay) {
    GetGems().Gain(10'000);
    ProductProgress& dice = GetProduct(EProductItemType::Daily);
    while (dice.GetBuyableQuantity() > 0) ASSERT_EQ(Buy(dice), EBuyResult::Success);
    const int64_t gems = GetGems().GetAmount();
    buyEvents = 0;
    EXPECT_EQ(Buy(dice), EBuyResult::Fail);
    EXPECT_EQ(buyEvents, 1) << "refusals are told, too";
    EXPECT_EQ(GetGems().GetAmount(), gems);
    // How many were bought has to come back from the folder. The reference dice belongs to the old
    // run, so the product is looked up again below.
    Begin();
    EXPECT_EQ(Buy(GetProduct(EProductItemType::Daily)), EBuyResult::Fail) << "also after a restart";
    Play("later 86400\nstep 61");
    EXPECT_EQ(Buy(GetProduct(EProductItemType::Daily)), EBuyResult::Success) << "a clock that jumps is noticed within a minute";
}

TEST_F(ShopTest, AnOutfitThatThePlayerHasAlreadyCostsHimNothing) {
    ProductProgress& outfit = GetProduct(EProductItemType::Costume);
    GetGems().Gain(10'000);
    // Gives him the very item that the product would bring, before he tries to buy it.
    GetUser().GetInventory().GetInventoryItemById(outfit.GetData().args.front().reward.rewards.front().rewardItem->GetId())->Gain(1);
    const int64_t gems = GetGems().GetAmount();
    // Which refusal it is doesn't matter here, as long as no gems are taken.
    EXPECT_NE(Buy(outfit), EBuyResult::Success);
    EXPECT_EQ(GetGems().GetAmount(), gems);
}

TEST_F(ShopTest, AChestTakesGemsOrAnAdvertisementThatWasSeen) {
    GetGems().Gain(1'000'000);
    ProductProgress& chest = GetProduct(EProductItemType::Chest);
    // A chest has several ways to pay, chosen by argIndex: 0 is the advertisement, 1 the gems.
    const uint32_t ad = chest.GetData().args.front().cost.rewardedAd.GetRewardedAdId();

    EXPECT_EQ(Buy(chest), EBuyResult::None) << "nothing yet";
    // Refused at once, without waiting for another advertisement. The first one is still open and
    // is what EndAd ends next.
    EXPECT_EQ(Buy(chest), EBuyResult::AdFailed) << "a second one meanwhile";
    EndAd(false);
    EXPECT_EQ(GetUser().Get<AdProgresses>().GetAdView(ad), 0);
    EXPECT_EQ(lastRewards, 0u);

    Buy(chest);
    EndAd(true);
    EXPECT_EQ(answer, EBuyResult::Success);
    EXPECT_EQ(lastRewards, 10u);
    EXPECT_EQ(GetUser().Get<AdProgresses>().GetAdView(ad), 1);

    // Ten times as much for ten times the price. Less than once would cost nothing, and less than nothing would bring gems.
    const int64_t gems = GetGems().GetAmount();
    // A multiplier has to be finite and at least 1. NaN needs care, because every ordering
    // comparison with it is false, so asking only whether it is less than 1 would let it pass.
    for (const double refused : {0.5, 0.0, -3.0, std::numeric_limits<double>::quiet_NaN(), std::numeric_limits<double>::infinity()}) {
        EXPECT_EQ(BuyMany(chest, 1, refused), EBuyResult::Fail) << refused;
    }
    EXPECT_EQ(GetGems().GetAmount(), gems);
    const int64_t price = chest.GetData().args[1].cost.normalCost.GetItemCost(0).Amount;
    EXPECT_EQ(BuyMany(chest, 1, 10.0), EBuyResult::Success);
    EXPECT_EQ(GetGems().GetAmount(), gems - 10 * price);
}

TEST_F(ShopTest, ABoosterIsFreeOnceAndGoesOnAfterARestart) {
    // Looked up at each use, because Begin replaces the user and his boosters.
    const auto getBooster = [this]() -> Booster& { return *GetContent<BoosterProgresses>().GetBoosterAll().front(); };
    bool isStarted = false;
    const auto run = [&] {
        // Set back first, so that a refused start can't be mistaken for the success of the one
        // before.
        isStarted = false;
        ContentManager::Find<BoosterContent>()->RunBooster(GetUser(), getBooster().GetId(), [&](bool started) { isStarted = started; });
    };
    run();
    EXPECT_TRUE(isStarted && getBooster().IsRunning());
    run();
    EXPECT_FALSE(isStarted) << "it runs already";
    Play("step 600");
    const float timeLeft = getBooster().GetTimeLeft();
    EXPECT_NEAR(timeLeft, getBooster().GetData().duration - 600.0f, 1.0f);
    Begin();
    EXPECT_TRUE(getBooster().IsRunning());
    // Begin plays some seconds of its own. The tolerance leaves room for these and for a state
    // that was saved up to a minute earlier.
    EXPECT_NEAR(getBooster().GetTimeLeft(), timeLeft, 61.0f);

    // With the 600 seconds from before, some 1900 have been played, more than the booster lasts.
    Play("step 1300");
    EXPECT_FALSE(getBooster().IsRunning());
    run();
    // The free start is used up, so this one waits for an advertisement and isStarted stays false
    // until it was seen.
    EXPECT_TRUE(IsAdShown());
    EndAd(true);
    EXPECT_TRUE(isStarted);
}

TEST_F(ShopTest, TheWheelStopsAtItsPrizeAndTurnsOnlySoOften) {
    const auto& wheel = *ContentManager::Find<RouletteContent>();
    const Notification& redDot = GetContent<RouletteProgresses>().GetNotification();
    const auto count = static_cast<float>(wheel.GetItems().size());
    // Each spin uses up one of the day's turns and has an advertisement of its own. The red dot
    // has to stay lit as long as one is left.
    for (int32_t i = 0; i < wheel.GetMaxSpinKey(); ++i) {
        EXPECT_TRUE(redDot.IsNotified());
        const RouletteItem* prize = nullptr;
        float turn = 0.0f;
        wheel.Spin(GetUser(), [&](const RouletteItem* item, float rotDegree) { prize = item, turn = rotDegree; });
        EndAd(true);
        ASSERT_TRUE(prize);
        // Turned so far, the prize is back at the top.
        const auto place = static_cast<float>(prize - wheel.GetItems().data());
        // The index of a prize comes from its address in the list. With 8 prizes, the one at index
        // 3 sits at 3 * 360 / 8 = 135 degrees; a turn of 1215 leaves 1080, three full circles, and
        // a remainder of 0. std::remainder goes to the nearest multiple, so a turn that is
        // slightly short gives a small negative number instead of nearly 360.
        EXPECT_NEAR(std::remainder(turn - place * 360.0f / count, 360.0f), 0.0f, 0.01f);
    }
    EXPECT_FALSE(redDot.IsNotified() || wheel.CanSpin(GetUser()));
    // A refused spin calls back with no prize, and must not open an advertisement first.
    wheel.Spin(GetUser(), [](const RouletteItem* prize, float) { EXPECT_FALSE(prize); });
    EXPECT_FALSE(IsAdShown());
}

TEST_F(ShopTest, APassPaysEachRewardOnceAndItsPremiumSideIsBought) {
    const auto& content = *ContentManager::Find<PassContent>();
    PassProgress& pass = *GetContent<PassProgresses>().GetPassAll().front();
    Rewards rewards;
    // Turns the result into text that can be compared: empty when the reward was paid, otherwise
    // the key of the refusal.
    const auto receive = [&](EPassRewardType type, int32_t step, int32_t subStep) {
        const TryResult result = content.ReceivePass(GetUser(), pass.GetId(), type, step, subStep, rewards);
        return result ? "" : result.Text.Text;
    };
    EXPECT_EQ(receive(EPassRewardType::Normal, 0, 0), "Pass_CanNOTReceive");
    // Twelve cleared stages reach the first two places of step 0, but not the third. So 0, 0 is
    // paid once, and 0, 2 is refused like a reward that was already taken.
    GetUser().GetUserStats().HandleNormalStageCleared(12);
    EXPECT_EQ(receive(EPassRewardType::Normal, 0, 0), "");
    EXPECT_EQ(receive(EPassRewardType::Normal, 0, 0), "Pass_CanNOTReceive");
    EXPECT_EQ(receive(EPassRewardType::Normal, 0, 2), "Pass_CanNOTReceive");
    // Step 99 and place -1 lie outside the pass and are refused in the same way as a place that
    // isn't reached yet.
    EXPECT_EQ(receive(EPassRewardType::Normal, 99, 0), "Pass_CanNOTReceive");
    EXPECT_EQ(receive(EPassRewardType::Normal, 0, -1), "Pass_CanNOTReceive");
    EXPECT_EQ(receive(EPassRewardType::Premium, 0, 0), "Pass_RequiredPremium");

    content.BuyPremiumPass(GetUser(), pass.GetId(), 0, Answer());
    EXPECT_EQ(answer, EBuyResult::Fail) << "the store takes no money";
    OpenStore();
    // The store now asks in a dialog. Answer has cleared the result, so the Fail below comes from
    // Cancel and not from the attempt before.
    content.BuyPremiumPass(GetUser(), pass.GetId(), 0, Answer());
    Play("wait Alert\ntap Cancel\nstep 0.5");
    EXPECT_EQ(answer, EBuyResult::Fail);
    content.BuyPremiumPass(GetUser(), pass.GetId(), 0, Answer());
    Play("wait Alert\ntap Confirm\nstep 0.5");
    EXPECT_EQ(answer, EBuyResult::Success);
    // Takes whatever is still open on both sides, now that the premium side is bought. The second
    // call finds nothing left and says so.
    EXPECT_TRUE(content.ReceivePassAll(GetUser(), pass.GetId(), rewards));
    EXPECT_FALSE(content.ReceivePassAll(GetUser(), pass.GetId(), rewards));
    EXPECT_TRUE(pass.IsPremiumRewardReceivedAt(0, 1) && pass.IsNormalRewardReceivedAt(0, 1) && !pass.IsNormalRewardReceivedAt(0, 2));
    // The pass above belongs to the run that ends here, so its id is read again from the new user.
    Begin();
    const uint32_t passId = GetContent<PassProgresses>().GetPassAll().front()->GetId();
    EXPECT_FALSE(ContentManager::Find<PassContent>()->ReceivePassAll(GetUser(), passId, rewards)) << "also after a restart";
}

TEST_F(ShopTest, AChestIsOpenedByItselfUntilTheGemsAreGone) {
    const int64_t price = GetProduct(EProductItemType::Chest).GetData().args[1].cost.normalCost.GetItemCost(0).Amount;
    GetUser().GetUserStats().HandleNormalStageCleared(5);
    // Whatever he owned is spent first, so that he has the price of exactly four chests.
    GetGems().Spend(GetGems().GetAmount());
    GetGems().Gain(4 * price);
    // The first tap on Open pays one price. With Auto switched on, the second tap pays another,
    // which leaves 4 - 2 = 2. From then on each 1.2 seconds take one more without a tap: 1, then
    // 0.
    Play("tap 다음\nstep 0.5\ntap Menu/Tabs/Chests\nwait List/EquipmentChest/Open/1\ntap List/EquipmentChest/Open/1\nstep 2\ntap Contents/Auto\ntap ChestOpen/Contents/Open/1\nstep 0.1");
    EXPECT_EQ(GetGems().GetAmount(), 2 * price);
    Play("step 1.2");
    EXPECT_EQ(GetGems().GetAmount(), price);
    Play("step 1.2");
    EXPECT_EQ(GetGems().GetAmount(), 0);
    // The fourth is refused; then everything is back.
    Play("step 3\ntap Menu/Tabs/Worlds\nstep 0.5");
    EXPECT_FALSE(UIManager::GetPopupOpener().FindOpenPopup([](const UIPopup& popup) { return popup.GetObject().GetName() == "ChestOpen"; }));
}

TEST_F(ShopTest, TheGiftsOfAChestAreTakenOneAfterTheOther) {
    GetUser().GetUserStats().HandleNormalStageCleared(5);
    Chest& chest = *GetUser().Get<ShopProgress>().GetChestProgresses().FindChest([](const Chest& each) { return each.GetData().GetItemTag() == "Equipment"; });
    // Opening 60 at once has raised the chest's level, and each level it has reached holds a gift.
    chest.Open(60);
    // With a single level the loop below couldn't show that the gifts come one by one.
    ASSERT_GE(chest.GetLevelSystem().GetStep(), 2);
    Play("tap 다음\nstep 0.5\ntap Menu/Tabs/Chests\nwait EquipmentChest/Rewards\ntap EquipmentChest/Rewards\nstep 0.5");
    // Each round takes the gift of one level and closes the reward. The notification has to last
    // until the last gift is taken and then go out.
    for (int32_t level = 1; level <= chest.GetLevelSystem().GetStep(); ++level) {
        EXPECT_TRUE(chest.GetRewardNotification().IsNotified()) << level;
        Play("tap ChestRewards/Contents/Body/Receive\nstep 0.5\ntap Reward/Contents/Close\nstep 0.5");
    }
    EXPECT_FALSE(chest.GetRewardNotification().IsNotified());
}

TEST_F(ShopTest, WhateverTakesAwayAChestOrTheWheelTheScreenIsWholeAndThePrizeShown) {
    GetUser().GetUserStats().HandleNormalStageCleared(30);
    GetGems().Gain(10'000);
    // Interrupts all loaded screens for half a second. The list is asked for again afterwards,
    // since the game has gone on in between.
    const auto savePower = [this] {
        for (UI* screen : UIManager::GetLoadedUIAll()) screen->OnPowerSaveEnabled();
        Play("step 0.5");
        for (UI* screen : UIManager::GetLoadedUIAll()) screen->OnPowerSaveDisabled();
    };
    // Power saving begins 0.8 seconds after the chest was tapped. Whether the screen is whole
    // again shows in the next script, whose taps fail if the menu doesn't come back.
    Play("tap 다음\nstep 0.5\ntap Menu/Tabs/Chests\nwait List/EquipmentChest/Open/2\ntap List/EquipmentChest/Open/2\nstep 0.8");
    savePower();
    Play("step 0.5\ntap Menu/Tabs/Shop\nstep 0.5\nkey Escape\nstep 0.5\ntap Treats/Roulette\nwait Spin\ntap Spin");
    EndAd(true);
    // The wheel is interrupted one second after its advertisement has ended. The prize must still
    // be shown, within 2 seconds of the return.
    Play("step 1");
    savePower();
    Play("wait Reward 2");
}
