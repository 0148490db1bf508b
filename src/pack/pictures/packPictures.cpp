#include "pack/pictures/packPictures.h"

#include <fmt/format.h>
#include <zstd.h>

#include <algorithm>
#include <stdexcept>
#include <tuple>

#include "pack/package/Command.h"
#include "pack/package/inParallel.h"
#include "pack/pictures/Atlas.h"
#include "pack/pictures/Drawing.h"
#include "pack/pictures/drawOnce.h"

namespace fs = std::filesystem;

namespace {
std::uint64_t waysToDraw(const fs::path& project) {
    return fingerprintOfFolder(project / "src/pack/pictures");
}

// Everything that a picture may depend on: the modules, the list of monsters, the versions of the icon
// packages, and how they are drawn.
std::uint64_t sourceOfPictures(const fs::path& project) {
    std::uint64_t source = fingerprintOfFolder(project / "assets/pictures") ^ waysToDraw(project);
    source = fingerprint(readFile(project / "assets/Juese/families.xml"), source);
    for (const char* icons : {"noto", "game-icons"}) {
        const fs::path version = project / "node_modules/@iconify-json" / icons / "package.json";
        if (fs::exists(version)) source = fingerprint(readFile(version), source);
    }
    return source;
}

std::vector<Drawing> describeAll(const fs::path& project) {
    const fs::path modules = project / "assets/pictures";
    return readDrawings(outputOf({"node", (modules / "draw/describe.mjs").string(), modules.string()}));
}

using Groups = std::map<std::string, std::vector<Drawing*>>;

Groups grouped(std::vector<Drawing>& drawings) {
    Groups groups;
    for (Drawing& drawing : drawings) groups[drawing.group].push_back(&drawing);
    return groups;
}

std::uint64_t sourceOf(const std::vector<Drawing*>& members, std::uint64_t source) {
    for (const Drawing* member : members) source = (source ^ member->source) * 0x100000001B3ull;
    return source;
}

std::string lineOf(const Drawing& one, const Atlas::Place& place) {
    return fmt::format("{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}\t{}{}\n", one.path, place.page,
                       place.x, place.y, one.image.width, one.image.height, one.width, one.height, one.left,
                       one.top, one.pivot[0], one.pivot[1], fmt::join(one.borders, "\t"), one.detail,
                       one.isDirected ? "\tdirected" : "");
}

// The page and its smaller levels in one piece.
std::string packedPage(const Image& page) {
    std::string levels(page.bytes());
    for (Image level = page.half(); level.width >= Atlas::smallestLevel; level = level.half())
        levels += level.bytes();
    std::string packed(ZSTD_compressBound(levels.size()), '\0');
    const std::size_t size = ZSTD_compress(packed.data(), packed.size(), levels.data(), levels.size(), 5);
    if (ZSTD_isError(size)) throw std::runtime_error(ZSTD_getErrorName(size));
    packed.resize(size);
    return packed;
}

std::vector<Package::File> filesOfGroup(const std::string& group, std::vector<Drawing*> drawings) {
    std::ranges::sort(drawings, {}, [](const Drawing* one) {
        return std::tuple(-one->image.height, -one->image.width, one->path);
    });
    Atlas atlas;
    std::string list;
    std::map<std::string_view, Atlas::Place> places;  // by their bytes: the same picture may have many names
    for (const Drawing* drawing : drawings) {
        const auto [place, isNew] = places.try_emplace(drawing->image.bytes());
        if (isNew) place->second = atlas.add(drawing->image);
        list += lineOf(*drawing, place->second);
    }
    std::vector<Package::File> files(atlas.pages().size());
    inParallel(files.size(), [&](std::size_t i) {
        files[i] = {fmt::format("pictures/{}-{}.zst", group, i), packedPage(atlas.pages()[i])};
    });
    files.push_back({"pictures/" + group + ".tsv", list});
    return files;
}
}  // namespace

std::size_t packPictures(Package& package, const fs::path& project) {
    const std::uint64_t source = sourceOfPictures(project), ways = waysToDraw(project);
    if (package.keep("pictures", source)) return 0;
    std::vector<Drawing> drawings = describeAll(project);
    Groups groups = grouped(drawings);
    std::erase_if(groups, [&](const auto& group) {
        return package.keep("pictures/" + group.first, sourceOf(group.second, ways));
    });
    std::vector<Drawing*> changed;
    for (const auto& [group, members] : groups) changed.insert(changed.end(), members.begin(), members.end());
    inParallel(changed.size(), [&changed](std::size_t i) { draw(*changed[i]); });
    forgetOldDrawings();
    for (const auto& [group, members] : groups)
        package.put("pictures/" + group, sourceOf(members, ways), filesOfGroup(group, members));
    package.put("pictures", source, {});
    return changed.size();
}

void writeContactSheet(const fs::path& project, const std::string& file, std::string_view group) {
    constexpr int width = 1800, gap = 12;
    constexpr std::uint32_t meadow = 0xFF8EC496;  // light and dark edges both stand out on it
    std::vector<Drawing> drawings = describeAll(project);
    if (!group.empty()) std::erase_if(drawings, [group](const Drawing& one) { return one.group != group; });
    inParallel(drawings.size(), [&drawings](std::size_t i) { draw(drawings[i]); });
    Image sheet(width, 0);
    int x = gap, y = gap;
    for (const Drawing& drawing : drawings) {
        const Image& image = drawing.image;
        if (x + image.width + gap > width) {
            x = gap;
            y = sheet.height;
        }
        sheet.growTo(y + image.height + gap, meadow);
        sheet.cover(image, x, y);
        x += image.width + gap;
    }
    writePng(sheet, file);
}
