/*
 * Stores which bundles need which others as a JSON object, bundle name to list of names, in the
 * single file of an asset bundle. Both directions find that file by assetName, so a manifest is
 * read only from a bundle that has a file of this name.
 */
#include "game/content/files/BundleManifest.h"

#include "engine/storage/Json.h"
#include "game/content/files/AssetBundle.h"

namespace {
constexpr const char* assetName = "AssetBundleManifest";
}

std::string manifestBytes(const BundleManifest& manifest) {
    Json::Members members;
    for (const auto& [bundle, needed] : manifest) members.emplace_back(bundle, needed);
    return AssetBundle{{{assetName, Json(std::move(members)).compact()}}}.bytes();
}

std::optional<BundleManifest> readManifest(std::string_view bytes) {
    const std::optional<AssetBundle> bundle = AssetBundle::read(bytes);
    // Points into the bundle above, which has to outlive it.
    const AssetBundle::File* const asset = bundle ? bundle->find(assetName) : nullptr;
    const Json list = asset ? Json::parse(asset->content) : Json();
    if (!list.isObject()) return std::nullopt;
    BundleManifest manifest;
    for (const auto& [name, needed] : list.members()) {
        // An entry comes into being with its first needed bundle, so one that needs none is absent
        // from the result.
        for (const Json& other : needed.items()) manifest[name].push_back(other.toText());
    }
    return manifest;
}
