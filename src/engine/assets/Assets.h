#pragma once

#include "engine/assets/Asset.h"
#include "engine/core/Event.h"
#include "engine/core/Fields.h"

#include <nlohmann/json_fwd.hpp>

#include <deque>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

class ContentReader;
class Prefab;

/// Content that isn't there, or is of another class than the code expects.
class AssetError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// How the assets of several labels are put together.
enum class EMergeMode { First, Union, Intersection };

/// One counted load. The handles of an asset keep nothing in memory; they say who wants it registered, and give
/// notice when nobody does any more.
class AssetHandle {
public:
    enum class EStatus { None, Succeeded, Failed };

    AssetHandle() = default;

    EStatus GetStatus() const { return _load ? _load->status : EStatus::None; }
    bool IsDone() const { return GetStatus() != EStatus::None; }
    float GetProgress() const { return IsDone() ? 1.0f : 0.0f; }
    const Guid& GetGuid() const { return _load->guid; }
    /// None until it succeeded.
    const Asset* GetResult() const { return _load ? _load->asset : nullptr; }

    /// Raised in the frame in which the load ends, on success and on failure.
    Event<>& GetDoneEvent() const { return _load->onDone; }
    /// Raised once after the last release of this load.
    Event<>& GetReleasedEvent() const { return _load->onReleased; }
    /// Gives this load back. Later calls do nothing.
    void Release();

private:
    friend class Assets;

    struct Load {
        Guid guid;
        EStatus status = EStatus::None;
        const Asset* asset = nullptr;
        bool isReleased = false;
        Event<> onDone;
        Event<> onReleased;
    };

    std::shared_ptr<Load> _load;
};

/// One error in the content: which file, where in it, and what is wrong.
struct ContentProblem {
    std::string file;
    std::string place;
    std::string problem;
};

/// A text that some content shows, by its key.
struct NamedText {
    std::string file;
    std::string place;
    std::string key;
};

/// The content folder. Every file is an asset under its path without the ending; JSON files carry their GUID,
/// the others get theirs from the path. `labels.json` says which labels name which files and folders,
/// `layers.json` fills the LayerTable.
class Assets {
public:
    struct Entry {
        std::string path;
        std::filesystem::path file;
        Guid guid;
    };

    Assets();
    ~Assets();
    Assets(const Assets&) = delete;
    Assets& operator=(const Assets&) = delete;

    static Assets& Get();

    /// Indexes a content folder. Several may be open; of two files with one path the later folder's counts.
    void Open(const std::filesystem::path& folder);
    /// "assets" beside the program or in a folder above it.
    static std::filesystem::path FindFolder();

    // ---- finding, without loading
    const Entry* Find(std::string_view path) const;
    const Entry* Find(const Guid& guid) const;
    /// In the order of their paths.
    std::vector<const Entry*> FindByLabels(std::span<const std::string> labels, EMergeMode mode) const;
    const std::vector<std::unique_ptr<Entry>>& GetEntries() const { return _entries; }

    // ---- loading
    /// Loads the asset inside the call, with all that it refers to. Throws AssetError where it isn't there or is
    /// no T.
    template <class T>
    const T& Require(std::string_view path);
    template <class T>
    const T& Require(const AssetLink<T>& link);
    /// None where it can't be loaded; the reason is logged.
    const Asset* Load(const Entry& entry);
    /// Begins a counted load, which ends after the call.
    AssetHandle StartLoad(const Entry& entry);

    /// Other kinds of files, by their ending (".svg"): `make` gives an asset for a file. It should leave heavy work
    /// for the first use.
    using MakeFromFile = std::function<std::unique_ptr<Asset>(const std::filesystem::path& file)>;
    void AddFileKind(std::string ending, MakeFromFile make);

    // ---- errors in the content
    void Report(std::string file, std::string place, std::string problem);
    const std::vector<ContentProblem>& GetProblems() const { return _problems; }
    /// Loads what stands below these folders, with all that it refers to, and names a file that isn't there or can't be
    /// read. Nothing when all are sound: content has no mistakes where it is played.
    std::optional<std::string> FindDamaged(std::initializer_list<std::string_view> folders);
    /// Loads everything, so that every problem is found.
    void LoadAll();
    /// In what was loaded so far.
    const std::vector<NamedText>& GetTextKeys() const { return _textKeys; }

    /// Once a frame: ends loads that were begun, as many as fit into a few milliseconds.
    void RunLoads();
    /// At the end of the game: what hasn't ended yet fails.
    void DropLoads();

private:
    friend class AssetHandle;
    friend class ContentReader;
    friend class PrefabReader;

    struct Unread {
        Asset* asset;
        std::unique_ptr<nlohmann::ordered_json> json;
    };
    struct LinkCheck {
        std::string file;
        std::string place;
        Guid guid;
        bool (*accepts)(const Asset*);
        std::string typeName;
    };

    Guid FindGuid(const std::filesystem::path& file, const std::string& path);
    void ReadLabels(const std::filesystem::path& file);
    void ReadLayers(const std::filesystem::path& file);
    /// None for files that nobody reads; throws for those that can't be read.
    const Asset* Add(const Entry& entry);
    /// Makes an asset from a file or from the object that stands in its place in another file.
    const Asset* AddFromJson(std::string path, const Guid& guid, std::unique_ptr<nlohmann::ordered_json> json);
    void ReadAll();
    void Read(Asset& asset, const nlohmann::ordered_json& json);
    const Prefab* LoadPrefabNow(std::string_view path);

    std::vector<std::unique_ptr<Entry>> _entries;
    /// What others refer to in vain.
    std::vector<std::string> _missing;
    std::unordered_map<std::string_view, const Entry*> _byPath;
    std::unordered_map<Guid, const Entry*> _byGuid;
    std::map<std::string, std::vector<std::string>> _labels;
    std::unordered_map<std::string, MakeFromFile> _fileKinds;

    std::unordered_map<const Entry*, const Asset*> _loaded;
    std::vector<std::unique_ptr<Asset>> _assets;
    std::deque<Unread> _unread;
    std::vector<Asset*> _justRead;
    bool _isReading = false;

    std::deque<std::shared_ptr<AssetHandle::Load>> _loads;
    std::vector<std::shared_ptr<AssetHandle::Load>> _released;
    std::vector<ContentProblem> _problems;
    std::vector<LinkCheck> _links;
    std::vector<NamedText> _textKeys;
};

template <class T>
const T& Assets::Require(std::string_view path) {
    const Entry* entry = Find(path);
    const Asset* asset = entry ? Load(*entry) : nullptr;
    if (const T* found = dynamic_cast<const T*>(asset)) return *found;
    throw AssetError("Assets::Require :: \"" + std::string(path) + "\" is " + (asset ? "no " : "not there as a ") + std::string(FieldsDetail::TypeName<T>()));
}

template <class T>
const T& Assets::Require(const AssetLink<T>& link) {
    const Entry* entry = Find(link.guid);
    if (!entry) throw AssetError("Assets::Require :: there is no asset " + link.guid.ToFieldText());
    return Require<T>(entry->path);
}
