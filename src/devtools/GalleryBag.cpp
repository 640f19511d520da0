/*
 * Fills a list of a hundred rows with items worked out from the index alone, so a row that comes
 * into view again shows the same item.
 */
#include "devtools/GalleryBag.h"

#include "engine/core/Fields.h"
#include "engine/render/Pictures.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RowList.h"

#include <fmt/format.h>

void GalleryBag::Fields(FieldVisitor& fields) { fields("rows", _rows); }

void GalleryBag::OnStart() { _rows->SetRows(100, ShowRow); }

void GalleryBag::ShowRow(SceneObject& row, int index) {
    static constexpr const char* icons[] = {"sword", "axe", "necklace_raven", "staff", "shield", "hero_dusk", "boots", "ring", "necklace", "rune"};
    // The 10 has to match the number of icons above, and the name keys run from 0 to 9 with it.
    const int kind = index % 10;
    // Multiplied first: row 9 gives 63 % 6, which is grade 3.
    const int grade = index * 7 % 6;
    row.FindPath("Slot")->GetComponent<Image>()->SetPicture(Pictures::Get(fmt::format("art/icons/grade{}", grade)));
    row.FindPath("Slot/Icon")->GetComponent<Image>()->SetPicture(Pictures::Get(fmt::format("art/icons/{}", icons[kind])));
    row.FindPath("Name")->GetComponent<LocalizedText>()->SetKey(fmt::format("Gallery_Item{}", kind));
    LocalizedText& note = *row.FindPath("Note")->GetComponent<LocalizedText>();
    note.SetParameter("Level", std::to_string(index + 1));
    // Row 9 shows level 10 and a power of 12 * 4 * 17 = 816.
    note.SetParameter("Power", std::to_string((index + 3) * (grade + 1) * 17));
}
