/*
 * Walks content folders into an index by path and by GUID, then makes assets from the entries on
 * demand. A JSON file with a class becomes an empty object first and waits in `_unread`; `ReadAll`
 * fills its fields later, so references may point at assets that are still unread. `Load`
 * remembers each result, and the objects stay in `_assets`. Counted loads wait in a queue that
 * `RunLoads` works off. Errors in content mostly end up in `Report` instead of reaching the
 * caller, and `Open` has to run before anything can be found.
 */
#include "engine/assets/Assets.h"

#include "engine/assets/ContentReader.h"
#include "engine/assets/Prefab.h"
#include "engine/assets/PrefabReader.h"
#include "engine/core/Log.h"
#include "engine/Engine.h"
#include "engine/platform/Files.h"
#include "engine/scene/Classes.h"
#include "engine/scene/CopyPlan.h"
#include "engine/scene/LayerTable.h"
#include "engine/scene/SceneObject.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <chrono>
#include <fstream>
#include <set>

using Json = nlohmann::ordered_json;
namespace fs = std::filesystem;

// Both stand here because the header only declares the JSON type, and destroying `_unread` needs
// it whole.
Assets::Assets() = default;
Assets::~Assets() = default;

Assets& Assets::Get() { return Engine::Get().GetAssets(); }

// ---- the index

fs::path Assets::FindFolder() {
    // With an error code nothing throws: a link that can't be read gives an empty path, the loop
    // is skipped and the working directory decides.
    std::error_code error;
    for (fs::path folder = fs::read_symlink("/proc/self/exe", error).parent_path(); !folder.empty(); folder = folder.parent_path()) {
        if (fs::is_directory(folder / "assets", error)) return folder / "assets";
        // The parent of the root is the root itself, so without this the loop would never end.
        if (folder == folder.root_path()) break;
    }
    return fs::current_path() / "assets";
}

/// Players have nothing to try out: their builds don't know the levels for that.
static bool IsLeftOut(std::string_view path) {
#ifdef BARROWLIGHT_DEVTOOLS
    return false;
#else
    return path.starts_with("dev/");
#endif
}

// The GUID stands near the top of a file, so an index needn't parse them all.
Guid Assets::FindGuid(const fs::path& file, const std::string& path) {
    // The GUID made from the path holds unless the first 512 bytes contain a "guid" field. One
    // that stands further down is missed here, and `Add` reports it when the file is loaded.
    Guid guid = Guid::FromName(path);
    if (file.extension() != ".json") return guid;
    std::ifstream stream(file, std::ios::binary);
    char start[512];
    stream.read(start, sizeof start);
    const std::string_view text(start, static_cast<size_t>(stream.gcount()));
    size_t at = text.find("\"guid\"");
    if (at == std::string_view::npos) return guid;
    // Adding 6 skips `"guid"` with its quotes, so the next quote opens the value; 36 is the length
    // of a GUID written with hyphens.
    at = text.find('"', at + 6);
    if (at == std::string_view::npos || !guid.FromFieldText(text.substr(at + 1, 36))) Report(path, "guid", "is no GUID");
    return guid;
}

void Assets::Open(const fs::path& folder) {
    std::error_code error;
    for (fs::recursive_directory_iterator at(folder, error), end; !error && at != end; at.increment(error)) {
        const fs::directory_entry& found = *at;
        // The slash lets the folder "dev" itself match "dev/", so nothing below it is visited.
        if (found.is_directory() && IsLeftOut(found.path().lexically_relative(folder).generic_string() + '/')) at.disable_recursion_pending();
        // Has its own error code, so that one file that can't be examined is passed over without
        // ending the walk.
        std::error_code ignored;
        if (!found.is_regular_file(ignored) || found.path().filename().string().starts_with('.')) continue;
        // Only directly in the content folder are these two tables; further down, files of the
        // same name are ordinary assets.
        if (found.path() == folder / "labels.json" || found.path() == folder / "layers.json") {
            const std::string name = found.path().stem().string();
            try {
                if (name == "labels") ReadLabels(found.path());
                else ReadLayers(found.path());
            } catch (const std::exception& error) {
                Report(name, "", error.what());
            }
            continue;
        }
        // "assets/data/items/sword.json" becomes "data/items/sword". Only the last ending goes:
        // "a.b.json" becomes "a.b".
        const std::string path = found.path().lexically_relative(folder).replace_extension().generic_string();
        auto entry = std::make_unique<Entry>(Entry{path, found.path(), FindGuid(found.path(), path)});
        // The same path with the same GUID is allowed, since that is how a later folder replaces a
        // file.
        if (const Entry* other = Find(entry->guid); other && other->path != path) {
            Report(path, "guid", "the same GUID as " + other->path);
        }
        // sword.json and sword.txt side by side would both be "sword". Comparing the parent
        // folders tells this from a replacement by another content folder.
        if (const Entry* other = Find(path); other && other->file != entry->file && other->file.parent_path() == entry->file.parent_path()) {
            Report(path, "", "is the path of " + other->file.filename().string() + " and " + entry->file.filename().string());
        }
        // The key is a view into the entry's own string. When a path is replaced, the map keeps
        // the old key and changes only the value, so replaced entries must stay in `_entries`.
        _byPath[entry->path] = entry.get();
        _byGuid[entry->guid] = entry.get();
        _entries.push_back(std::move(entry));
    }
    if (error) Report(folder.string(), "", error.message());
    // Moves only the owning pointers; the entries stay where they are, and so the maps remain
    // valid.
    std::sort(_entries.begin(), _entries.end(), [](const auto& a, const auto& b) { return a->path < b->path; });
}

