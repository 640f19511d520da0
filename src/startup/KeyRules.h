#pragma once

/// What no reader of a file sees: a key that an object has twice, and data without an id of its own.
void CheckKeyRules();
