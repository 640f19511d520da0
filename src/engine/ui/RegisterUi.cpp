/*
 * Adds the component classes of the interface and the text table to the Classes the caller hands
 * in, one Add for each type, in alphabetical order.
 */
#include "engine/ui/RegisterUi.h"

#include "engine/scene/Classes.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Clip.h"
#include "engine/ui/Entrance.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/ResolutionScaler.h"
#include "engine/ui/RowList.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextTable.h"
#include "engine/ui/Toggle.h"

void RegisterUi(Classes& classes) {
    classes.Add<Button>();
    classes.Add<Canvas>();
    classes.Add<CanvasGroup>();
    classes.Add<Clip>();
    classes.Add<Entrance>();
    classes.Add<FlowLayout>();
    classes.Add<GridLayout>();
    classes.Add<HorizontalLayout>();
    classes.Add<Image>();
    classes.Add<InputField>();
    classes.Add<Label>();
    classes.Add<LocalizedText>();
    // This type has no include of its own above; RowList.h, among others, brings it in.
    classes.Add<RectTransform>();
    classes.Add<ResolutionScaler>();
    classes.Add<RowList>();
    classes.Add<ScrollView>();
    classes.Add<Slider>();
    // An Asset, unlike the Components around it, added here too since content files ask for it
    // under "class".
    classes.Add<TextTable>();
    classes.Add<Toggle>();
    classes.Add<ToggleGroup>();
    classes.Add<VerticalLayout>();
}
