#pragma once
#include <future>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/content/files/BundleManifest.h"
#include "game/content/pools/ObjectSave.h"
#include "game/content/pools/ResourceContrast.h"
#include "game/core/MonoSingleton.h"

// Loads content by its name, wherever it lies: built in, or in a bundle, with all bundles that it needs. What
// has been loaded stays until no group uses it any more.
//     pool.Init(false);  // then waits for events::contentReady
//     icon->setPicture(pool.Spawn("star", "shop").picture);
class PoolManager : public MonoSingleton<PoolManager> {
public:
    static constexpr const char* mStaticSourceGroup = "StaticSourceGroupNotDestroy";

    // Reads what there is. Once more after a download: isReLoad.
    void Init(bool isReLoad);
    const ResourcesMsg* GetMsg(const std::string& name) const { return mContrast.mDic.GetMsg(name); }

    // None when it can't be loaded. With isInstantiate a new copy in the scene, which only templates have.
    ContentObject Spawn(const std::string& itemName, const std::string& poolName,
                        ContentType type = ContentType::Any, bool isInstantiate = false);
    // Without holding up the game. Pictures are handed out themselves, and nobody is called for a name that
    // isn't known.
    void SpawnAsync(const std::string& itemName, const std::string& poolName, ContentType type,
                    bool isInstantiate, OwnedCall<const ContentObject&> callBack);

    // ---- whole bundles, before they are needed ----
    void Load(const std::string& resName, const std::string& group);  // that of a name
    void LoadSource(const std::string& path, const std::string& group);
    void LoadStaticSource(const std::string& path) { LoadSource(path, mStaticSourceGroup); }
    ContentObject SpawnStaticSource(const std::string& itemName, const std::string& path, ContentType type) {
        return mSaveObjs.GetSource(path, itemName, type);
    }

    void UnLoadGroup(const std::string& group) { mSaveObjs.DeleteGroup(group); }
    void DestroyPoolExcept(std::vector<std::string> poolName = {});  // and the static one

private:
    void takeManifest();
    std::vector<std::string> GetDepends(const std::string& bundle) const;
    const ResourcesMsg* find(const std::string& resName) const;
    ContentObject loadBuiltIn(const ResourcesMsg& msg, const std::string& group, ContentType type);
    Routine load(std::string resName, std::string group, ContentType type,
                 OwnedCall<const ContentObject&> callBack);
    Routine loadBundle(std::string name, std::string group);
    bool isBeingLoaded(const std::string& bundle) const;

    ResourceContrast mContrast;
    BundleManifest manifest;
    ObjectSave mSaveObjs;
    std::map<std::string, std::future<std::unique_ptr<ContentBundle>>> loading;  // once, whoever waits
};