static Json ReadTable(const fs::path& file) {
    Json json = ParseJson(Files::Read(file));
    if (!json.is_object()) throw ReadError("is no JSON object");
    return json;
}

void Assets::ReadLabels(const fs::path& file) {
    const Json json = ReadTable(file);
    for (const auto& [label, paths] : json.items()) {
        // A single string works like a list of one, because iterating a JSON scalar yields the
        // scalar itself. Labels of several content folders add up.
        for (const Json& path : paths) {
            // Dropped here, or `LoadAll` would report these paths as missing in builds that don't
            // index them.
            if (path.is_string() && IsLeftOut(path.get<std::string>())) continue;
            if (path.is_string()) _labels[label].push_back(path.get<std::string>());
            else Report("labels", label, path.dump() + " is no path");
        }
    }
}

void Assets::ReadLayers(const fs::path& file) {
    const Json json = ReadTable(file);
    JsonFieldReader reader(json, [this](const std::string& place, const std::string& problem) { Report("layers", place, problem); });
    reader.RefuseUnknownFields();
    LayerTable& layers = LayerTable::Get();
    layers.Fields(reader);
    reader.Finish();
    layers.OnFieldsRead();
}

const Assets::Entry* Assets::Find(std::string_view path) const {
    const auto found = _byPath.find(path);
    return found == _byPath.end() ? nullptr : found->second;
}

const Assets::Entry* Assets::Find(const Guid& guid) const {
    const auto found = _byGuid.find(guid);
    return found == _byGuid.end() ? nullptr : found->second;
}

// A label names files, and folders with a slash at their end.
static bool IsNamedBy(const std::string& path, const Assets::Entry& entry) {
    // "data/items/" names everything below that folder, "data/items/sword" just the one asset. The
    // slash keeps "data/items2/axe" out.
    return path.ends_with('/') ? entry.path.starts_with(path) : entry.path == path;
}

std::vector<const Assets::Entry*> Assets::FindByLabels(std::span<const std::string> labels, EMergeMode mode) const {
    const auto has = [&](const Entry& entry, const std::string& label) {
        const auto found = _labels.find(label);
        if (found == _labels.end()) return false;
        return std::any_of(found->second.begin(), found->second.end(), [&](const std::string& path) { return IsNamedBy(path, entry); });
    };
    std::vector<const Entry*> all;
    // Needed before the next steps: `first(1)` of an empty span is undefined, and an intersection
    // of no labels would match every entry.
    if (labels.empty()) return all;
    if (mode == EMergeMode::First) labels = labels.first(1);
    for (const auto& entry : _entries) {
        const auto hasLabel = [&](const std::string& label) { return has(*entry, label); };
        const bool isIn = mode == EMergeMode::Intersection ? std::all_of(labels.begin(), labels.end(), hasLabel) : std::any_of(labels.begin(), labels.end(), hasLabel);
        // Leaves out entries whose path a later folder has taken over.
        if (isIn && Find(entry->path) == entry.get()) all.push_back(entry.get());
    }
    return all;
}

// ---- loading

void Assets::AddFileKind(std::string ending, MakeFromFile make) { _fileKinds[std::move(ending)] = std::move(make); }

