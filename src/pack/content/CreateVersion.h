#pragma once
#include <string>

// Puts built bundles into the folder from which a server hands them out, with the version list that the game
// compares. Throws when a file can't be written.
struct CreateVersionBase {
    std::string RootPath;  // that folder; all of its own in it is replaced

    // Lists all files in its sub-folders, and answers with the list's path; "" when there is no such folder.
    std::string SetVersionOnly() const;
    // As often as wanted. False when nothing has been built.
    bool SetVersionOnRebuildAssetBundleAll() const;
    void SetVersionOnRebuildAssetBundleSingle(const std::string& childfolder) const;

private:
    std::string targetOf(const std::string& childDirectory) const;
    void MoveStreamAssetsToPath(const std::string& childDirectory) const;
};
