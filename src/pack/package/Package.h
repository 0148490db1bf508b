#pragma once
#include <cstdint>
#include <filesystem>
#include <map>
#include <string>
#include <string_view>
#include <vector>

// A number that changes with the content.
std::uint64_t fingerprint(std::string_view content, std::uint64_t before = 0);
// Of all files in a folder, with their names.
std::uint64_t fingerprintOfFolder(const std::filesystem::path& folder);
// Throws when the file can't be read.
std::string readFile(const std::filesystem::path& path);
// Whole or not at all: a stopped run leaves no half file behind. Throws when it can't be written.
void writeFile(const std::filesystem::path& path, std::string_view content);

// The folder that the game reads. It remembers what each part was made from, so that only what has changed is
// made again. "pictures/ui" is a part of "pictures": whoever keeps that one keeps both.
class Package {
public:
    struct File {
        std::string path;  // within the package
        std::string content;
    };

    explicit Package(std::filesystem::path folder);

    // Keeps the part as it is when an earlier run made it from the same source and its files are still there.
    bool keep(const std::string& part, std::uint64_t source);
    void put(const std::string& part, std::uint64_t source, const std::vector<File>& files);
    // All lists (.tsv) of a part that was kept or put, and of its own parts, one after the other.
    std::string listsOf(const std::string& part) const;
    // For a run that makes only some of the parts.
    void keepAll() { current = earlier; }
    // Removes what was neither kept nor put in this run, and remembers the rest. Throws when two parts made
    // the same file.
    void finish();

private:
    struct Part {
        std::uint64_t source = 0;
        std::vector<std::string> files;
    };

    void readEarlier();

    std::filesystem::path folder;
    std::map<std::string, Part> earlier, current;
};
