/*
 * Reads, writes and removes whole files below two folders, whose names are held in variables here.
 * A relative path first goes through within; when that refuses, its empty answer passes through
 * the helpers as a failure and no file is touched. Writing fills a draft beside the target, brings
 * it to the disk and only then renames it over the old file. The folders should be set before the
 * first path is asked for, or the default names count.
 */
#include "engine/storage/Files.h"

#include <fcntl.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"

namespace fs = std::filesystem;

namespace Files {
namespace {
std::string package = "package";
std::string data = "data";

std::optional<std::string> within(const std::string& folder, std::string_view path) {
    const fs::path relative(path);
    // Joining an absolute path would drop the folder, and a zero byte would cut the name short
    // where the system reads it as a C string.
    bool isInside = relative.is_relative() && path.find('\0') == std::string_view::npos;
    bool hasName = false;  // else it is the folder itself
    for (const fs::path& name : relative) {
        // Refuses ".." anywhere, so even "a/../b", which would end up inside, is turned down.
        isInside = isInside && name != "..";
        hasName = hasName || (!name.empty() && name != ".");
    }
    // Without a name, as in "" or ".", removeData would delete the whole data folder.
    if (isInside && hasName) return (fs::path(folder) / relative).string();
    Log::errorOnce("a path that leaves its folder: " + std::string(path));
    return std::nullopt;
}

bool isFile(const std::optional<std::string>& path) {
    std::error_code problem;
    return path && fs::is_regular_file(*path, problem);
}

std::optional<std::string> readAt(const std::optional<std::string>& path) {
    return path ? read(*path) : std::nullopt;
}

bool writeThrough(const std::string& path, std::string_view content, Files::Readers readers) {
    const int file =
        open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, readers == Files::Owner ? 0600 : 0644);
    if (file < 0) return false;
    // One call may take fewer bytes than asked, so the rest is offered again. What is left after
    // an error makes the answer false.
    while (!content.empty()) {
        const ssize_t written = ::write(file, content.data(), content.size());
        if (written <= 0) break;
        content.remove_prefix(static_cast<std::size_t>(written));
    }
    const bool isSafe = fsync(file) == 0;  // also when the power fails
    // close stands first so that it runs whatever went wrong before.
    return close(file) == 0 && isSafe && content.empty();
}
}  // namespace

void setPackageFolder(std::string folder) { package = std::move(folder); }
void setDataFolder(std::string folder) { data = std::move(folder); }
const std::string& packageFolder() { return package; }
const std::string& dataFolder() { return data; }

std::optional<std::string> packagePath(std::string_view path) { return within(package, path); }
std::optional<std::string> dataPath(std::string_view path) { return within(data, path); }
bool isInPackage(std::string_view path) { return isFile(packagePath(path)); }
std::optional<std::string> readPackage(std::string_view path) { return readAt(packagePath(path)); }
std::optional<std::string> readData(std::string_view path) { return readAt(dataPath(path)); }

bool writeData(std::string_view path, std::string_view content, Readers readers) {
    const std::optional<std::string> target = dataPath(path);
    return target && write(*target, content, readers);
}

bool hasRoom() {
    constexpr std::uintmax_t little = 1 << 20;
    std::error_code problem;
    const fs::space_info space = fs::space(data, problem);
    // When the room can't be found out, the answer is yes.
    return problem || space.available >= little;
}

bool removeData(std::string_view path) {
    std::error_code problem;
    const std::optional<std::string> target = dataPath(path);
    // Nothing there gives 0 and counts as failure. An error gives the largest number, so it has to
    // be asked for separately.
    return target && fs::remove_all(*target, problem) > 0 && !problem;
}

std::optional<std::string> read(const std::string& file) {
    std::error_code problem;
    if (!isFile(file)) return std::nullopt;
    const std::uintmax_t size = fs::file_size(file, problem);
    if (problem) return std::nullopt;
    std::string content(size, '\0');
    std::ifstream stream(file, std::ios::binary);
    stream.read(content.data(), static_cast<std::streamsize>(content.size()));
    // A file that shrank after its size was taken gives none, not a text with zeros at its end.
    if (!stream) return std::nullopt;
    return content;
}

bool write(const std::string& file, std::string_view content, Readers readers) {
    std::error_code problem;
    fs::create_directories(fs::path(file).parent_path(), problem);
    // In the same folder, so that the rename can replace the old file in one step.
    const std::string draft = file + ".new";
    fs::remove(draft, problem);  // one that a crash has left may have other readers
    if (writeThrough(draft, content, readers)) {
        fs::rename(draft, file, problem);
        if (!problem) return true;
    }
    Log::error("can't write " + file);
    fs::remove(draft, problem);
    return false;
}

bool keep(const std::string& file) {
    const int written = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isSafe = written >= 0 && fsync(written) == 0;
    if (written >= 0) close(written);
    return isSafe;
}
}  // namespace Files
