#pragma once

class FieldVisitor;

/// False for a reader whose bytes end here. Players' states are stored as bytes without names, so that a field in their
/// midst would make all stored ones unreadable. A new record stands at the very end, where those of earlier versions stop:
///
///     fields("deathTree", deathTree);
///     if (GoesOn(fields)) fields("relics", relics);
bool GoesOn(const FieldVisitor& fields);
