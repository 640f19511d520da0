/*
 * Adds fading and a flash to the plain renderer look. Fade moves the tint by a tween and Flash
 * swaps the material by a routine, so both can run at once. Either may be cut short when a life
 * ends: Initialize kills the tween before the base restores the tint, and Activate puts the
 * material back.
 */
#include "battle/graphics/SpriteGraphic.h"

#include "battle/game/Game.h"
#include "battle/game/GlobalGameData.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/animation/Tweens.h"
#include "engine/render/Material.h"

void SpriteGraphic::Fields(FieldVisitor& fields) {
    RendererGraphic::Fields(fields);
    fields("flashMaterial", _flashMaterial);
}

void SpriteGraphic::Initialize(WorldGameEntity& entity) {
    // It may still be fading from its last life.
    _fading.Kill();
    RendererGraphic::Initialize(entity);
}

void SpriteGraphic::Activate() {
    RendererGraphic::Activate();
    // A flash that was cut short left its material.
    if (_rendererSet.renderer && !_flashRoutine.IsRunning()) _rendererSet.renderer->SetMaterial(_rendererSet.originalMaterial);
}

void SpriteGraphic::Deactivate() {
    RendererGraphic::Deactivate();
    _flashRoutine.Stop();
}

void SpriteGraphic::Fade(float from, float to, float duration) {
    if (!_rendererSet.renderer) return;
    Renderer& renderer = *_rendererSet.renderer;
    // The old tween goes first, or two would pull at the same tint.
    _fading.Kill();
    renderer.SetTint(renderer.GetTint().WithAlpha(from));
    _fading = Tweens::Fade(renderer, to, duration);
}

void SpriteGraphic::Flash(float duration) {
    // The routine still runs during its pause, so a flash of 0.1 seconds turns others away for
    // about 0.35. The flinch below is skipped along with them.
    if (!_rendererSet.renderer || _flashRoutine.IsRunning()) return;
    if (auto* figure = dynamic_cast<SkeletonAnimation*>(_rendererSet.renderer.Get())) figure->PlayOver("hit");
    _flashRoutine = StartRoutine(FlashRoutine(duration));
}

Routine SpriteGraphic::FlashRoutine(float duration) {
    const GlobalGameData* data = Game::GetGlobalGameData();
    // Its own material comes first, then the shared one. With neither, the look stays as it is,
    // but the waits below still pass.
    const Material* flash = _flashMaterial || !data ? _flashMaterial : data->GetFlashMaterial();
    if (flash) _rendererSet.renderer->SetMaterial(flash);
    co_await Seconds(duration);
    _rendererSet.renderer->SetMaterial(_rendererSet.originalMaterial);
    // Whoever is struck without pause would stay pale.
    co_await Seconds(FLASH_PAUSE);
}
