#pragma once

#include "engine/core/Task.h"
#include "engine/render/Picture.h"

#include <filesystem>
#include <string>
#include <string_view>
#include <vector>

/// Pictures by name, and those that need no file.
namespace Pictures {

/// By its path in the content: "art/icons/gold". None, and an error in the log, where there is no such picture.
const Picture* Get(std::string_view path);
/// One part of a figure: the group with this id right below <svg>.
const Picture* GetPart(std::string_view path, std::string_view id);

/// Reads every picture of the content, so that each problem is found.
void ReadAll();

/// A plain white square of four units.
const Picture& White();
/// A white square of eight pixels whose outermost ones are transparent: gives lines their smooth edges.
const Picture& SoftEdge();
/// A white spot that fades towards its edge.
const Picture& Glow();

/// Gives back the memory of all pictures and letters. What is still drawn is read again.
void ReleaseAll();
/// Only that of those that aren't drawn in the next frames.
void ReleaseUnseen();
/// Before each frame: does what ReleaseUnseen wants, and does it unasked when many were read. True when what is seen has to
/// be drawn now, to be kept. Not while something fades away that can't be drawn anew.
bool KeepRoom();

/// Where to keep what was drawn from SVG files; empty: nowhere.
void SetCacheFolder(std::filesystem::path folder);
/// Draws all SVG files whose paths begin so for that, in the background and as far as the disk has room: nobody has to
/// wait for them later. Figures are drawn part by part.
Task<> FillCacheAsync(std::vector<std::string> beginnings, bool areFigures = false);
/// Gives back the room that they take on the disk.
void ClearCacheFolder();
/// Where this picture is kept.
std::filesystem::path GetCacheFile(std::string_view path);

/// How many pixels a unit of the interface has on this screen. Counts for what is read from then on.
void SetDetail(float pixelsPerUnit);
float GetDetail();

}
