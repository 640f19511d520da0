#include "engine/render/RegisterRender.h"

#include "engine/assets/Assets.h"
#include "engine/render/Picture.h"
#include "engine/scene/Classes.h"

void RegisterRender(Classes& classes) {
    const auto makePicture = [](const std::filesystem::path& file) { return std::make_unique<Picture>(file); };
    Assets::Get().AddFileKind(".svg", makePicture);
    Assets::Get().AddFileKind(".png", makePicture);
}
