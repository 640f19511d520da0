/*
 * Fills the picture cache for the menus' folders in two passes, the second starting after the
 * first.
 */
#include "startup/MenuPictures.h"

#include "engine/render/Pictures.h"

Task<> MenuPictures::DrawAheadAsync() {
    co_await Pictures::FillCacheAsync({"art/ui/", "art/icons/", "art/world/view_", "art/figures/", "art/fruits/", "art/weapons/"});
    co_await Pictures::FillCacheAsync({"art/figures/"}, true);
}
