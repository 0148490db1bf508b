/*
 * Makes the files of an asset bundle usable by the engine in three stages. Construction sorts them
 * by kind and decodes the pictures, which needs no engine registry and so can run on a worker.
 * Then show() registers templates and pictures, and LoadAsset hands out what was made. Templates
 * are built when first asked for.
 */
#include "game/content/pools/ContentBundle.h"

#include <deque>
#include <filesystem>

#include "engine/render/Pictures.h"
#include "engine/storage/Files.h"
#include "engine/template/Template.h"
#include "engine/template/unfold.h"
#include "engine/template/values.h"

namespace {
// Endings are compared with their case: "star.png" is a picture, "star.PNG" a text.
ContentType typeOfFile(const std::string& path) {
    const std::string ending = std::filesystem::path(path).extension();
    if (ending == ".prefab") return ContentType::Template;
    return ending == ".png" || ending == ".jpg" ? ContentType::Picture : ContentType::Text;
}

// What has been made from it may point at its parts, so it stays.
const Template* makeTemplate(const std::string& path) {
    // A deque leaves its elements where they are when it grows, so the pointers handed out earlier
    // stay valid.
    static std::deque<Template> made;
    std::optional<Element> root = unfoldTemplate(path);
    return root ? &made.emplace_back(path, std::move(*root)) : nullptr;
}
}  // namespace

std::unique_ptr<ContentBundle> ContentBundle::read(const std::string& file) {
    std::optional<AssetBundle> bundle = AssetBundle::read(Files::read(file).value_or(""));
    return bundle ? std::make_unique<ContentBundle>(std::move(*bundle)) : nullptr;
}

ContentBundle::ContentBundle(AssetBundle bundle) {
    for (AssetBundle::File& file : bundle.files) {
        const ContentType type = typeOfFile(file.path);
        Entry& entry = entries.emplace_back(std::move(file), type);
        if (type == ContentType::Picture) entry.pixels = Pixels::fromFile(entry.file.content);
    }
}

ContentBundle::~ContentBundle() {
    // The lot is 0 until show() runs, so a bundle dropped unshown has nothing to release.
    if (lot > 0) Pictures::current().releaseLot(lot);
}

void ContentBundle::show() {
    lot = Pictures::current().newLot();
    for (Entry& entry : entries) {
        // This must come before LoadAsset, which unfolds the template by its path alone.
        if (entry.type == ContentType::Template) addTemplateFile(entry.file.path, entry.file.content);
        // The content is moved out, so a second show() would replace the text with an empty one.
        if (entry.type == ContentType::Text)
            entry.made.text = std::make_shared<const std::string>(std::move(entry.file.content));
        if (entry.pixels)
            entry.made.picture = Pictures::current().add(entry.file.path, *entry.pixels, {0.5f, 0.5f}, lot);
        // The decoded pixels are freed once the picture has been added.
        entry.pixels.reset();
    }
}

ContentObject ContentBundle::LoadAsset(std::string_view name, ContentType type) {
    for (Entry& entry : entries) {
        // The first match in the bundle's order wins, which matters for Any when a picture and a
        // template share a name.
        if (stemOf(entry.file.path) != name || (type != ContentType::Any && type != entry.type)) continue;
        // A template that can't be unfolded leaves this empty, and the next request tries again.
        if (entry.type == ContentType::Template && !entry.made)
            entry.made.prefab = makeTemplate(entry.file.path);
        return entry.made;
    }
    return {};
}
