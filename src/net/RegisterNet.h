#pragma once

class Classes;

/// The settings of this folder, as files may name them.
void RegisterNet(Classes& classes);
