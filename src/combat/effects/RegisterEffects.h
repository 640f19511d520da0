#pragma once

class Classes;

/// The components and data of this folder that files may name.
void RegisterEffects(Classes& classes);
