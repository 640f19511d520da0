/*
 * Adds effects to a laser. Each generator makes one effect per Initialize, which then follows the
 * laser's Activate and Deactivate until TearDown destroys it.
 */
#include "combat/beams/ExtendableLaser.h"

void ExtendableLaser::Fields(FieldVisitor& fields) {
    Laser::Fields(fields);
    fields("laserEffectGenerators", _laserEffectGenerators);
}

void ExtendableLaser::Initialize(const LaserInitializationArgs& args) {
    Laser::Initialize(args);
    // A second Initialize replaces the effects instead of doubling them. Each one knows its laser
    // before its first Activate.
    _laserEffects.clear();
    for (const LaserEffectGenerator* generator : _laserEffectGenerators) _laserEffects.emplace_back(generator->GenerateEffect())->SetLaser(*this);
}

void ExtendableLaser::Activate() {
    Laser::Activate();
    for (const auto& effect : _laserEffects) effect->Activate();
}

void ExtendableLaser::Deactivate() {
    Laser::Deactivate();
    for (const auto& effect : _laserEffects) effect->Deactivate();
}

void ExtendableLaser::TearDown() {
    Laser::TearDown();
    _laserEffects.clear();
}
