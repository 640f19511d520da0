#pragma once

class Classes;

/// The component that sounds, and the sound files of the content.
void RegisterAudio(Classes& classes);
