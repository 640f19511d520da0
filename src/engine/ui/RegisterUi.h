#pragma once

class Classes;

/// The widgets of the interface, and the tables of texts.
void RegisterUi(Classes& classes);