const Asset* Assets::Load(const Entry& entry) {
    // Failures are remembered as null too, so a broken file is tried and reported once.
    if (const auto found = _loaded.find(&entry); found != _loaded.end()) return found->second;
    const Asset* asset = nullptr;
    try {
        asset = Add(entry);
    } catch (const std::exception& error) {
        Report(entry.path, "", error.what());
    }
    // Has to be stored before reading: a reference that leads back here then finds this asset and
    // doesn't make a second one.
    _loaded[&entry] = asset;
    // During another read this returns at once, and the asset is handed out with its fields still
    // unread; the outer loop fills them.
    ReadAll();
    return asset;
}

const Asset* Assets::Add(const Entry& entry) {
    const std::string ending = entry.file.extension().string();
    std::unique_ptr<Asset> asset;
    // Registered kinds come first, so one for ".json" or ".txt" would take the place of the
    // built-in handling.
    if (const auto kind = _fileKinds.find(ending); kind != _fileKinds.end()) {
        asset = kind->second(entry.file);
    } else if (ending == ".json" || ending == ".txt") {
        auto text = std::make_unique<TextAsset>();
        text->_text = Files::Read(entry.file);
        if (ending == ".json") {
            auto json = std::make_unique<Json>(ParseJson(text->_text));
            // JSON without a class falls through and stays a TextAsset with its raw text.
            if (json->is_object() && json->contains("class")) {
                // One that the index hasn't seen would change when the file moves.
                if (Guid own; own.FromFieldText(json->value("guid", "")) && own != entry.guid) Report(entry.path, "guid", "has to stand at the top of the file");
                return AddFromJson(entry.path, entry.guid, std::move(json));
            }
        }
        asset = std::move(text);
    }
    if (!asset) return nullptr;
    asset->_guid = entry.guid;
    asset->_path = entry.path;
    return _assets.emplace_back(std::move(asset)).get();
}

const Asset* Assets::AddFromJson(std::string path, const Guid& guid, std::unique_ptr<Json> json) {
    const auto name = json->find("class");
    if (name == json->end() || !name->is_string()) {
        Report(path, "class", "names no class");
        return nullptr;
    }
    std::unique_ptr<Asset> asset;
    if (*name == "Prefab" || *name == "Level") {
        auto prefab = std::make_unique<Prefab>();
        prefab->_isLevel = *name == "Level";
        asset = std::move(prefab);
    } else if (const Classes::MakeAsset make = Engine::Get().GetClasses().FindAsset(name->get<std::string>())) {
        asset = make();
    }
    if (!asset) {
        Report(path, "class", "unknown class \"" + name->get<std::string>() + "\": a new one is registered in its folder's RegisterXxx");
        return nullptr;
    }
    asset->_path = std::move(path);
    asset->_guid = guid;
    // The plain pointer stays good, as only the owning pointer moves into `_assets`.
    _unread.push_back({asset.get(), std::move(json)});
    return _assets.emplace_back(std::move(asset)).get();
}

// References may go in circles: everything that is named exists at once, and is read in turn.
void Assets::ReadAll() {
    // Readers load what they refer to and so arrive here again. Their assets just join the queue,
    // and the outermost call works it off.
    if (_isReading) return;
    _isReading = true;
    while (!_unread.empty()) {
        // Taken out before reading, since `Read` may add to the queue or remove from it.
        const Unread next = std::move(_unread.front());
        _unread.pop_front();
        Read(*next.asset, *next.json);
        _justRead.push_back(next.asset);
    }
    _isReading = false;
    // The flag is already down, so an `OnFieldsRead` that loads something gets a full read of its
    // own. The exchange keeps that inner call away from the list walked here.
    for (Asset* asset : std::exchange(_justRead, {})) {
        try {
            asset->OnFieldsRead();
        } catch (const std::exception& error) {
            Report(asset->_path, "", error.what());
        }
    }
}

void Assets::Read(Asset& asset, const Json& json) {
    auto* prefab = dynamic_cast<Prefab*>(&asset);
    // The root doubles as the sign that a prefab has been read; `LoadPrefabNow` relies on it as
    // well.
    if (prefab && prefab->_root) return;
    try {
        if (prefab) {
            prefab->_root = PrefabReader(*this, asset._path).Read(json);
            return;
        }
        ContentReader reader(*this, asset._path, "", json, nullptr);
        asset.Fields(reader);
        reader.Finish();
    } catch (const std::exception& error) {
        // Whatever a file does to its reader, the others still have their turn.
        Report(asset._path, "", error.what());
        // Even a failed prefab gets a root. Without one, `LoadPrefabNow` would find it neither
        // read nor waiting and blame it for containing itself.
        if (prefab) prefab->_root = CopyPlan::MakeForPrefab("", nullptr);
    }
}

