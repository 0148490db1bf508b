#pragma once
#include <string>
#include <vector>

#include "pack/content/AssetBundleNameEditor.h"

// What the resource list is made of, and where it goes.
struct SaveResourcesMsgBase {
    std::vector<std::string> ExceptResourcesLists{};  // parts of paths that are left out
    std::string SheetSavePath{};                      // for resources.bytes
    std::string SheetSavePathTxt{};                   // for resources.txt, which people read
    std::vector<AssetbundleNameEditorBase> ParsePathClasses{};
    bool ContainResources = true;       // lists what is built in, too
    std::string CsCodeSaveDirectory{};  // for the source of ResourceContrast; empty: it stays as it is
    std::string CsNameSpace{};          // "Assets.Scripts.Load"

    // Writes them all, and answers with the files that belong into bundles: also those that the list leaves
    // out or that share a name, as templates may use them. Throws when that can't be done.
    std::vector<ResourcesMsg> Start() const;
};

// The class ResourceContrast as C++. In a build with QUILLMARCH_EDITOR it reads the list from this file.
std::string resourceContrastSource(const std::string& listFile, const std::string& nameSpace);
