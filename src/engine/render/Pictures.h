#pragma once

#include "engine/render/Picture.h"

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// All pictures of the game, by the path of their file below the assets, without its ending. A picture is read
/// when somebody first asks for it, and packed into the pages that everything is drawn from.
///
/// Files are SVG (one unit is one unit of its viewBox) or PNG. What an SVG may say on its <svg> element:
///
///     data-pivot="0.5 0"              the pivot as shares of width and height from the lower left; else the middle
///     data-border="24 24 24 24"       the edges of a nine-sliced picture: left, bottom, right, top
///     data-detail="2"                 drawn with so many times the pixels, for what is shown larger than its units
namespace Pictures {

/// None, and an error in the log, where there is no such file.
const Picture* Get(std::string_view path);

/// One part of an SVG figure: the group with this id right below <svg>.
const Picture* GetPart(std::string_view path, std::string_view part);
/// All parts, in the order in which they are drawn; their names are the ids.
const std::vector<const Picture*>& GetParts(std::string_view path);

/// A plain white square of one unit.
const Picture& White();
/// A white band with clean edges along its length, for lines.
const Picture& Band();
/// A white spot that fades towards its edge.
const Picture& Glow();

/// Where the files lie, and where to keep what was drawn from them (empty: nowhere).
void SetFolders(std::filesystem::path assets, std::filesystem::path cache);
/// How many pixels a unit of the interface has on this screen. Counts for what is read from then on.
void SetDetail(float pixelsPerUnit);

}
