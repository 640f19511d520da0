/*
 * Picks one of two pictures for the Button on the same object; whether it can be tapped stays as
 * it is.
 */
#include "ui/widgets/UIReadyLook.h"

#include "engine/render/Picture.h"

void UIReadyLook::Fields(FieldVisitor& fields) { fields("readyPicture", _readyPicture)("quietPicture", _quietPicture); }
void UIReadyLook::SetReady(bool isReady) { GetObject().GetComponent<Button>()->SetPicture(isReady ? _readyPicture : _quietPicture); }
