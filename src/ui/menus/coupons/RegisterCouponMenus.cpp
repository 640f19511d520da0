/*
 * Adds the coupon popup's class to those the scene knows.
 */
#include "ui/menus/RegisterMenus.h"

#include "engine/scene/Classes.h"
#include "ui/menus/coupons/UICouponService.h"

void RegisterCouponMenus(Classes& classes) { classes.Add<UICouponService>(); }
