/*
 * Finds content for loading, reads and writes whole files, and changes all files below a folder at
 * once. The path functions ask GamePath for a downloaded copy and fall back on the one that came
 * with the game. The folder functions for single files share forEachFile, which works on a list
 * taken by allBelow before anything is changed.
 */
#include "game/content/files/FileUtil.h"

#include <filesystem>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/letters.h"
#include "engine/storage/Files.h"
#include "game/content/files/GamePath.h"

namespace fs = std::filesystem;

namespace {
// Taken down first, so that whoever changes them can't confuse the walk.
std::vector<fs::directory_entry> allBelow(const std::string& folder) {
    std::vector<fs::directory_entry> found;
    std::error_code problem;
    // The error code covers only the opening of the folder: a missing one is logged and gives an
    // empty list. An error further into the walk is thrown.
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder, problem))
        found.push_back(entry);
    if (problem) Log::error("can't look into " + folder);
    return found;
}

template <class Call>
void forEachFile(const std::string& folder, std::string_view extension, Call call) {
    for (const fs::directory_entry& entry : allBelow(folder)) {
        // An empty extension lets all files through. Links to folders count as folders and are
        // passed over.
        const bool isMeant = extension.empty() || isSameWord(entry.path().extension().string(), extension);
        if (isMeant && !entry.is_directory()) call(entry.path());
    }
}
}  // namespace

// ---- where content lies ----

std::string FileUtil::GetPersisPathSynchronize(std::string_view path) {
    const std::optional<std::string> newer = GamePath::downloaded(path);
    return newer ? *newer : GetStreamAssetsSyn(path);
}

std::string FileUtil::GetPersisPathASynchronize(std::string_view path) {
    const std::optional<std::string> newer = GamePath::downloaded(path);
    return newer ? GamePath::fileAddress(*newer) : GetStreamAssetsASyn(path);
}

std::string FileUtil::GetStreamAssetsSyn(std::string_view path) {
    const std::string file = GamePath::streamingAssetsPath() + "/" + std::string(path);
    Log::info("当前使用的load路径：" + file);
    return file;
}

// An address within the package whatever the environment, unlike the GamePath function of this
// name. GamePath::localFile turns it back into the path that GetStreamAssetsSyn gives.
std::string FileUtil::GetStreamAssetsASyn(std::string_view path) { return GamePath::packageAddress(path); }

// ---- files ----

std::string FileUtil::ReadFileToByte(const std::string& fileName) {
    // An empty file and an unreadable one look the same to the caller.
    return Files::read(fileName).value_or("");
}
bool FileUtil::SaveFile(const std::string& filePath, std::string_view content) {
    return Files::write(filePath, content);
}
bool FileUtil::WriteByteToFile(std::string_view bytes, const std::string& fileName) {
    return Files::write(fileName, bytes);
}

// ---- all files below a folder ----

void FileUtil::DeleteFile(const std::string& path, std::string_view extension) {
    forEachFile(path, extension, [](const fs::path& file) { fs::remove(file); });
}

void FileUtil::CopyFilesChangeUTF8(const std::string& src, const std::string& dest,
                                   std::string_view extension) {
    fs::create_directories(dest);
    forEachFile(src, extension, [&dest](const fs::path& file) {
        // Folder and name are joined as they are, so "out" without its slash would make
        // "outstar.png". Files of one name from different subfolders end up in one place, and the
        // last one copied stays.
        fs::copy_file(file, dest + file.filename().string(), fs::copy_options::overwrite_existing);
    });
}

void FileUtil::DeleteFolder(const std::string& path) {
    // Only the contents go; the folder itself stays.
    for (const fs::directory_entry& entry : fs::directory_iterator(path)) fs::remove_all(entry.path());
}

void FileUtil::KillEmptyDirectory(const std::string& path) {
    for (const fs::directory_entry& entry : allBelow(path)) {
        // A folder comes before what is in it. With "a/b" and nothing in b, a still holds b when
        // its turn comes, so only b goes. Links are left out because is_empty would look at their
        // target.
        if (entry.is_directory() && !entry.is_symlink() && fs::is_empty(entry.path()))
            fs::remove(entry.path());
    }
}
