#include "engine/template/Scenes.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/values.h"

namespace {
// Takes a step a frame: load the pictures, make the objects, change.
class SceneLoader : public WorldPart {
public:
    static SceneLoader& current() { return World::current().part<SceneLoader>(); }
    ~SceneLoader() override { drop(); }

    bool prepare(std::string_view name) {
        drop();
        scene = Assets::get<Template>("Scenes/" + std::string(stemOf(name)));
        if (!scene) return false;
        nextGroups = splitList(scene->root().text("pictures"));
        for (const std::string& group : nextGroups) Pictures::current().loadGroup(group);
        step = Step::Pictures;
        wantsStart = false;
        return true;
    }
    void activate() { wantsStart = true; }

    float progress() const {
        if (step == Step::Pictures) return 0.9f * shareOfPictures();
        return step == Step::Make ? 0.9f : 1.0f;
    }

    void beforeFrame(float) override {
        if (step == Step::Make) return make();
        if (step == Step::Pictures && shareOfPictures() == 1.0f) step = Step::Make;
        if (step == Step::Ready && wantsStart) start();
    }
    void onSceneEnd() override { hasChanged = true; }
    void afterFrame() override {
        if (!std::exchange(hasChanged, false)) return;
        fire(Scenes::loaded, World::current().sceneRoot().name());
    }

private:
    enum class Step { Idle, Pictures, Make, Ready };

    float shareOfPictures() const {
        const auto isLoaded = [](const std::string& group) { return Pictures::current().isLoaded(group); };
        if (nextGroups.empty() || !Pictures::current().isLoading()) return 1.0f;
        return static_cast<float>(std::count_if(nextGroups.begin(), nextGroups.end(), isLoaded)) /
               static_cast<float>(nextGroups.size());
    }

    void make() {
        root = &World::current().prepareScene(scene->name());
        scene->create(root);
        step = Step::Ready;
    }

    void start() {
        for (const std::string& group : groups) {
            if (std::find(nextGroups.begin(), nextGroups.end(), group) == nextGroups.end()) {
                Pictures::current().releaseGroup(group);
            }
        }
        groups = std::move(nextGroups);
        World::current().changeScene(*std::exchange(root, nullptr));
        step = Step::Idle;
    }

    void drop() {
        delete std::exchange(root, nullptr);  // nothing of it has ever started
        step = Step::Idle;
    }

    Step step = Step::Idle;
    const Template* scene = nullptr;
    Object* root = nullptr;
    std::vector<std::string> groups, nextGroups;  // of pictures: the active scene's, and the next one's
    bool wantsStart = false;
    bool hasChanged = false;
};
}  // namespace

bool Scenes::load(std::string_view name) {
    const bool isThere = prepare(name);
    activate();
    return isThere;
}

bool Scenes::prepare(std::string_view name) {
    return SceneLoader::current().prepare(name);
}
float Scenes::progress() {
    return SceneLoader::current().progress();
}
void Scenes::activate() {
    SceneLoader::current().activate();
}
const std::string& Scenes::active() {
    return World::current().sceneRoot().name();
}
