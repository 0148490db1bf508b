#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Files that are fetched and loaded together. They are data: nothing in them is ever run.
struct AssetBundle {
    struct File {
        std::string path;  // in the project, "Assets/ui/star.png"
        std::string content;
    };
    std::vector<File> files;

    const File* find(std::string_view name) const;  // without folder and ending
    // None unless it is a whole bundle.
    static std::optional<AssetBundle> read(std::string_view bytes);
    std::string bytes() const;
};
