#pragma once

/// What no reader of a file sees: a key that an object has twice, and a file without a class or an id of its own.
void CheckKeyRules();
