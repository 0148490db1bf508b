#pragma once
#include <unordered_map>

#include "game/content/pools/IAssetsHelper.h"

// The content of the package. An address is a content path without its ending, "ui/star"; the file
// Assets/labels.json may give labels to addresses: {"shop": ["ui/star", "ui/card"]}.
class AddressablesAssetsHelper : public IAssetsHelper {
public:
    std::vector<std::string> AllAssetPaths() const override { return {}; }
    void SetResource(const OwnedCall<>& callback) override { callback(); }
    void Preload(const OwnedCall<float>& progressCallback) override { progressCallback(1.0f); }

    void LoadAsset(const std::string& assetName, ContentType type,
                   OwnedCall<const ContentObject&> callback) override;
    ContentObject LoadAsset(const std::string& assetName, ContentType type) override;
    std::vector<ContentObject> FindAssets(const std::vector<std::string>& tags, ContentType type) override;
    void FindAssets(const std::vector<std::string>& tags, ContentType type,
                    OwnedCall<const std::vector<ContentObject>&> callback) override;
    void UnloadAsset(const std::string& assetName) override { _objectAsync.erase(assetName); }
    void UnloadAssetBunlde(const std::string&, bool) override {}

    void LoadSceneAsync(const std::string& sceneName, SceneMode mode, OwnedCall<Object&> callback) override;
    bool UnloadSceneAsync(const std::string& sceneName) override;
    void Clear() override;

private:
    Routine loadScene(std::string name, SceneMode mode, OwnedCall<Object&> callback);

    std::unordered_map<std::string, ContentObject> _objectAsync;       // the first one of each name
    std::unordered_map<std::string, Ref<Object>> _sceneInstanceAsync;  // our own: it is on its way
};
