/*
 * Writes and reads one entry of the resource list. The order of the fields is the format, so Read
 * and Write must change together. FileExtension is not written and is empty after reading. Read
 * doesn't report missing bytes; the caller asks the reader's isWhole.
 */
#include "game/content/files/ResourcesMsg.h"

#include <fmt/format.h>

#include "game/content/files/ResourceStream.h"

ResourcesMsg ResourcesMsg::Read(ResourceReader& reader) {
    ResourcesMsg msg;
    msg.Name = reader.ReadString();
    msg.Path = reader.ReadString();
    msg.inResources = reader.ReadBool();
    msg.isMultiply = reader.ReadBool();
    // The flag has to be read first, as it tells whether a source path follows at all.
    if (!msg.inResources) msg.AssetsPath = reader.ReadString();
    return msg;
}

void ResourcesMsg::Write(ResourceWriter& writer) const {
    writer.WriteString(Name);
    writer.WriteString(Path);
    writer.WriteBool(inResources);
    writer.WriteBool(isMultiply);
    if (!inResources) writer.WriteString(AssetsPath);
}

std::string ResourcesMsg::ToString() const {
    const auto word = [](bool truth) { return truth ? "True" : "False"; };
    return fmt::format("Name:{}, Path:{}, inResources:{}, isMultiply:{}, extension:{}, AssetsPath:{}", Name,
                       Path, word(inResources), word(isMultiply), FileExtension, AssetsPath);
}
