#include "engine/storage/Files.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/base/Log.h"

namespace fs = std::filesystem;

namespace Files {
namespace {
std::string package = "package";
std::string data = "data";

std::optional<std::string> within(const std::string& folder, std::string_view path) {
    const fs::path relative(path);
    bool isInside = !path.empty() && relative.is_relative() && path.find('\0') == std::string_view::npos;
    for (const fs::path& name : relative) isInside = isInside && name != "..";
    if (isInside) return (fs::path(folder) / relative).string();
    Log::errorOnce("a path that leaves its folder: " + std::string(path));
    return std::nullopt;
}

std::optional<std::string> read(const std::optional<std::string>& path) {
    std::error_code problem;
    if (!path || !fs::is_regular_file(*path, problem)) return std::nullopt;
    std::ifstream file(*path, std::ios::binary);
    std::ostringstream content;
    content << file.rdbuf();
    if (!file || content.fail()) return std::nullopt;
    return std::move(content).str();
}
}  // namespace

void setPackageFolder(std::string folder) { package = std::move(folder); }
void setDataFolder(std::string folder) { data = std::move(folder); }
const std::string& packageFolder() { return package; }
const std::string& dataFolder() { return data; }

std::optional<std::string> packagePath(std::string_view path) { return within(package, path); }
std::optional<std::string> dataPath(std::string_view path) { return within(data, path); }
std::optional<std::string> readPackage(std::string_view path) { return read(packagePath(path)); }
std::optional<std::string> readData(std::string_view path) { return read(dataPath(path)); }

bool writeData(std::string_view path, std::string_view content) {
    const std::optional<std::string> target = dataPath(path);
    if (!target) return false;
    std::error_code problem;
    fs::create_directories(fs::path(*target).parent_path(), problem);
    const std::string draft = *target + ".new";
    {
        std::ofstream file(draft, std::ios::binary | std::ios::trunc);
        file.write(content.data(), static_cast<std::streamsize>(content.size()));
        file.close();
        if (!file) problem = std::make_error_code(std::errc::no_space_on_device);
    }
    if (!problem) fs::rename(draft, *target, problem);
    if (!problem) return true;
    Log::error("can't write " + std::string(path) + ": " + problem.message());
    fs::remove(draft, problem);
    return false;
}

bool removeData(std::string_view path) {
    std::error_code problem;
    const std::optional<std::string> target = dataPath(path);
    return target && fs::remove(*target, problem);
}
}  // namespace Files
