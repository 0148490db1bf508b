#pragma once
#include <string>
#include <vector>

#include "engine/object/OwnedCall.h"
#include "game/content/pools/ContentObject.h"

// Loads content by its address and scenes by their names, whatever holds them. What waits answers in a later
// frame.
class IAssetsHelper : public Component {
public:
    enum class SceneMode { Single, Added };  // in place of the scene that is shown, or beside it

    virtual std::vector<std::string> AllAssetPaths() const = 0;          // none when it can't tell
    virtual void SetResource(const OwnedCall<>& callback) = 0;           // called when it may be used
    virtual void Preload(const OwnedCall<float>& progressCallback) = 0;  // from 0 to 1

    virtual void LoadAsset(const std::string& assetName, ContentType type,
                           OwnedCall<const ContentObject&> callback) = 0;
    virtual ContentObject LoadAsset(const std::string& assetName, ContentType type) = 0;
    // All that carry one of the tags. They are not unloaded by name.
    virtual std::vector<ContentObject> FindAssets(const std::vector<std::string>& tags, ContentType type) = 0;
    virtual void FindAssets(const std::vector<std::string>& tags, ContentType type,
                            OwnedCall<const std::vector<ContentObject>&> callback) = 0;
    virtual void UnloadAsset(const std::string& assetName) = 0;
    virtual void UnloadAssetBunlde(const std::string& assetBundleName, bool unload) = 0;

    // Nothing happens, and nobody is called, when that scene is there or on its way.
    virtual void LoadSceneAsync(const std::string& sceneName, SceneMode mode,
                                OwnedCall<Object&> callback) = 0;
    virtual bool UnloadSceneAsync(const std::string& sceneName) = 0;  // false when it is not there
    virtual void Clear() = 0;
};
