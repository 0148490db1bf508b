#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/content/files/ResourcesMsg.h"

// All that can be loaded by name. Tools make it from the project's files, the game reads it as it starts.
class ResourcesMsgList {
public:
    // Those whose paths contain one of these texts are not taken in, scenes excepted.
    explicit ResourcesMsgList(std::vector<std::string> ignored = {}) : IgnoreMsgPath(std::move(ignored)) {}

    std::vector<ResourcesMsg> AllMsg() const;
    const ResourcesMsg* GetMsg(const std::string& name) const { return mDic.find(name); }
    void AddKey(const ResourcesMsg& msg);  // the first of a name stays
    void AddKeys(const std::vector<ResourcesMsg>& list);

    void InitData(std::string_view bytes);  // of a resource list file; of a cut one, what is whole
    std::string GetBytes() const;
    std::string GetStr() const;  // for people

private:
    bool isIgnored(const ResourcesMsg& msg) const;

    OrderedMap<std::string, ResourcesMsg> mDic;  // by name
    std::vector<std::string> IgnoreMsgPath;
};
