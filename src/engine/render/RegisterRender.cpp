/*
 * Makes the rendering components known to the scene's classes and has Assets create a Picture for
 * each SVG or PNG file.
 */
#include "engine/render/RegisterRender.h"

#include "engine/assets/Assets.h"
#include "engine/render/Camera.h"
#include "engine/render/LineRenderer.h"
#include "engine/render/Material.h"
#include "engine/render/ParticleBurst.h"
#include "engine/render/Picture.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/VirtualCamera.h"
#include "engine/render/WorldText.h"
#include "engine/scene/Classes.h"

void RegisterRender(Classes& classes) {
    classes.Add<Camera>();
    classes.Add<LineRenderer>();
    classes.Add<Material>();
    classes.Add<ParticleBurst>();
    classes.Add<SpriteRenderer>();
    classes.Add<VirtualCamera>();
    classes.Add<WorldText>();

    // Both endings share it: a Picture is given only the path, so telling the formats apart is
    // left to it.
    const auto makePicture = [](const std::filesystem::path& file) { return std::make_unique<Picture>(file); };
    Assets::Get().AddFileKind(".svg", makePicture);
    Assets::Get().AddFileKind(".png", makePicture);
}
