/*
 * Turns a plan for content into a resource list, written once for the game and once for people,
 * and on request into the C++ source of a class that loads it. Start collects the records of the
 * bundled files and, if wanted, of what is built in, writes the lists, and then fills the source's
 * template with the list's path and the namespace. The bundled records go back to the caller, who
 * packs them.
 */
#include "pack/content/SaveResourcesMsg.h"

#include "game/content/files/GamePath.h"
#include "game/content/files/ResourcesMsgList.h"
#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
// Only {open}, {close} and {list} are places to fill; all other braces are plain C++, so this
// can't serve as a format string. In the written class, a download without a list is logged and
// endAction is not called.
constexpr std::string_view sourceText = R"(#pragma once
#include <optional>
#include <string>

#include "engine/base/Log.h"
#include "engine/object/OwnedCall.h"
#include "game/content/files/FileUtil.h"
#include "game/content/files/GamePath.h"
#include "game/content/files/ResourcesMsgList.h"
#include "game/content/pools/WebRequestPool.h"

{open}// ResourceContrast Create by Tools!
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
        Load(FileUtil::ReadFileToByte("{list}"));
        if (endAction) endAction();
#else
        const auto take = [this, endAction](WWWResultDataAssetBundle& result) {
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
{close})";

// Replaces the first hit only. The place must be in the text, as replace throws when find gives
// npos.
void fill(std::string& text, std::string_view place, const std::string& value) {
    text.replace(text.find(place), place.size(), value);
}

// As it stands between quotes.
std::string escaped(std::string_view text) {
    std::string safe;
    for (const char letter : text) {
        // A path with a backslash, as in a\b, is written a\\b, so the literal reads back as the
        // same path.
        if (letter == '"' || letter == '\\') safe += '\\';
        safe += letter;
    }
    return safe;
}

// "Assets.Scripts.Load" becomes "Assets::Scripts::Load"; the loop ends because what it puts in has
// no dot.
std::string cppName(std::string nameSpace) {
    for (std::size_t dot; (dot = nameSpace.find('.')) != nameSpace.npos;) nameSpace.replace(dot, 1, "::");
    return nameSpace;
}
}  // namespace

std::string resourceContrastSource(const std::string& listFile, const std::string& nameSpace) {
    const std::string name = cppName(nameSpace);
    std::string source(sourceText);
    fill(source, "{open}", name.empty() ? "" : "namespace " + name + " {\n");
    fill(source, "{close}", name.empty() ? "" : "}  // namespace " + name + "\n");
    // Comes last, so that a path which happens to contain "{close}" isn't filled in itself.
    fill(source, "{list}", escaped(listFile));
    return source;
}

std::vector<ResourcesMsg> SaveResourcesMsgBase::Start() const {
    std::vector<std::string> ignored;
    for (const std::string& part : ExceptResourcesLists) ignored.push_back(GamePath::withSlashes(part));
    ResourcesMsgList list(ignored);
    std::vector<ResourcesMsg> bundled = AssetBundleNameEditor::SetAssetBundleName(ParsePathClasses);
    list.AddKeys(bundled);
    // These go into the list alone: they aren't in the returned records, from which bundles are
    // made.
    if (ContainResources) list.AddKeys(AssetBundleNameEditor::SetResourcesMsg());

    // The build command reads this file again after Start, to put it into a bundle.
    const fs::path listFile = fs::path(GamePath::withSlashes(SheetSavePath)) / "resources.bytes";
    writeFile(listFile, list.GetBytes());
    writeFile(fs::path(GamePath::withSlashes(SheetSavePathTxt)) / "resources.txt", list.GetStr());
    if (!CsCodeSaveDirectory.empty()) {
        writeFile(fs::path(GamePath::withSlashes(CsCodeSaveDirectory)) / "ResourceContrast.h",
                  resourceContrastSource(GamePath::GetImportPath(listFile.string()), CsNameSpace));
    }
    return bundled;
}
