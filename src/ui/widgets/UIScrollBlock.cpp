/*
 * Finds the list above it and lets that move only while this button is pressed.
 */
#include "ui/widgets/UIScrollBlock.h"

#include "engine/scene/SceneObject.h"

void UIScrollBlock::OnCreate() {
    Button::OnCreate();
    _scroll = GetObject().GetComponentAbove<ScrollView>();
}

void UIScrollBlock::OnEnable() {
    Button::OnEnable();
    if (_scroll) _scroll->SetEnabled(false);
}

void UIScrollBlock::OnStateChanged(EState state) {
    // States other than these two leave the list as it is.
    if (_scroll && (state == EState::Normal || state == EState::Pressed)) _scroll->SetEnabled(state == EState::Pressed);
}
