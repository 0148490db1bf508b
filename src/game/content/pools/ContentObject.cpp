/*
 * Finds what the package holds under a path without an ending, and puts copies of templates into
 * the scene. A lookup tries template, picture and text in that order and fills at most one field;
 * an empty object means that nothing was found.
 */
#include "game/content/pools/ContentObject.h"

#include <filesystem>

#include "engine/render/Pictures.h"
#include "engine/storage/Files.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/values.h"

namespace fs = std::filesystem;

namespace {
// Whatever its ending is.
std::shared_ptr<const std::string> textInPackage(const std::string& path) {
    const std::optional<std::string> place = Files::packagePath(path);
    std::error_code problem;
    if (!place) return nullptr;
    // With the error code, a folder that can't be opened gives an empty loop instead of an
    // exception.
    for (const fs::directory_entry& entry : fs::directory_iterator(fs::path(*place).parent_path(), problem)) {
        // "labels.json" has the stem "labels" and so answers to "ui/labels"; folders are passed
        // over. If several files share a stem, the first readable one in directory order is taken.
        if (entry.path().stem() != fs::path(path).filename() || !entry.is_regular_file(problem)) continue;
        if (std::optional<std::string> content = Files::read(entry.path()))
            return std::make_shared<const std::string>(std::move(*content));
    }
    return nullptr;
}
}  // namespace

// The result holds the copy alone, and is empty for pictures and texts.
ContentObject ContentObject::copied() const {
    ContentObject object;
    if (prefab) object.copy = &prefab->create();
    return object;
}

ContentObject ContentObject::inPackage(std::string_view path, ContentType type) {
    const auto isWanted = [type](ContentType kind) { return type == ContentType::Any || type == kind; };
    ContentObject object;
    // With Any, a star.prefab hides a star.png of the same path.
    if (isWanted(ContentType::Template) && Files::isInPackage(contentPath(path, ".prefab"))) {
        object.prefab = Assets::get<Template>(path);
    } else if (isWanted(ContentType::Picture) && Pictures::current().isKnown(contentPath(path, ".png"))) {
        object.picture = Assets::get<Picture>(path);
    } else if (isWanted(ContentType::Text)) {
        object.text = textInPackage(contentPath(path, ""));
    }
    return object;
}
