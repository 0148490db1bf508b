/*
 * Turns content paths into full ones and hands out the templates and pictures behind them.
 * Templates are remembered in one map, which get fills and load asks first; a load that finds
 * nothing there waits in TemplateQueue for a later frame. Pictures are left to Pictures
 * altogether.
 */
#include "engine/template/Assets.h"

#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/template/Template.h"
#include "engine/template/unfold.h"
#include "engine/template/values.h"

namespace {
// By path. Missing ones stand there, too, so that their files are looked for only once.
std::unordered_map<std::string, const Template*>& loadedTemplates() {
    static std::unordered_map<std::string, const Template*> templates;
    return templates;
}

std::string templatePath(std::string_view path) { return contentPath(path, ".prefab"); }
std::string picturePath(std::string_view path) { return contentPath(path, ".png"); }

// Requests that wait for the next frame.
class TemplateQueue : public WorldPart {
public:
    struct Request {
        std::string path;
        OwnedCall<const Template*> done;
    };

    int order() const override { return -50; }
    void beforeFrame(float) override {
        std::vector<Request> now;
        now.swap(waiting);  // what the answers ask for comes with the next frame
        // Two requests for one path read it only once, since the second finds it in the map. A
        // missing template answers with null.
        for (const Request& request : now) request.done(Assets::get<Template>(request.path));
    }

    std::vector<Request> waiting;
};
}  // namespace

template <>
const Template* Assets::get(std::string_view path) {
    // The map goes by the full path, so the short and the long form of a path share one entry.
    const std::string full = templatePath(path);
    const auto known = loadedTemplates().find(full);
    if (known != loadedTemplates().end()) return known->second;
    const Template* const found = Template::find(full);
    if (!found) Log::errorOnce("there is no " + full);
    // A null is stored like any other result; without it each call would search for the missing
    // file again.
    return loadedTemplates()[full] = found;
}

template <>
const Picture* Assets::get(std::string_view path) {
    return Pictures::current().use(picturePath(path));
}

template <>
void Assets::load(std::string_view path, OwnedCall<const Template*> done) {
    std::string full = templatePath(path);
    const auto known = loadedTemplates().find(full);
    // This holds for a template known to be missing, too: it answers null at once instead of
    // waiting.
    if (known != loadedTemplates().end()) return done(known->second);
    World::current().part<TemplateQueue>().waiting.push_back({std::move(full), std::move(done)});
}

template <>
void Assets::load(std::string_view path, OwnedCall<const Picture*> done) {
    Pictures::current().load(picturePath(path), std::move(done));
}

void Assets::releaseAll() {
    // The empty map is what makes load wait again, and it also gives missing templates another
    // chance to be found.
    loadedTemplates().clear();
    forgetTemplateFiles();
}
