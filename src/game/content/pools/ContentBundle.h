#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Pixels.h"
#include "game/content/files/AssetBundle.h"
#include "game/content/pools/ContentObject.h"

// A bundle in use. The engine knows its pictures and templates by their content paths, so that the templates
// of other bundles may name them; they take the place of the package's own. Templates outlive it, and
// pictures do so until the scene ends.
class ContentBundle {
public:
    // Reads and decodes; on any thread. None when it is missing or no whole bundle.
    static std::unique_ptr<ContentBundle> read(const std::string& file);
    explicit ContentBundle(AssetBundle bundle);
    ~ContentBundle();
    ContentBundle(const ContentBundle&) = delete;
    ContentBundle& operator=(const ContentBundle&) = delete;

    void show();  // once, before anything is taken from it
    ContentObject LoadAsset(std::string_view name, ContentType type);

private:
    struct Entry {
        AssetBundle::File file;
        ContentType type;
        std::optional<Pixels> pixels{};
        ContentObject made{};
    };
    std::vector<Entry> entries;
    int lot = 0;  // of its pictures, once they are shown
};
