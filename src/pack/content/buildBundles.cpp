#include "pack/content/buildBundles.h"

#include <set>

#include "game/content/files/AssetBundle.h"
#include "game/content/files/BundleManifest.h"
#include "game/content/files/GamePath.h"
#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
using Links = std::map<std::string, std::set<std::string>>;  // from bundle to bundle

// "Assets/ui/star.png" is "ui/star" in a template.
std::string nameInTemplates(const std::string& assetsPath) {
    return fs::path(assetsPath).replace_extension().lexically_relative("Assets");
}

// The bundles of everything that stands between quotes in this text.
void addLinks(std::string_view text, const std::map<std::string, std::string>& bundles,
              std::set<std::string>& links) {
    for (std::size_t open; (open = text.find('"')) != text.npos;) {
        const std::size_t close = std::min(text.find('"', open + 1), text.size() - 1);
        const auto found = bundles.find(std::string(text.substr(open + 1, close - open - 1)));
        if (found != bundles.end()) links.insert(found->second);
        text.remove_prefix(close + 1);
    }
}

void follow(const std::string& bundle, const Links& links, std::set<std::string>& reached) {
    for (const std::string& next : links.at(bundle)) {
        if (reached.insert(next).second) follow(next, links, reached);
    }
}

BundleManifest manifestOf(const Links& links) {
    BundleManifest manifest;
    for (const auto& [bundle, direct] : links) {
        std::set<std::string> reached{bundle};
        follow(bundle, links, reached);
        reached.erase(bundle);
        manifest[bundle].assign(reached.begin(), reached.end());
    }
    return manifest;
}
}  // namespace

std::size_t buildBundles(const std::vector<ResourcesMsg>& records, std::string_view resourceList) {
    const fs::path target = GamePath::streamingAssetsPath();
    std::map<std::string, std::string> bundleOf;
    for (const ResourcesMsg& record : records) {
        if (!record.inResources) bundleOf[nameInTemplates(record.AssetsPath)] = record.Path;
    }
    std::map<std::string, AssetBundle> bundles;
    Links links;
    for (const ResourcesMsg& record : records) {
        if (record.inResources) continue;
        const fs::path file = fs::path(record.AssetsPath).lexically_relative("Assets");
        std::string content = readFile(GamePath::DataPath() / file);
        std::set<std::string>& needed = links[record.Path];
        if (record.FileExtension == ".prefab") addLinks(content, bundleOf, needed);
        bundles[record.Path].files.push_back({record.AssetsPath, std::move(content)});
    }
    fs::remove_all(target);
    for (const auto& [name, bundle] : bundles) writeFile(target / name, bundle.bytes());
    writeFile(target / resourceListBundle,
              AssetBundle{{{"resources.bytes", std::string(resourceList)}}}.bytes());
    writeFile(target / fs::path(manifestBundle).filename(), manifestBytes(manifestOf(links)));
    return bundles.size();
}
