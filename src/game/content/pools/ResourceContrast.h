/*
 * Fills the resource list mDic and looks names up in it. In the editor InitData reads a file and
 * calls endAction before it returns. Elsewhere it asks WebRequestPool for a bundle, and the list
 * is filled only when the answer comes, so callers must wait for endAction.
 */
#pragma once
#include <optional>
#include <string>

#include "engine/base/Log.h"
#include "engine/object/OwnedCall.h"
#include "game/content/files/FileUtil.h"
#include "game/content/files/GamePath.h"
#include "game/content/files/ResourcesMsgList.h"
#include "game/content/pools/WebRequestPool.h"

// ResourceContrast Create by Tools!
class ResourceContrast {
public:
    ResourcesMsgList mDic;
    std::optional<AssetBundle> resAB;

    // 初始化
    // AssetBundleName: AssetBundleName
    // endAction: 回调函数
    void InitData(const std::string& AssetBundleName, Component& owner, std::function<void()> endAction) {
#ifdef QUILLMARCH_EDITOR
        static_cast<void>(AssetBundleName);
        static_cast<void>(owner);
        Load(FileUtil::ReadFileToByte("Assets/Public/NS/Resource/resources.bytes"));
        if (endAction) endAction();
#else
        // Holds a plain this, so the object must still exist when the answer arrives.
        const auto take = [this, endAction](WWWResultDataAssetBundle& result) {
            // A failed download empties resAB, even if it held a bundle before. Then the error is
            // logged and endAction is not called.
            resAB = std::move(result.DownloadData);
            const AssetBundle::File* const data = resAB ? resAB->find("resources") : nullptr;
            if (!data) return Log::error("no resource list in " + result.Url + ": " + result.ErrorMsg);
            Load(data->content);
            if (endAction) endAction();
        };
        WebRequestPool::Instance().AddAssetBundleTask(
            {GamePath::GetPersistentPathASyn(AssetBundleName), {&owner, take}});
#endif
    }

    // 获取ResourcesMsg
    const ResourcesMsg* GetMsg(const std::string& resourceName) const { return mDic.GetMsg(resourceName); }

private:
    void Load(const std::string& data) { mDic.InitData(data); }
};
