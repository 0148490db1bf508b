#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "game/content/files/ResourcesMsg.h"

// A folder whose files share bundles: all of them one, or those of each folder in it one.
struct DataMultiplySet {
    std::string Path;  // below the source folder
    bool IsTotalInOne = false;
};

// A folder of content, and how its files are spread over bundles.
struct AssetbundleNameEditorBase {
    std::string SourcePath{};        // below the data path
    std::string ProfixBundleName{};  // stands before each bundle's name
    std::vector<DataMultiplySet> MultiplyPaths{};
    bool AllMultiply = false;  // bundles are named by the files alone
    // Told of each file, as "Assets/ui/star.png", and its bundle.
    std::function<void(const std::string& path, const std::string& bundle)> SetAssetBundleName{};

    void CheckPath();                                                     // brings all paths into one form
    std::string bundleOf(std::string_view file, bool& isMultiply) const;  // a path below the source folder
};

// Decides the bundle of every file. Folders outside the data path are refused: it throws then.
namespace AssetBundleNameEditor {
void ClearAssetBundleName(const std::string& sourcePath,
                          const std::function<void(const std::string& path)>& clearAction);
std::vector<ResourcesMsg> SetAssetBundleName(AssetbundleNameEditorBase editor);
std::vector<ResourcesMsg> SetAssetBundleName(const std::vector<AssetbundleNameEditorBase>& editors);
std::vector<ResourcesMsg> SetResourcesMsg();  // of what is built in
}  // namespace AssetBundleNameEditor
