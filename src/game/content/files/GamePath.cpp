/*
 * Builds the paths and addresses of content and decides between the downloaded copy and the one
 * that came with the game. Both start from two roots, DataPath and persistentDataPath, and
 * downloaded is the one place that looks whether a newer file exists. The shared environment picks
 * the form of an address, so it and the project folder must be set before paths are asked for.
 * localFile goes the other way, from address to file.
 */
#include "game/content/files/GamePath.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "game/core/MPackageSetting.h"

namespace fs = std::filesystem;

namespace {
constexpr std::string_view fileScheme = "file://";
constexpr std::string_view packageScheme = "jar:file://";
constexpr std::string_view inPackage = "!/assets/";

std::string projectFolder;  // empty in the game

// Joins without looking at the path; one from a server has to pass isContentPath first.
std::string downloadedPath(std::string_view path) {
    return GamePath::persistentDataPath() + "/" + std::string(path);
}
}  // namespace

// ---- folders ----

std::string GamePath::DataPath() {
    return withSlashes(projectFolder.empty() ? Files::packageFolder() + "/Assets" : projectFolder);
}
void GamePath::setDataPath(std::string folder) { projectFolder = std::move(folder); }
std::string GamePath::persistentDataPath() { return Files::dataFolder() + "/content"; }
std::string GamePath::streamingAssetsPath() { return DataPath() + "/StreamingAssets"; }

std::string GamePath::AppResDirPath() {
    const std::string folder = environment == OtherSystem ? "c:" : persistentDataPath();
    return folder + "/" + std::string(MPackageSetting::bundleversion) + "/";
}

// ---- paths of the project ----

std::string GamePath::withSlashes(std::string_view path) {
    std::string text(path);
    std::replace(text.begin(), text.end(), '\\', '/');
    return text;
}

bool GamePath::IsDataPath(std::string_view path) {
    return !path.empty() && withSlashes(path).starts_with(DataPath());
}

std::string GamePath::GetImportPath(std::string_view path) {
    // "Assets" takes the place of the whole data path: with "/work/Assets" as that path,
    // "/work/Assets/ui/star.png" becomes "Assets/ui/star.png".
    return IsDataPath(path) ? "Assets" + withSlashes(path).substr(DataPath().size()) : "";
}

bool GamePath::isContentPath(std::string_view path) {
    const fs::path relative(path);
    // Normalizing leaves "." and "ui/" as they are, so these are turned away here. The length 2 is
    // needed because the text to search for contains a zero character, at which it would otherwise
    // end.
    const bool isPlain = !path.empty() && path != "." && !path.ends_with('/') &&
                         path.find_first_of(std::string_view("\\\0", 2)) == path.npos;
    // A path must equal its normal form, which rules out "./a", "a//b" and "a/../b". "../a" is
    // already normal, hence the look at the first part; isPlain has made sure that there is one.
    return isPlain && relative.is_relative() && relative.lexically_normal().native() == path &&
           *relative.begin() != "..";
}

// ---- the newer copy, or else the one that came with the game ----

std::optional<std::string> GamePath::downloaded(std::string_view path) {
    std::string file = downloadedPath(path);
    std::error_code problem;
    // A folder of that name doesn't count, and an error while looking counts as not there.
    if (fs::is_regular_file(file, problem)) return file;
    return std::nullopt;
}

std::string GamePath::GetPersistentPathASyn(std::string_view path) {
    // Called before the check, so its path is logged even when the shipped copy is used.
    const std::string newer = GetPersistentPathASynOnly(path);
    if (downloaded(path)) return newer;
    const std::string shipped = GetStreamAssetsASyn(path);
    Log::info("@@@:" + shipped);
    return shipped;
}

std::string GamePath::GetPersistentPathASynOnly(std::string_view path) {
    const std::string file = downloadedPath(path);
    Log::info("@@PersistentPath:" + file);
    return fileAddress(file);
}

std::string GamePath::GetPersistentPathSyn(std::string_view path) {
    return downloaded(path).value_or(GetStreamAssetsSyn(path));
}

std::string GamePath::GetStreamAssetsSyn(std::string_view path) {
    return DataPath() + "!assets/" + std::string(path);
}

std::string GamePath::GetStreamAssetsASyn(std::string_view path) {
    switch (environment) {
        case WindowsEditor:
        case MacEditor:
            return "file:///" + DataPath() + "/StreamingAssets/" + std::string(path);
        case Android:
            return packageAddress(path);
        case Ios:
            return "file://" + DataPath() + "/Raw/" + std::string(path);
        case OtherSystem:
            break;
    }
    // Outside the four known environments the path is handed back as it came.
    return std::string(path);
}

// ---- addresses ----

std::string GamePath::fileAddress(std::string_view file) {
    return std::string(fileScheme) + (environment == WindowsEditor ? "/" : "") + std::string(file);
}

std::string GamePath::packageAddress(std::string_view path) {
    return std::string(packageScheme) + DataPath() + std::string(inPackage) + std::string(path);
}

std::optional<std::string> GamePath::localFile(std::string_view address) {
    if (address.starts_with(fileScheme)) return std::string(address.substr(fileScheme.size()));
    const std::size_t inner = address.find(inPackage);
    if (!address.starts_with(packageScheme) || inner == address.npos) return std::nullopt;
    const std::string_view package = address.substr(packageScheme.size(), inner - packageScheme.size());
    return std::string(package) + "/StreamingAssets/" + std::string(address.substr(inner + inPackage.size()));
}
