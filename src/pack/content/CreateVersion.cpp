/*
 * Copies built bundles into the folder of a server and writes a list there with the path, hash and
 * size of each file in its sub-folders. Publishing everything first puts the manifest into its own
 * folder, then replaces the target, lists it and copies the list back beside the bundles.
 * Publishing one child folder replaces only that, yet lists the whole target anew. Both have
 * targetOf check the folders before anything in the target is deleted.
 */
#include "pack/content/CreateVersion.h"

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <stdexcept>
#include <vector>

#include "engine/base/Log.h"
#include "game/content/files/BundleManifest.h"
#include "game/content/files/FileHash.h"
#include "game/content/files/FileUtil.h"
#include "game/content/files/GamePath.h"
#include "game/content/files/VersionSource.h"
#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
std::vector<fs::path> sortedFilesBelow(const fs::path& folder) {
    std::vector<fs::path> files;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
        if (entry.is_regular_file()) files.push_back(entry.path());
    }
    // Makes the list come out the same for the same files, as the iterator promises no order.
    std::sort(files.begin(), files.end());
    return files;
}

std::string lineOf(const fs::path& file, const std::string& path) {
    // A single such name stops the whole list: the exception comes before the list is written.
    if (path.find_first_of("|@\t\r\n") != path.npos)
        throw std::runtime_error("no name for a version list: " + path);
    std::ifstream stream(file, std::ios::binary);
    return VersionSourceItem{path, FileHash::GetHash(stream), std::to_string(fs::file_size(file)), ""}
        .ToString();
}

bool isHelper(const fs::path& file) {
    const fs::path ending = file.extension();
    return ending == ".meta" || ending == ".manifest" || file.string().find(".svn") != std::string::npos;
}

// The way from "/srv/game" to "/srv/game/ui" is "ui", so it is held; the way to "/srv/other" is
// "../other", so it isn't. A folder holds itself, as that way is ".". weakly_canonical follows
// links and also takes a folder that doesn't exist yet.
bool holds(const fs::path& folder, const fs::path& other) {
    const fs::path way = fs::weakly_canonical(other).lexically_relative(fs::weakly_canonical(folder));
    return !way.empty() && *way.begin() != "..";
}
}  // namespace

std::string CreateVersionBase::SetVersionOnly() const {
    if (!fs::is_directory(RootPath)) {
        Log::error("给定的目录不存在：" + RootPath);
        return "";
    }
    std::string list = "\n";
    for (const fs::path& file : sortedFilesBelow(RootPath)) {
        const std::string path = file.lexically_relative(RootPath);
        // Files directly in RootPath are left out, and with them the list itself, which is written
        // there.
        if (path.find('/') != path.npos) list += lineOf(file, path) + "\n";
    }
    const std::string path = RootPath + "/" + std::string(VersionSource::VersionFileName);
    writeFile(path, list);
    return path;
}

bool CreateVersionBase::SetVersionOnRebuildAssetBundleAll() const {
    const fs::path built = GamePath::streamingAssetsPath(), manifest = built / manifestBundle;
    const fs::path fresh = built / manifest.filename();
    targetOf("");  // throws before anything has moved
    // A new build leaves the manifest at the top, where SetVersionOnly would skip it, so it moves
    // into its folder, replacing the old one. On a second run without a build it is already there,
    // and publishing simply goes on.
    if (fs::is_regular_file(fresh)) {
        fs::remove_all(manifest.parent_path());
        fs::create_directories(manifest.parent_path());
        fs::rename(fresh, manifest);
    } else if (!fs::is_regular_file(manifest)) {  // else it has gone to another folder before
        Log::error("StreamAssets目录下未发现StreamingAssets文件，是否未打包或者已经执行过移动操作！！");
        return false;
    }
    MoveStreamAssetsToPath("");
    // RootPath exists by now, since the copying has created it, so the list's path isn't empty.
    const std::string list = SetVersionOnly();
    fs::copy_file(list, built / VersionSource::VersionFileName, fs::copy_options::overwrite_existing);
    return true;
}

void CreateVersionBase::SetVersionOnRebuildAssetBundleSingle(const std::string& childfolder) const {
    std::string child = GamePath::withSlashes(childfolder);
    // targetOf appends the child straight to the root, so "ui" has to become "/ui". An empty child
    // stays empty and means the whole folder.
    if (!child.empty() && !child.starts_with('/')) child.insert(0, "/");
    MoveStreamAssetsToPath(child);
    SetVersionOnly();
}

// What is there will go, so it is never the disk, nor a folder of the project.
std::string CreateVersionBase::targetOf(const std::string& childDirectory) const {
    std::string root = GamePath::withSlashes(RootPath);
    // Turns "/" into an empty root, which is refused below.
    root.erase(root.find_last_not_of('/') + 1);
    const fs::path target = root + childDirectory, source = GamePath::streamingAssetsPath() + childDirectory;
    // A child with ".." can't lead out of the root, and a target that holds the source is refused,
    // as emptying it would delete the bundles before they are copied.
    if (root.empty() || !holds(root, target) || holds(target, source) || holds(GamePath::DataPath(), target))
        throw std::runtime_error("no folder to put content into: " + target.string());
    if (!fs::is_directory(source)) throw std::runtime_error("nothing has been built in " + source.string());
    return target;
}

void CreateVersionBase::MoveStreamAssetsToPath(const std::string& childDirectory) const {
    const fs::path source = GamePath::streamingAssetsPath() + childDirectory,
                   target = targetOf(childDirectory);
    if (fs::exists(target)) FileUtil::DeleteFolder(target);
    fs::create_directories(target);
    for (const fs::path& file : sortedFilesBelow(source)) {
        if (isHelper(file)) continue;
        const fs::path copy = target / file.lexically_relative(source);
        // copy_file makes no folders of its own. Empty ones in the source aren't carried over.
        fs::create_directories(copy.parent_path());
        fs::copy_file(file, copy, fs::copy_options::overwrite_existing);
    }
}
