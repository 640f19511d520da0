#pragma once

#include "battle/game/Game.h"

class DeathTreePowerTracer;
class WorldDeathTree;

/// A battle around the death tree: it comes with the hero, and stands before he moves.
class VT_Game final : public Game {
public:
    VT_Game();
    ~VT_Game() override;

    /// None where the stage has no tree.
    WorldDeathTree* GetDeathTree() const { return _deathTree.Get(); }
    DeathTreePowerTracer* GetDeathTreePowerTracer() const { return _deathTreePowerTracer.get(); }

    void Run() override;
    void Unload() override;

protected:
    Task<> LoadWorldAsync(Ref<ILoadedWorld> loadedWorld) override;

private:
    Task<> LoadDeathTreeAsync(Ref<ILoadedWorld> loadedWorld);

    Ref<WorldDeathTree> _deathTree;
    std::unique_ptr<DeathTreePowerTracer> _deathTreePowerTracer;
};
