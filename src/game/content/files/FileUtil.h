#pragma once
#include <string>
#include <string_view>

// What loading and building content do with files. Endings have their dot and may be in any letter case.
namespace FileUtil {
// ---- the downloaded copy, or else the one that came with the game: a file, or an address ----
std::string GetPersisPathSynchronize(std::string_view path);
std::string GetPersisPathASynchronize(std::string_view path);
std::string GetStreamAssetsSyn(std::string_view path);
std::string GetStreamAssetsASyn(std::string_view path);

// ---- files ----
std::string ReadFileToByte(const std::string& fileName);  // empty when it can't be read
// These make the folders that are missing. All or nothing.
bool SaveFile(const std::string& filePath, std::string_view content);
bool WriteByteToFile(std::string_view bytes, const std::string& fileName);

// ---- all files below a folder; what can't be done is thrown ----
void DeleteFile(const std::string& path, std::string_view extension);  // "": whatever they are
// Side by side into one folder, whose name ends with "/". Their bytes stay as they are.
void CopyFilesChangeUTF8(const std::string& src, const std::string& dest, std::string_view extension);
void DeleteFolder(const std::string& path);  // all that is in it; links are not followed
// Goes through them once: a folder that has only lost its own empty ones stays.
void KillEmptyDirectory(const std::string& path);
}  // namespace FileUtil
