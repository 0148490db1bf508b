/*
 * Answers requests for package content by name, at once or a frame later, and loads scenes under
 * names of their own. The callback forms run the immediate ones from a routine after one frame.
 * Objects are noted by name in one map, scenes in another. A scene's entry first holds this
 * component's own object as a mark that it is on its way, then the root of the scene, and is taken
 * out by unloading.
 */
#include "game/content/pools/AddressablesAssetsHelper.h"

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/object/Object.h"
#include "engine/storage/Files.h"
#include "engine/storage/Json.h"
#include "engine/template/Assets.h"
#include "engine/template/Scenes.h"
#include "engine/template/Template.h"

namespace {
Routine callNextFrame(std::function<void()> call) {
    co_await nextFrame();
    call();
}
}  // namespace

// ---- assets ----

ContentObject AddressablesAssetsHelper::LoadAsset(const std::string& assetName, ContentType type) {
    // The package is asked each time; the map does not serve as a cache here. It keeps the object
    // of the first call, and a repeated name is merely logged.
    ContentObject object = ContentObject::inPackage(assetName, type);
    if (!_objectAsync.try_emplace(assetName, object).second)
        Log::info("The same resource file was loaded earlier : " + assetName);
    return object;
}

void AddressablesAssetsHelper::LoadAsset(const std::string& assetName, ContentType type,
                                         OwnedCall<const ContentObject&> callback) {
    // Everything is captured by value, as the caller's strings may be gone by the next frame.
    start(callNextFrame([=, this] { callback(LoadAsset(assetName, type)); }));
}

std::vector<ContentObject> AddressablesAssetsHelper::FindAssets(const std::vector<std::string>& tags,
                                                                ContentType type) {
    // A missing label file counts as an empty JSON object.
    const Json labels = Json::parse(Files::readPackage("Assets/labels.json").value_or("{}"));
    OrderedMap<std::string, ContentObject> found;  // once, however many of the tags it carries
    for (const std::string& tag : tags) {
        for (const Json& address : labels[tag].items()) {
            const std::string name = address.toText();
            if (const ContentObject object = ContentObject::inPackage(name, type)) found[name] = object;
        }
    }
    std::vector<ContentObject> objects;
    for (const auto& [name, object] : found) objects.push_back(object);
    return objects;
}

void AddressablesAssetsHelper::FindAssets(const std::vector<std::string>& tags, ContentType type,
                                          OwnedCall<const std::vector<ContentObject>&> callback) {
    start(callNextFrame([=, this] { callback(FindAssets(tags, type)); }));
}

void AddressablesAssetsHelper::Clear() {
    // Each turn of the loop takes one scene out of the map, even one that is still on its way, so
    // the loop ends.
    _objectAsync.clear();
    while (!_sceneInstanceAsync.empty()) UnloadSceneAsync(std::string(_sceneInstanceAsync.begin()->first));
}

// ---- scenes ----

void AddressablesAssetsHelper::LoadSceneAsync(const std::string& sceneName, SceneMode mode,
                                              OwnedCall<Object&> callback) {
    // A new name gets a null entry here, and null means free to load.
    Ref<Object>& scene = _sceneInstanceAsync[sceneName];
    if (scene) return;
    // Set before the routine starts, so that a second call within the same frame returns above.
    scene = &object();
    start(loadScene(sceneName, mode, std::move(callback)));
}

Routine AddressablesAssetsHelper::loadScene(std::string name, SceneMode mode, OwnedCall<Object&> callback) {
    co_await nextFrame();
    // Unloading within that frame removes the mark; the lookup then yields a null entry, which
    // differs from it.
    if (_sceneInstanceAsync[name] != &object()) co_return;  // nobody wants it any more
    Object* root = nullptr;
    if (mode == SceneMode::Added) {
        if (const Template* const scene = Assets::get<Template>("Scenes/" + name)) root = &scene->create();
    } else if (Scenes::load(name)) {
        // The id is remembered instead of the old root, which may be gone by the time the new
        // scene shows.
        const int shown = sceneRoot().id();
        co_await waitUntil([shown] { return sceneRoot().id() != shown; });
        root = &sceneRoot();
    }
    // After a failure this stores null, so the name can be asked for again; the callback is not
    // called.
    _sceneInstanceAsync[name] = root;
    if (root) callback(*root);
}

bool AddressablesAssetsHelper::UnloadSceneAsync(const std::string& sceneName) {
    const auto known = _sceneInstanceAsync.extract(sceneName);
    Object* const root = known ? known.mapped().get() : nullptr;
    // The mark is this component's own object, and destroying it would end the helper itself.
    if (root && root != &object() && root != &sceneRoot()) destroy(root);  // there is always a scene
    return root;
}
