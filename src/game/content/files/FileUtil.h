#pragma once
#include <string>
#include <string_view>

// What loading and building content do with files. Endings have their dot and may be in any letter case.
class FileUtil {
public:
    // ---- the downloaded copy, or else the one that came with the game: a file, or an address ----
    static std::string GetPersisPathSynchronize(std::string_view path);
    static std::string GetPersisPathASynchronize(std::string_view path);
    static std::string GetStreamAssetsSyn(std::string_view path);
    static std::string GetStreamAssetsASyn(std::string_view path);

    // ---- files ----
    static std::string ReadFileToByte(const std::string& fileName);  // empty when it can't be read
    // These make the folders that are missing. All or nothing.
    static bool SaveFile(const std::string& filePath, std::string_view content);
    static bool WriteByteToFile(std::string_view bytes, const std::string& fileName);

    // ---- all files below a folder; what can't be done is thrown ----
    static void DeleteFile(const std::string& path, std::string_view extension);  // "": whatever they are
    // Side by side into one folder, whose name ends with "/". Their bytes stay as they are.
    static void CopyFilesChangeUTF8(const std::string& src, const std::string& dest,
                                    std::string_view extension);
    static void DeleteFolder(const std::string& path);  // all that is in it; links are not followed
    // Goes through them once: a folder that has only lost its own empty ones stays.
    static void KillEmptyDirectory(const std::string& path);
};
