/*
 * Keeps the entries by name and turns them into the bytes of a resource list and back. Entries
 * come in by two ways: AddKey filters, reports doubles and warns about names, while InitData
 * replaces everything with what the bytes say and applies none of these checks. In both, the first
 * entry of a name stays.
 */
#include "game/content/files/ResourcesMsgList.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "game/content/files/ResourceStream.h"

std::vector<ResourcesMsg> ResourcesMsgList::AllMsg() const {
    std::vector<ResourcesMsg> all;
    for (const auto& [name, msg] : mDic) all.push_back(msg);
    return all;
}

bool ResourcesMsgList::isIgnored(const ResourcesMsg& msg) const {
    // Entries without an extension, such as those read back from a list, are never ignored.
    if (msg.FileExtension.empty() || msg.FileExtension == ".unity") return false;
    return std::any_of(IgnoreMsgPath.begin(), IgnoreMsgPath.end(),
                       [&msg](const std::string& text) { return msg.Path.find(text) != std::string::npos; });
}

void ResourcesMsgList::AddKey(const ResourcesMsg& msg) {
    if (isIgnored(msg)) return;
    if (const ResourcesMsg* const known = GetMsg(msg.Name)) {
        // Both paths are logged, that of the entry turned away and that of the one that stays.
        Log::error("具有同名文件：" + msg.Name + " , Path = " + msg.Path + " , SourcePath = " + known->Path);
        return;
    }
    // Warnings only: an entry with a space or a capital from A to Z is still taken in, and "Big
    // Star" is logged twice.
    const auto warn = [&msg](const std::string& trouble) {
        Log::info(trouble + msg.ToString() + ",为了更好的通配性，请修改！");
    };
    const auto isCapital = [](char letter) { return letter >= 'A' && letter <= 'Z'; };
    if (msg.Name.find(' ') != std::string::npos) warn("资源名称有空格：");
    if (std::any_of(msg.Name.begin(), msg.Name.end(), isCapital)) warn("资源名称有大写字母：");
    mDic[msg.Name] = msg;
}

void ResourcesMsgList::AddKeys(const std::vector<ResourcesMsg>& list) {
    for (const ResourcesMsg& msg : list) AddKey(msg);
}

void ResourcesMsgList::InitData(std::string_view bytes) {
    mDic.clear();
    ResourceReader reader(bytes);
    // Empty bytes give a count of 0 but also mark the reader as cut, so they end in the error
    // below with an empty list.
    for (std::uint32_t left = reader.ReadUInt(); left > 0 && reader.isWhole(); --left) {
        ResourcesMsg msg = ResourcesMsg::Read(reader);
        // Checked again after reading, because the entry at the cut has blank fields. If 3 are
        // announced and the bytes end within the second, only the first is kept.
        if (reader.isWhole() && !mDic.contains(msg.Name)) mDic[msg.Name] = std::move(msg);
    }
    if (!reader.isWhole()) Log::error("the resource list is cut off");
}

std::string ResourcesMsgList::GetBytes() const {
    ResourceWriter writer;
    // The count goes first, as InitData relies on it to know when to stop.
    writer.WriteUInt(static_cast<std::uint32_t>(mDic.size()));
    for (const auto& [name, msg] : mDic) msg.Write(writer);
    return writer.ToBytes();
}

std::string ResourcesMsgList::GetStr() const {
    std::string text;
    for (const auto& [name, msg] : mDic) text += msg.ToString() + "\n";
    return text;
}
