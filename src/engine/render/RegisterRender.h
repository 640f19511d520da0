#pragma once

class Classes;

/// The components that draw the world, and the picture files of the content.
void RegisterRender(Classes& classes);
