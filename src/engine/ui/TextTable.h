#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/OrderedMap.h"

#include <string>

/// Texts of the game by key, in all its languages. Each file below `texts/` is one:
///
///     { "class": "TextTable", "texts": { "Shop_Price": { "ko": "가격: {Amount}", "en": "Price: {Amount}" } } }
class TextTable final : public Asset {
public:
    struct Text {
        std::string ko;
        std::string en;

        void Fields(FieldVisitor& fields);
    };

    const OrderedMap<std::string, Text>& GetTexts() const { return _texts; }

    void Fields(FieldVisitor& fields) override;
    /// Every text is there in every language.
    void OnFieldsRead() override;

private:
    OrderedMap<std::string, Text> _texts;
};
