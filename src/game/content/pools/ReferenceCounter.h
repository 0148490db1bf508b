#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"

// Groups and the sources that they use, each under a key. A source ends with the last group that uses it.
class ReferenceCounter {
public:
    virtual ~ReferenceCounter() = default;

    // False when the group already uses it.
    bool AddGroup(const std::string& group, const std::string& source);
    void AddGroup(const std::string& group, const std::vector<std::string>& sources);
    // These, too, unless the group already uses the source.
    void AddGroup(const std::string& group, const std::string& source,
                  const std::vector<std::string>& dependencySources);
    void DeleteGroup(const std::string& group);
    void DeleteGroupExcept(const std::vector<std::string>& groups);
    void DeleteAll();

protected:
    virtual void DestroySource(const std::string& /*source*/) {}

private:
    bool RemoveReference(const std::string& source);

    OrderedMap<std::string, std::vector<std::string>> mGroupSourceDic;
    OrderedMap<std::string, int> mSourceReferenceDic;  // by how many groups
};
