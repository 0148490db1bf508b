/*
 * Packs several files into one run of bytes and takes them apart again. The layout is the kind
 * text, the number of files, then path and content of each in turn; read and bytes must keep to
 * the same order.
 */
#include "game/content/files/AssetBundle.h"

#include <filesystem>

#include "game/content/files/ResourceStream.h"

namespace {
constexpr std::string_view kind = "content bundle 1";
}

// Compares the file name up to its last dot, so "star" finds "Assets/ui/star.png". The first match
// wins, and the pointer holds only as long as the files stay unchanged.
const AssetBundle::File* AssetBundle::find(std::string_view name) const {
    for (const File& file : files) {
        if (std::filesystem::path(file.path).stem() == name) return &file;
    }
    return nullptr;
}

std::optional<AssetBundle> AssetBundle::read(std::string_view bytes) {
    AssetBundle bundle;
    ResourceReader reader(bytes);
    if (reader.ReadString() != kind) return std::nullopt;
    // The count comes from the bytes themselves, so the loop also ends as soon as something is
    // missing.
    for (std::uint32_t left = reader.ReadUInt(); left > 0 && reader.isWhole(); --left) {
        std::string path = reader.ReadString();
        bundle.files.push_back({std::move(path), reader.ReadString()});
    }
    // Bytes left over after the last file make it no bundle, too.
    if (!reader.isWhole() || reader.mLength() > 0) return std::nullopt;
    return bundle;
}

std::string AssetBundle::bytes() const {
    ResourceWriter writer;
    writer.WriteString(kind);
    writer.WriteUInt(static_cast<std::uint32_t>(files.size()));
    for (const File& file : files) {
        writer.WriteString(file.path);
        writer.WriteString(file.content);
    }
    return writer.ToBytes();
}