// A prefab inside another is copied, so it has to be read before its turn.
const Prefab* Assets::LoadPrefabNow(std::string_view path) {
    const Entry* entry = Find(path);
    const auto* prefab = entry ? dynamic_cast<const Prefab*>(Load(*entry)) : nullptr;
    if (!prefab || prefab->_root) return prefab;
    const auto turn = std::find_if(_unread.begin(), _unread.end(), [&](const Unread& unread) { return unread.asset == prefab; });
    // Neither read nor waiting means that its own read is still running further up. If A contains
    // B and B contains A, reading B asks for A, which has already left the queue.
    if (turn == _unread.end()) {
        Report(std::string(path), "prefab", "contains itself");
        return nullptr;
    }
    const Unread next = std::move(*turn);
    // Erased before the read, which may change the queue, and so that a circle back to this prefab
    // is noticed.
    _unread.erase(turn);
    Read(*next.asset, *next.json);
    _justRead.push_back(next.asset);
    return prefab;
}

// ---- counted loads

AssetHandle Assets::StartLoad(const Entry& entry) {
    AssetHandle handle;
    handle._load = std::make_shared<AssetHandle::Load>();
    handle._load->guid = entry.guid;
    // The queue shares the record with the handle, so the load ends even if the handle is gone by
    // then.
    _loads.push_back(handle._load);
    return handle;
}

void AssetHandle::Release() {
    if (!_load || _load->isReleased) return;
    // The mark is on the shared record, so copies of a handle can release it only once between
    // them. Listeners hear of it in `RunLoads`, not inside this call.
    _load->isReleased = true;
    Assets::Get()._released.push_back(_load);
}

void Assets::RunLoads() {
    const auto start = std::chrono::steady_clock::now();
    // Under a virtual clock the time limit is off, so real time has no say in how many loads end
    // in a frame.
    const bool isVirtual = Engine::Get().GetClock().IsVirtual();
    // The count is taken beforehand: loads that listeners begin meanwhile wait for the next call.
    for (size_t left = _loads.size(); left > 0; --left) {
        const std::shared_ptr<AssetHandle::Load> load = std::move(_loads.front());
        _loads.pop_front();
        const Entry* entry = Find(load->guid);
        load->asset = entry ? Load(*entry) : nullptr;
        load->status = load->asset ? AssetHandle::EStatus::Succeeded : AssetHandle::EStatus::Failed;
        load->onDone();
        // Checked after a load, so at least one ends per call, however long it takes.
        if (!isVirtual && std::chrono::steady_clock::now() - start > std::chrono::milliseconds(4)) break;
    }
    for (const auto& load : std::exchange(_released, {})) load->onReleased();
}

void Assets::DropLoads() {
    for (const auto& load : std::exchange(_loads, {})) {
        // Listeners are still called, so whoever waits for a load learns that it failed.
        load->status = AssetHandle::EStatus::Failed;
        load->onDone();
    }
}

// ---- problems

void Assets::Report(std::string file, std::string place, std::string problem) {
    // Logged first, because the next line moves the strings away. A line reads like
    // "data/items/sword: guid: is no GUID".
    Log::Error(file + (place.empty() ? "" : ": " + place) + ": " + problem);
    _problems.push_back({std::move(file), std::move(place), std::move(problem)});
}

std::optional<std::string> Assets::FindDamaged(std::initializer_list<std::string_view> folders) {
    for (const auto& entry : _entries) {
        // Folders are compared as plain prefixes, so "data/" needs its slash to keep "database/x"
        // out.
        if (std::ranges::any_of(folders, [&](std::string_view folder) { return entry->path.starts_with(folder); })) Load(*entry);
    }
    if (!_missing.empty()) return _missing.front();
    // Counts every problem reported so far, including those from `Open` and from other folders.
    return _problems.empty() ? std::nullopt : std::optional(_problems.front().file);
}

void Assets::LoadAll() {
    for (const auto& entry : _entries) Load(*entry);
    for (const auto& [label, paths] : _labels) {
        for (const std::string& path : paths) {
            const bool isThere = std::any_of(_entries.begin(), _entries.end(), [&](const auto& entry) { return IsNamedBy(path, *entry); });
            if (!isThere) Report("labels", label, "there is nothing at \"" + path + "\"");
        }
    }
    // Everything indexed has been through `Load` by now, so the call below only looks up the
    // result. Emptying the list keeps a second run from reporting the same links again.
    for (const LinkCheck& link : std::exchange(_links, {})) {
        const Asset* asset = Load(*Find(link.guid));
        if (asset && !link.accepts(asset)) Report(link.file, link.place, "\"" + asset->GetPath() + "\" is no " + link.typeName);
    }
}
