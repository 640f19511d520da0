#pragma once

#include "battle/ai/StateMachine.h"
#include "battle/entities/EntityRef.h"
#include "battle/game/ILoadedWorld.h"
#include "battle/tree/ISummoner.h"
#include "battle/units/WorldUnit.h"
#include "engine/core/Event.h"
#include "framework/entities/EntitySpawn.h"

#include <optional>
#include <vector>

class Game;
class InventoryItemData;
class Pet;
class PetData;
class Prefab;
class RectTransform;
class SoundClip;
class UISlicedBar;
class WorldEnemy;
struct InputEvent;

/// Plays a small battle that never ends and needs no stage, for levels in which things are tried out: enemies rush at the
/// tree, the hero and his pets stop them. Whoever falls comes back. A tap calls down a bolt.
class Skirmish final : public Component, public ILoadedWorld, public ISummoner {
public:
    Skirmish();
    ~Skirmish() override;

    const WorldSpawnData& GetPlayerSpawn() const override { return _playerSpawn; }
    SceneObject& GetSummonerObject() const override { return *_heroObject; }
    IDeathTree* GetDeathTree() const override;
    int ConsumeCadavers(int, std::vector<Vec3>&) override { return 0; }

    void Fields(FieldVisitor& fields) override;
    void OnStart() override;
    void OnDestroy() override;

private:
    /// Some of a kind: enemies with their mind, or pets of this data.
    struct Troop {
        EntitySpawn unit;
        int32_t count = 1;
        /// A large one is a boss. It comes only once enough others have fallen.
        EUnitScaleType scale = EUnitScaleType::Default;
        const StateMachineGeneratorT<WorldEnemy>* mind = nullptr;
        const PetData* pet = nullptr;
        /// Until a fallen one comes back.
        float rest = 2.0f;

        bool IsBoss() const { return scale == EUnitScaleType::Large; }
        void Fields(FieldVisitor& fields);
    };

    /// As soon as the content is loaded and there is a player.
    Routine BeginRoutine();
    Routine ComeBackRoutine(size_t troop, float seconds);
    void SpawnTree();
    void SpawnAll();
    void Spawn(size_t troop);
    Vec3 ChoosePlace(const Troop& troop) const;

    void ShowFall(size_t troop, Vec3 place);
    void Drop(Vec3 place);
    void CountFallen(const Troop& troop);
    void HandleInput(const InputEvent& event);
    void Strike(Vec3 place);
    /// Not more of them than an ear can bear.
    void PlayOften(const std::vector<const SoundClip*>& clips, float volume);

    WorldSpawnData _playerSpawn;
    EntitySpawn _tree;
    /// With its fruits and its soul.
    bool _isPlayersTree = false;
    Vec2 _treePlace{0.0f};
    std::vector<Troop> _troops;
    Vec2 _boundMin{0.0f};
    Vec2 _boundMax{0.0f};
    const Prefab* _gold = nullptr;
    const Prefab* _soul = nullptr;
    Ref<RectTransform> _goldCounter;
    Ref<RectTransform> _soulCounter;
    /// Where nothing is counted, this is left behind, and flies to the hero.
    EntitySpawn _drop;
    const InventoryItemData* _dropData = nullptr;
    /// Counts the fallen.
    Ref<UISlicedBar> _progress;
    Ref<SceneObject> _bolt;
    std::vector<const SoundClip*> _hitSounds;
    const SoundClip* _fallSound = nullptr;
    const SoundClip* _bossSound = nullptr;

    Ref<Game> _game;
    Ref<SceneObject> _heroObject;
    EntityRef<WorldUnit> _treeUnit;
    /// One for each troop that has any.
    std::vector<std::unique_ptr<Pet>> _pets;
    /// Of each unit, for as long as it is itself.
    std::vector<std::pair<EntityRef<WorldUnit>, Subscriptions>> _units;
    int64_t _fallen = 0;
    double _nextSound = 0.0;
    /// In pixels; where a finger went down on the field.
    std::optional<Vec2> _press;
    Subscription _input;
};
