/*
 * Makes the five animation classes known to the given `Classes`, so that the registry is told of
 * them in one call.
 */
#include "engine/animation/RegisterAnimation.h"

#include "engine/animation/Animator.h"
#include "engine/animation/Skeleton.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Classes.h"

void RegisterAnimation(Classes& classes) {
    classes.Add<Animator>();
    classes.Add<AnimatorController>();
    classes.Add<MotionSet>();
    classes.Add<Skeleton>();
    classes.Add<SkeletonAnimation>();
}
