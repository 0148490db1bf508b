#include "engine/template/Scenes.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"
#include "engine/template/Assets.h"
#include "engine/template/Template.h"
#include "engine/template/values.h"

namespace {
// First come the pictures, then the objects, and a frame later the change.
class SceneLoader : public WorldPart {
public:
    static SceneLoader& current() { return World::current().part<SceneLoader>(); }
    ~SceneLoader() override { drop(); }

    bool prepare(std::string_view name) {
        drop();
        scene = Assets::get<Template>("Scenes/" + std::string(stemOf(name)));
        if (!scene) return false;
        nextGroups = splitList(scene->root().text("pictures"));
        changePictures();
        step = Step::Pictures;
        wantsStart = false;
        return true;
    }
    void activate() { wantsStart = true; }

    float progress() const { return step == Step::Pictures ? 0.9f * shareOfPictures() : 1.0f; }

    void beforeFrame(float) override {
        if (step == Step::Ready && wantsStart) start();
        if (step == Step::Pictures && shareOfPictures() == 1.0f) make();
    }
    void onSceneEnd() override { hasChanged = true; }
    void afterFrame() override {
        if (!std::exchange(hasChanged, false)) return;
        fire(Scenes::loaded, World::current().sceneRoot().name());
    }

private:
    enum class Step { Idle, Pictures, Ready };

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

    // What neither this scene nor the next one shows makes room first. Others stay, also while a scene that
    // only shows the loading stands between two that want the same.
    void changePictures() {
        const auto isIn = [](const std::vector<std::string>& groups, const std::string& group) {
            return std::find(groups.begin(), groups.end(), group) != groups.end();
        };
        std::erase_if(loadedGroups, [&](const std::string& group) {
            if (isIn(groups, group) || isIn(nextGroups, group)) return false;
            Pictures::current().releaseGroup(group);
            return true;
        });
        for (const std::string& group : nextGroups) {
            if (!isIn(loadedGroups, group)) loadedGroups.push_back(group);
            Pictures::current().loadGroup(group);
        }
    }

    void start() {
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
    std::vector<std::string> loadedGroups;        // these, and those of scenes before
    bool wantsStart = false;
    bool hasChanged = false;
};
}  // namespace

bool Scenes::load(std::string_view name) {
    const bool isThere = prepare(name);
    activate();
    return isThere;
}

bool Scenes::prepare(std::string_view name) { return SceneLoader::current().prepare(name); }
float Scenes::progress() { return SceneLoader::current().progress(); }
void Scenes::activate() { SceneLoader::current().activate(); }
const std::string& Scenes::active() { return World::current().sceneRoot().name(); }
