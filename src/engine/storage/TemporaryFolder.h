#pragma once
#include <stdlib.h>

#include <filesystem>
#include <stdexcept>
#include <string>

// A folder of its own for one run or test, gone with it.
class TemporaryFolder {
public:
    TemporaryFolder() : folder((std::filesystem::temp_directory_path() / "quillmarch-XXXXXX").string()) {
        if (!mkdtemp(folder.data())) throw std::runtime_error("no temporary folder");
    }
    ~TemporaryFolder() {
        std::error_code ignored;  // what stays there is the system's to clear
        std::filesystem::remove_all(folder, ignored);
    }
    TemporaryFolder(const TemporaryFolder&) = delete;
    TemporaryFolder& operator=(const TemporaryFolder&) = delete;

    const std::string& path() const { return folder; }
    std::string path(const std::string& name) const { return folder + "/" + name; }

private:
    std::string folder;
};
