/*
 * Declares the one call that registers the devtools, test scenes included.
 */
#pragma once

class Classes;

void RegisterDevtools(Classes& classes);
