#include "engine/template/Assets.h"

#include <algorithm>
#include <array>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/template/Template.h"
#include "engine/template/values.h"

namespace {
struct AssetType {
    std::string_view name;
    std::string_view ending;
    const void* (*find)(const std::string& path);
};

constexpr std::array<AssetType, 1> types{{
    {"Template", ".prefab", [](const std::string& path) -> const void* { return Template::find(path); }},
}};

const AssetType* typeNamed(std::string_view name) {
    const auto found = std::find_if(types.begin(), types.end(), [name](const AssetType& type) { return type.name == name; });
    return found == types.end() ? nullptr : &*found;
}

// By path. What could not be loaded stands there, too, so that it is asked for only once.
std::unordered_map<std::string, const void*>& loaded() {
    static std::unordered_map<std::string, const void*> assets;
    return assets;
}

const void* loadNow(const AssetType& type, const std::string& path) {
    const auto [place, isNew] = loaded().try_emplace(path, nullptr);
    if (!isNew) return place->second;
    const void* const asset = type.find(path);  // may load others, which moves the places
    if (!asset) Log::errorOnce("there is no " + path);
    return loaded()[path] = asset;
}

// Requests that wait for the next frame.
class AssetQueue : public WorldPart {
public:
    struct Request {
        bool hasOwner;
        Ref<Component> owner;
        const AssetType* type;
        std::string path;
        Assets::Done done;
    };

    int order() const override { return -50; }
    void beforeFrame(float) override {
        std::vector<Request> now;
        now.swap(waiting);  // what the answers ask for comes with the next frame
        for (const Request& request : now) answer(request);
    }

    std::vector<Request> waiting;

private:
    static void answer(const Request& request) {
        const void* const asset = loadNow(*request.type, request.path);
        if (request.hasOwner && !request.owner) return;
        try {
            request.done(asset);
        } catch (const std::exception& error) {
            Log::errorOnce("answer to the load of " + request.path + ": " + error.what());
        }
    }
};
}  // namespace

const void* Assets::get(std::string_view type, std::string_view path) {
    const AssetType* const known = typeNamed(type);
    return known ? loadNow(*known, contentPath(path, known->ending)) : nullptr;
}

bool Assets::hasType(std::string_view type) { return typeNamed(type) != nullptr; }

void Assets::load(Component* owner, std::string_view type, std::string_view path, Done done) {
    const AssetType* const known = typeNamed(type);
    if (!known) return Log::errorOnce("content of type " + std::string(type) + " can't be loaded");
    std::string full = contentPath(path, known->ending);
    if (const auto found = loaded().find(full); found != loaded().end()) return done(found->second);
    World::current().part<AssetQueue>().waiting.push_back({owner != nullptr, owner, known, std::move(full), std::move(done)});
}

void Assets::release(std::string_view path) { loaded().erase(std::string(path)); }
void Assets::releaseAll() { loaded().clear(); }
