/*
 * Turns resource names into objects. The resource list tells whether a name lies in the package or
 * in a bundle, the manifest names the bundles it depends on, and the store keeps what is loaded
 * under the groups that use it. Init must have brought in both lists before bundles are asked for.
 * Spawn and Load read files on the spot, while SpawnAsync reads bundles on workers and lets
 * requests for the same bundle share one read.
 */
#include "game/content/pools/PoolManager.h"

#include "engine/base/Log.h"
#include "game/content/files/FileUtil.h"
#include "game/content/files/GamePath.h"
#include "game/core/names/events/content.h"

namespace {
constexpr const char* builtInFolder = "Resources/";

// Names of bundles come from downloaded lists.
std::string fileOf(const std::string& bundle) {
    return GamePath::isContentPath(bundle) ? FileUtil::GetPersisPathSynchronize(bundle) : "";
}
}  // namespace

// ---- the lists ----

void PoolManager::Init(bool isReLoad) {
    if (isReLoad) {
        mContrast.resAB.reset();
        // Until the new manifest is taken, GetDepends then answers with no dependencies.
        manifest.clear();
    }
    mContrast.InitData(resourceListBundle, *this, [this] { takeManifest(); });
}

void PoolManager::takeManifest() {
    const std::string file = fileOf(manifestBundle);
    std::optional<BundleManifest> known = readManifest(FileUtil::ReadFileToByte(file));
    // On failure the manifest stays as it was, and contentReady is not fired.
    if (!known) return Log::error("there is no manifest in " + file);
    manifest = std::move(*known);
    fire(events::contentReady, true);
}

const ResourcesMsg* PoolManager::find(const std::string& resName) const {
    const ResourcesMsg* const msg = GetMsg(resName);
    if (!msg) Log::error("资源配置表没有该资源" + resName);
    return msg;
}

// Returns a copy, which stays good for a waiting routine even when the manifest is replaced.
std::vector<std::string> PoolManager::GetDepends(const std::string& bundle) const {
    const auto known = manifest.find(bundle);
    return known == manifest.end() ? std::vector<std::string>() : known->second;
}

// ---- at once ----

ContentObject PoolManager::Spawn(const std::string& itemName, const std::string& poolName, ContentType type,
                                 bool isInstantiate) {
    ContentObject object;
    const bool isNamed = !itemName.empty() && !poolName.empty();
    // An empty name skips the lookup, so it is logged as a failed load but not as missing from the
    // list.
    if (const ResourcesMsg* const msg = isNamed ? find(itemName) : nullptr) {
        if (msg->inResources) {
            object = loadBuiltIn(*msg, poolName, type);
        } else {
            LoadSource(msg->Path, poolName);
            object = mSaveObjs.GetSource(msg->Path, itemName, type);
        }
    }
    if (!object) Log::info("加载失败：itemName = " + itemName + ", poolName = " + poolName);
    // For an instance only templates give a result, as copied() is empty for the rest.
    return isInstantiate ? object.copied() : object;
}

ContentObject PoolManager::loadBuiltIn(const ResourcesMsg& msg, const std::string& group, ContentType type) {
    // The key is the path alone, so the type of the first load decides what later requests get. A
    // failed load is not stored and is tried again next time.
    if (!mSaveObjs.CheckExsit(msg.Path)) {
        mSaveObjs.SaveSource(group, msg.Path, ContentObject::inPackage(builtInFolder + msg.Path, type));
    } else {
        mSaveObjs.AddGroup(group, msg.Path);
    }
    return mSaveObjs.GetSource(msg.Path, msg.Name, type);
}

void PoolManager::Load(const std::string& resName, const std::string& group) {
    const ResourcesMsg* const msg = find(resName);
    // Built-in resources are left to Spawn, which loads them when they are needed.
    if (msg && !msg->inResources) LoadSource(msg->Path, group);
}

