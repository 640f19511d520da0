#pragma once

class Hero;
class Picture;
class SkeletalGraphic;

/// How a hero is dressed, on the field and wherever a menu shows him.
namespace HeroLook {
void ShowBody(SkeletalGraphic& graphic, const Hero& hero);
/// A costume's weapon hides the one that he really carries.
void ShowWeapon(SkeletalGraphic& graphic, const Hero& hero);
/// Down to his shoulders, in the cloak that he wears.
const Picture* GetPortrait(const Hero& hero);
}
