/*
 * Walks folders of content and works out from each file's path which bundle it belongs to.
 * SetAssetBundleName brings an editor's paths into one form, refuses a source outside the data
 * path and asks bundleOf about each file that isn't left out; the name goes into a record, and to
 * the editor's callback if there is one. SetResourcesMsg makes records of what lies in Resources,
 * without bundles, and ClearAssetBundleName only hands files to its action. The walk is sorted, so
 * the same files give the same sequence.
 */
#include "pack/content/AssetBundleNameEditor.h"

#include <algorithm>
#include <deque>
#include <filesystem>
#include <stdexcept>

#include "game/content/files/GamePath.h"

namespace fs = std::filesystem;

namespace {
constexpr std::string_view bundleEnding = ".unity3d";
constexpr std::string_view builtFolder = "StreamingAssets";  // what comes out of this is no content for it

// "ui" becomes "ui/", but empty stays empty: no source path means the data path itself, and no
// prefix adds nothing to a name.
std::string folderForm(std::string_view path) {
    std::string text = GamePath::withSlashes(path);
    return text.empty() || text.ends_with('/') ? text : text + "/";
}

std::string lowerCase(std::string text) {
    // Bytes from 128 up, of which UTF-8 builds all letters beyond ASCII, stay as they are.
    std::transform(text.begin(), text.end(), text.begin(),
                   [](unsigned char letter) { return letter < 128 ? std::tolower(letter) : letter; });
    return text;
}

// Goes on from the cut without looking back: ".prefab" taken out of "a.pre.prefabfab" leaves
// "a.prefab". An empty part, as with a file that has no ending, changes nothing; without that test
// it would be found forever.
std::string without(std::string text, std::string_view part) {
    for (std::size_t at = 0; !part.empty() && (at = text.find(part, at)) != text.npos;)
        text.erase(at, part.size());
    return text;
}

// Folder by folder, the upper ones first, each in the order of its names.
std::vector<fs::path> filesBelow(const std::string& top, std::string_view leftOutFolder = "") {
    std::vector<fs::path> files;
    for (std::deque<fs::path> folders{top}; !folders.empty(); folders.pop_front()) {
        std::vector<fs::path> entries;
        for (const fs::directory_entry& entry : fs::directory_iterator(folders.front()))
            entries.push_back(entry.path());
        // A directory iterator promises no order.
        std::sort(entries.begin(), entries.end());
        for (const fs::path& entry : entries) {
            if (!fs::is_directory(entry)) {
                files.push_back(entry);
            } else if (entry.filename() != leftOutFolder) {
                // Queued behind the folders of its own level. A folder with the left-out name is
                // dropped at any depth, with all that it holds.
                folders.push_back(entry);
            }
        }
    }
    return files;
}

void checkIsInside(const std::string& path) {
    if (!GamePath::IsDataPath(path))
        throw std::runtime_error("给定的不是Asset目录或者其下的子目录，故不能操作！！");
}

bool isBuiltInAsset(const fs::path& file) {
    const std::string ending = file.extension(), name = file.filename();
    const bool isHelper = ending.find(".DS_Store") != ending.npos || ending.find(".svn") != ending.npos ||
                          ending == ".meta" || ending == ".zip" || ending == ".asset";
    const bool isOtherManifest = ending == ".manifest" && name != "StreamingAssets.manifest";
    return !isHelper && !isOtherManifest && name != "StreamingAssets";
}
}  // namespace

// ---- the rule ----

void AssetbundleNameEditorBase::CheckPath() {
    // bundleOf counts on these forms, above all on the slash that ends a set's path. The prefix
    // "/Common" becomes "common/".
    SourcePath = folderForm(SourcePath);
    ProfixBundleName = lowerCase(folderForm(ProfixBundleName));
    if (ProfixBundleName.starts_with('/')) ProfixBundleName.erase(0, 1);
    for (DataMultiplySet& set : MultiplyPaths) set.Path = set.Path.empty() ? "/" : folderForm(set.Path);
}

