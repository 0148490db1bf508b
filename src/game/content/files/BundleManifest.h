#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Which other bundles each bundle needs, directly or not.
using BundleManifest = std::map<std::string, std::vector<std::string>>;

// Where the manifest and the resource list lie: each in a bundle of its own.
inline constexpr const char* manifestBundle = "server_res/StreamingAssets";
inline constexpr const char* resourceListBundle = "public/ns/resource/resources.bytes.unity3d";

std::string manifestBytes(const BundleManifest& manifest);
std::optional<BundleManifest> readManifest(std::string_view bytes);  // none when there is none in them