void PoolManager::LoadSource(const std::string& path, const std::string& group) {
    std::vector<std::string> bundles = GetDepends(path);
    // The bundle itself comes last, after those whose pictures and templates it may name. Just the
    // manifest's list for this bundle is followed, not the lists of its dependencies.
    bundles.push_back(path);
    for (const std::string& name : bundles) {
        if (mSaveObjs.CheckExsit(name)) {
            mSaveObjs.AddGroup(group, name);
            continue;
        }
        const std::string file = fileOf(name);
        std::unique_ptr<ContentBundle> bundle = ContentBundle::read(file);
        if (!bundle) Log::error((name == path ? "没有加载到ab包：" : "没有加载到subab包：") + file);
        // A null bundle is ignored by the store, so one missing dependency doesn't stop the
        // others.
        mSaveObjs.SaveSource(group, name, std::move(bundle));
    }
}

// ---- while the game goes on ----

void PoolManager::SpawnAsync(const std::string& itemName, const std::string& poolName, ContentType type,
                             bool isInstantiate, OwnedCall<const ContentObject&> callBack) {
    const auto take = [itemName, isInstantiate, callBack](const ContentObject& object) {
        if (!object) Log::error("加载失败:" + itemName);
        // A picture is handed over as it is, since copied() would give an empty object for it.
        callBack(isInstantiate && !object.picture ? object.copied() : object);
    };
    start(load(itemName, poolName, type, {this, take}));
}

Routine PoolManager::load(std::string resName, std::string group, ContentType type,
                          OwnedCall<const ContentObject&> callBack) {
    const ResourcesMsg* const known = find(resName);
    // A name missing from the list ends the routine without calling back; a failed load does call
    // back, with an empty object.
    if (!known) co_return;
    const ResourcesMsg msg = *known;  // the list may be read anew meanwhile
    ContentObject object;
    if (msg.inResources) {
        if (!mSaveObjs.CheckExsit(msg.Path)) co_await nextFrame();
        object = loadBuiltIn(msg, group, type);
    } else {
        const std::vector<std::string> needed = GetDepends(msg.Path);
        // One after the other, so the dependencies are shown before the bundle that names them.
        for (const std::string& name : needed) co_await loadBundle(name, group);
        co_await loadBundle(msg.Path, group);
        object = mSaveObjs.GetSource(msg.Path, resName, type);
    }
    if (!object) Log::error("加载失败：" + msg.ToString());
    callBack(object);
}

Routine PoolManager::loadBundle(std::string name, std::string group) {
    while (!mSaveObjs.CheckExsit(name)) {  // who took it before us may have let it go again
        // If two requests want "ui", the first starts the read and both wait. The first to wake
        // takes the future and saves the bundle; the other then finds it stored and adds its own
        // group below.
        if (!loading.contains(name))
            loading[name] = std::async(std::launch::async, ContentBundle::read, fileOf(name));
        co_await waitUntil([this, &name] { return !isBeingLoaded(name); });
        if (auto done = loading.extract(name)) {
            // Saving, and with it show(), happens in this routine and not on the worker. A failed
            // read gives null, which is not stored, and the break keeps this request from reading
            // forever.
            mSaveObjs.SaveSource(group, name, done.mapped().get());
            break;
        }
    }
    // After a failed read the bundle is absent, and the group must not be tied to it.
    if (mSaveObjs.CheckExsit(name)) mSaveObjs.AddGroup(group, name);
}

bool PoolManager::isBeingLoaded(const std::string& bundle) const {
    const auto found = loading.find(bundle);
    // Also false when the entry is gone, which wakes those who waited while another request took
    // the result.
    return found != loading.end() &&
           found->second.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
}

// ---- letting go ----

void PoolManager::DestroyPoolExcept(std::vector<std::string> poolName) {
    // The static group is always spared, whatever the caller lists.
    poolName.emplace_back(mStaticSourceGroup);
    mSaveObjs.DeleteGroupExcept(poolName);
}