// The first set whose path is found in the file's path decides. With the prefix "common/" and the
// set "icons/", "icons/red/star.png" goes to "common/icons/red.unity3d", or with IsTotalInOne to
// "common/icons.unity3d". Without it "icons/star.png" lies in no folder below the set (end is 5,
// inner 6), so it gets its own "common/icons/star.png.unity3d".
std::string AssetbundleNameEditorBase::bundleOf(std::string_view file, bool& isMultiply) const {
    std::string name(file);
    isMultiply = AllMultiply;
    const auto set = std::find_if(MultiplyPaths.begin(), MultiplyPaths.end(), [&name](const auto& candidate) {
        return name.find(candidate.Path) != name.npos;
    });
    if (!isMultiply && set != MultiplyPaths.end()) {
        const std::size_t inner = name.find(set->Path) + set->Path.size();
        const std::size_t end = set->IsTotalInOne ? inner - 1 : name.rfind('/');
        isMultiply = set->IsTotalInOne || end >= inner;
        if (isMultiply) name.resize(end);
    }
    if (!isMultiply) name = without(name, ".prefab");
    if (!AllMultiply) name += bundleEnding;
    // Files whose names differ only in case or spaces come to share a bundle.
    name = lowerCase(without(name, " "));
    // find_first_not_of gives npos for an empty name, and substr would throw on that.
    return ProfixBundleName + name.substr(std::min(name.find_first_not_of('/'), name.size()));
}

// ---- all files ----

std::vector<ResourcesMsg> AssetBundleNameEditor::SetAssetBundleName(AssetbundleNameEditorBase editor) {
    editor.CheckPath();
    // Folds ".." away before the check and keeps the slash at the end. So with the source
    // "/game/ui/", the file "/game/ui/icons/star.png" is cut to "icons/star.png" below.
    const std::string source = fs::path(GamePath::DataPath() + "/" + editor.SourcePath).lexically_normal();
    checkIsInside(source);
    std::vector<ResourcesMsg> records;
    for (const fs::path& file : filesBelow(source, builtFolder)) {
        const std::string path = file, project = GamePath::GetImportPath(path);
        if (path.ends_with(".meta") || path.ends_with("readme.txt") || path.ends_with(".DS_Store")) continue;
        ResourcesMsg record{.Name = file.stem(), .AssetsPath = project, .FileExtension = file.extension()};
        record.Path = editor.bundleOf(path.substr(source.size()), record.isMultiply);
        if (editor.SetAssetBundleName) editor.SetAssetBundleName(project, record.Path);
        records.push_back(std::move(record));
    }
    return records;
}

std::vector<ResourcesMsg> AssetBundleNameEditor::SetAssetBundleName(
    const std::vector<AssetbundleNameEditorBase>& editors) {
    std::vector<ResourcesMsg> records;
    for (const AssetbundleNameEditorBase& editor : editors) {
        std::ranges::move(SetAssetBundleName(editor), std::back_inserter(records));
    }
    return records;
}

std::vector<ResourcesMsg> AssetBundleNameEditor::SetResourcesMsg() {
    const std::string root = GamePath::DataPath() + "/Resources/";
    std::vector<ResourcesMsg> records;
    // Having no such folder is no error, but the walk would throw on it.
    if (!fs::exists(root)) return records;
    for (const fs::path& file : filesBelow(root, "lua")) {
        const std::string ending = file.extension();
        // "ui/star.png" below Resources gets the name "star" and the path "ui/star".
        ResourcesMsg record{.Name = without(file.filename(), ending),
                            .Path = without(file.string().substr(root.size()), ending),
                            .inResources = true,
                            .FileExtension = ending};
        const bool isNamed = !record.Name.empty() && record.Path.find(".svn") == std::string::npos;
        if (isNamed && isBuiltInAsset(file)) records.push_back(std::move(record));
    }
    return records;
}

void AssetBundleNameEditor::ClearAssetBundleName(
    const std::string& sourcePath, const std::function<void(const std::string& path)>& clearAction) {
    // An empty path is passed over, while one outside the data path throws.
    if (sourcePath.empty()) return;
    checkIsInside(sourcePath);
    for (const fs::path& file : filesBelow(GamePath::withSlashes(sourcePath))) {
        if (file.extension() != ".meta") clearAction(GamePath::GetImportPath(file.string()));
    }
}
