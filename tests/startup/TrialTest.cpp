/*
 * Takes a strong hero, and then the tree, through the trial for their first rank and checks that
 * the world changes and changes back. Both go through the same lambda, since their managers and
 * ranks share their types. The tree's trial can only follow the hero's, because leaving is
 * recognised by a loaded world other than home.
 */
#include "tests/startup/StartupTest.h"

#include "game/tree/DeathTree.h"
#include "game/tree/DeathTreeManager.h"
#include "progression/growth/Enhancement.h"
#include "progression/growth/Enhancements.h"
#include "progression/growth/EvolutionSystem.h"
#include "progression/growth/LevelSystem.h"
#include "progression/growth/Promo.h"
#include "progression/growth/Promos.h"
#include "progression/hero/Hero.h"
#include "progression/hero/HeroManager.h"
#include "stages/progress/WorldProgress.h"
#include "stages/worlds/WorldManager.h"
#include "state/UserClient.h"

/// With the game's own content: the boss before a rank is fought in a world of his own, and the way leads back.
TEST(TrialTest, AStrongHeroEarnsHisRankAndTheTreeItsNextShape) {
    const TemporaryFolder device;
    ProgramRun run(device.GetPath());
    ASSERT_EQ(run.Play("wait Start 1\ntap Start\nwait Confirm\ntap Body/Name\ntype Adele\ntap Confirm\nstep 1"), "");
    UserClient& user = *UserClient::GetLocal();
    const uint32_t home = WorldManager::GetInstance().GetLoadedWorld()->GetId();
    // Experience and enhancements are given directly, so that both fights can be won within the
    // time allowed below.
    user.GetHero().GetLevelSystem().AddExp(1'000'000);
    user.Get<DeathTree>().GetLevelSystem().AddExp(1'000'000);
    for (Enhancement* enhancement : user.GetHero().GetEnhancements().GetEnhancementsByTag("Hero")) enhancement->SetLevel(200, true);

    const auto earn = [&](UnitManager& manager, const Promos& promos) {
        const Promo& rank = *promos.GetPromoByIndex(0);
        // Not while the next stage is coming.
        for (int i = 0; i < 300 && !manager.CanChallengePromo(user, rank.GetId()); ++i) run.engine.RunFrame();
        // The task is kept in a variable while the frames run that carry it on.
        const auto challenge = manager.ChallengePromoAsync(user, rank.GetId());
        bool hasLeft = false;
        for (int i = 0; i < 300 && !hasLeft; ++i) {
            run.engine.RunFrame();
            hasLeft = WorldManager::GetInstance().GetLoadedWorld()->GetId() != home;
        }
        EXPECT_TRUE(hasLeft);
        // The fight and the way back both have to fit into this time, as the rank and the world
        // are checked right after it.
        run.engine.RunFor(55.0);
        EXPECT_TRUE(rank.IsClear());
        EXPECT_EQ(WorldManager::GetInstance().GetLoadedWorld()->GetId(), home);
    };
    earn(HeroManager::GetInstance(), user.GetHero().GetPromos());
    earn(DeathTreeManager::GetInstance(), user.Get<DeathTree>().GetPromos());
    // The tree's first rank also has to bring its evolution from the start to step 1.
    EXPECT_EQ(user.Get<DeathTree>().GetEvolutionSystem().GetStep(), 1);
}
