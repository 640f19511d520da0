#pragma once

#include "engine/core/JsonFields.h"

#include <string>

class Assets;
class SceneObject;

/// Reads the fields of assets and of a prefab's components from content files. References to other files become
/// assets, references inside a prefab are found by the names of its objects. Every problem is reported with its
/// place, and reading goes on.
class ContentReader final : public JsonFieldReader {
public:
    /// `object` is the one whose component is read; none for data.
    ContentReader(Assets& assets, std::string file, std::string place, const nlohmann::ordered_json& json, SceneObject* object);

private:
    void VisitTextKey(std::string_view name, std::string& key) override;
    void VisitRef(std::string_view name, const RefField& field) override;
    void VisitAsset(std::string_view name, const AssetField& field) override;
    void VisitAssetLink(std::string_view name, const AssetLinkField& field) override;
    void AfterRecord(void* record, void (*hook)(void* record)) override;
    std::string GetPlaceInFile(std::string_view name) const;

    Assets& _assets;
    std::string _file;
    std::string _place;
    SceneObject* _object;
};
