/*
 * Declares one entry point for registering the menus, and below it the functions that this entry
 * point calls. Each folder defines its own function in its own source file, so a class can be
 * added there without a change here.
 */
#pragma once

// A forward declaration is enough, as Classes is passed by reference only.
class Classes;

/// The menus over the battle.
void RegisterMenus(Classes& classes);

// ---- those of each folder, which registers its own
void RegisterGrowthMenus(Classes& classes);
void RegisterHeadMenus(Classes& classes);
// Adds the pages of the hero's menu and the pet classes.
void RegisterCharacterMenus(Classes& classes);
void RegisterItemMenus(Classes& classes);
void RegisterPromoMenus(Classes& classes);
void RegisterRuneMenus(Classes& classes);
void RegisterTreeMenus(Classes& classes);
void RegisterSoulMenus(Classes& classes);
void RegisterChestMenus(Classes& classes);
void RegisterEventMenus(Classes& classes);
void RegisterGiftMenus(Classes& classes);
void RegisterQuestMenus(Classes& classes);
void RegisterSettingsMenus(Classes& classes);
void RegisterStageMenus(Classes& classes);
void RegisterWorldMenus(Classes& classes);
void RegisterRankMenus(Classes& classes);
void RegisterMailMenus(Classes& classes);
void RegisterChatMenus(Classes& classes);
void RegisterCouponMenus(Classes& classes);
void RegisterStatusMenus(Classes& classes);
// Adds the booster popup and its rows.
void RegisterBoosterMenus(Classes& classes);
void RegisterPassMenus(Classes& classes);
void RegisterRouletteMenus(Classes& classes);
void RegisterShopMenus(Classes& classes);
