#pragma once

#include "engine/render/Picture.h"

#include <string>
#include <string_view>
#include <vector>

/// All pictures of the game, by the path of their file below assets/, without its ending. A picture is read when
/// somebody first asks for it, and packed into the pages that everything is drawn from.
///
/// Files are SVG (one unit is one unit of its viewBox) or PNG. What an SVG says on its <svg> element:
///
///     data-pivot="0.5 0"              the pivot as shares of width and height from the lower left; else the middle
///     data-border="24 24 24 24"       the edges of a nine-sliced picture: left, bottom, right, top
class Pictures {
public:
    /// None, and an error in the log, where there is no such file.
    static const Picture* Get(std::string_view path);

    /// One part of an SVG figure: the group with this id right below <svg>.
    static const Picture* GetPart(std::string_view path, std::string_view part);
    /// The ids of those groups, in the order in which they are drawn.
    static const std::vector<std::string>& GetPartNames(std::string_view path);

    /// A plain white square.
    static const Picture& White();
    /// A white band with soft edges, for lines.
    static const Picture& SoftLine();
    /// A white disc with a soft edge.
    static const Picture& SoftDisc();
};
