/*
 * Declares the call that registers the classes of the test scenes.
 */
#pragma once

class Classes;

void RegisterTestScenes(Classes& classes);
