/*
 * Packs the recorded files into bundles and works out which other bundles each one needs, by
 * looking for known names in the text of its templates. All files are read and checked in memory
 * first, so an exception there leaves the earlier build in place. Only then is the output folder
 * emptied and filled with the bundles, the resource list and the manifest.
 */
#include "pack/content/buildBundles.h"

#include <set>
#include <stdexcept>

#include "game/content/files/AssetBundle.h"
#include "game/content/files/BundleManifest.h"
#include "game/content/files/GamePath.h"
#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
using Links = std::map<std::string, std::set<std::string>>;  // to bundles, from names or other bundles

// "Assets/ui/star.png" is "ui/star" in a template.
std::string nameInTemplates(const std::string& assetsPath) {
    return fs::path(assetsPath).replace_extension().lexically_relative("Assets");
}

// The bundles of everything that stands between quotes in this text.
void addLinks(std::string_view text, const Links& names, std::set<std::string>& links) {
    // In {"icon": "ui/star"} both "icon" and "ui/star" are looked up, and only known names count.
    // A quote that is never closed runs to the end of the text, which ends the loop.
    for (std::size_t open; (open = text.find('"')) != text.npos;) {
        const std::size_t close = std::min(text.find('"', open + 1), text.size() - 1);
        const auto found = names.find(std::string(text.substr(open + 1, close - open - 1)));
        if (found != names.end()) links.insert(found->second.begin(), found->second.end());
        text.remove_prefix(close + 1);
    }
}

// Goes on only from bundles reached for the first time, so circles come to an end. at() finds each
// one, since buildBundles makes an entry for every record's bundle.
void follow(const std::string& bundle, const Links& links, std::set<std::string>& reached) {
    for (const std::string& next : links.at(bundle)) {
        if (reached.insert(next).second) follow(next, links, reached);
    }
}

BundleManifest manifestOf(const Links& links) {
    BundleManifest manifest;
    for (const auto& [bundle, direct] : links) {
        // The bundle counts as reached from the start and is taken out at the end, so it never
        // needs itself: with a to b, b to c and c to a, a needs b and c.
        std::set<std::string> reached{bundle};
        follow(bundle, links, reached);
        reached.erase(bundle);
        manifest[bundle].assign(reached.begin(), reached.end());
    }
    return manifest;
}
}  // namespace

std::size_t buildBundles(const std::vector<ResourcesMsg>& records, std::string_view resourceList) {
    Links names, links;
    // Filled before any template is read, as one may name files that come later. Files that differ
    // only in their ending share a name, which then leads to the bundles of both.
    for (const ResourcesMsg& record : records) names[nameInTemplates(record.AssetsPath)].insert(record.Path);
    std::map<std::string, AssetBundle> bundles;
    for (const ResourcesMsg& record : records) {
        if (record.Path.find('/') == record.Path.npos)  // version lists name only what lies in folders
            throw std::runtime_error(record.Path + " would reach nobody: it needs a ProfixBundleName");
        const fs::path file = fs::path(record.AssetsPath).lexically_relative("Assets");
        std::string content = readFile(GamePath::DataPath() / file);
        // Makes an entry even for a bundle that needs nothing, so the manifest names it too.
        std::set<std::string>& needed = links[record.Path];
        if (record.FileExtension == ".prefab") addLinks(content, names, needed);
        bundles[record.Path].files.push_back({record.AssetsPath, std::move(content)});
    }
    const fs::path target = GamePath::streamingAssetsPath();
    fs::remove_all(target);
    for (const auto& [name, bundle] : bundles) writeFile(target / name, bundle.bytes());
    const AssetBundle list{{{"resources.bytes", std::string(resourceList)}}};
    writeFile(target / resourceListBundle, list.bytes());
    // Lies at the top under its bare file name, where CreateVersionBase picks it up when all is
    // published.
    writeFile(target / fs::path(manifestBundle).filename(), manifestBytes(manifestOf(links)));
    return bundles.size();
}
