#pragma once

class Classes;

/// The components and data of this folder that files may name.
void RegisterFramework(Classes& classes);
/// For the content check.
void CheckFrameworkRules();
