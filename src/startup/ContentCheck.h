#pragma once

/// Loads all content and reports every error in it at once, each with its file and place: what can't be read, what is
/// referred to and isn't there, texts that no table has, and data with the same id. Gives the number of errors.
int CheckContent();
