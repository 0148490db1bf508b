/*
 * Prepares the next scene while the present one goes on, and changes over when asked. prepare
 * names the groups of pictures, beforeFrame builds the objects once those are loaded, and a later
 * frame starts them if activate was called. After the change, afterFrame fires Scenes::loaded with
 * the new scene's name.
 */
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

    bool prepare(std::string_view name, const std::vector<std::string>& moreGroups) {
        // Only one scene can be in preparation: a new call throws away the one before, even if
        // that was ready.
        drop();
        scene = Assets::get<Template>("Scenes/" + std::string(stemOf(name)));
        if (!scene) return false;
        nextGroups = splitList(scene->root().text("pictures"));
        nextGroups.insert(nextGroups.end(), moreGroups.begin(), moreGroups.end());
        Pictures::current().changeGroups(shownScene, nextGroups);
        step = Step::Pictures;
        // Forgets an earlier activate, so the scene waits until it is asked for; Scenes::load
        // therefore activates after preparing.
        wantsStart = false;
        return true;
    }
    void activate() { wantsStart = true; }

    // Pictures fill the first nine tenths: two of four groups give 0.45. It is 1 once the objects
    // are made, and also when nothing is being prepared.
    float progress() const { return step == Step::Pictures ? 0.9f * shareOfPictures() : 1.0f; }

    void beforeFrame(float) override {
        // Ready is tested before Pictures, so that making and starting never share a frame. In the
        // other order a scene would start in the frame that built it.
        if (step == Step::Ready && wantsStart) start();
        if (step == Step::Pictures && shareOfPictures() == 1.0f) make();
    }
    void onSceneEnd() override {
        Pictures::current().setScene(shownScene = madeScene);
        hasChanged = true;
    }
    void afterFrame() override {
        // The exchange clears the mark before firing, so each change is told once, even if a
        // listener prepares another scene.
        if (!std::exchange(hasChanged, false)) return;
        fire(Scenes::loaded, World::current().sceneRoot().name());
    }

private:
    enum class Step { Idle, Pictures, Ready };

    float shareOfPictures() const {
        const auto isLoaded = [](const std::string& group) { return Pictures::current().isLoaded(group); };
        // When nothing is loading any more it counts as complete, so a group that never arrived
        // can't hold up the scene for ever.
        if (nextGroups.empty() || !Pictures::current().isLoading()) return 1.0f;
        return static_cast<float>(std::count_if(nextGroups.begin(), nextGroups.end(), isLoaded)) /
               static_cast<float>(nextGroups.size());
    }

    void make() {
        // The number of the new scene is set only while its groups and objects are made. Numbers
        // aren't used twice: if scene 2 is dropped, the next one made is 3.
        Pictures::current().setScene(++madeScene);
        for (const std::string& group : nextGroups) Pictures::current().loadGroup(group);
        root = &World::current().prepareScene(scene->name());
        scene->create(root);
        Pictures::current().setScene(shownScene);  // which goes on until the change
        step = Step::Ready;
    }

    void start() {
        // The root is let go of here, or a later drop would delete the scene that is now running.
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
    std::vector<std::string> nextGroups;  // of pictures, which the next scene names
    int shownScene = 0, madeScene = 0;    // by number
    bool wantsStart = false;
    bool hasChanged = false;
};
}  // namespace

bool Scenes::load(std::string_view name) {
    const bool isThere = prepare(name);
    // Harmless if the scene is missing: the step is then Idle, and the next prepare clears the
    // wish.
    activate();
    return isThere;
}

bool Scenes::prepare(std::string_view name, const std::vector<std::string>& moreGroups) {
    return SceneLoader::current().prepare(name, moreGroups);
}
float Scenes::progress() { return SceneLoader::current().progress(); }
void Scenes::activate() { SceneLoader::current().activate(); }
const std::string& Scenes::active() { return World::current().sceneRoot().name(); }
