/*
 * Keeps two maps in step: the list of sources for each group, and for each source the number of
 * groups that list it. A group lists a source at most once, so deleting the group takes one from
 * each of its counts. A source whose count runs out is handed to DestroySource, which a derived
 * class fills in.
 */
#include "game/content/pools/ReferenceCounter.h"

#include <algorithm>
#include <utility>

namespace {
bool holds(const std::vector<std::string>& list, const std::string& text) {
    return std::find(list.begin(), list.end(), text) != list.end();
}
}  // namespace

bool ReferenceCounter::AddGroup(const std::string& group, const std::string& source) {
    if (group.empty() || source.empty()) return false;
    std::vector<std::string>& sources = mGroupSourceDic[group];
    if (holds(sources, source)) return false;
    sources.push_back(source);
    ++mSourceReferenceDic[source];
    return true;
}

void ReferenceCounter::AddGroup(const std::string& group, const std::vector<std::string>& sources) {
    for (const std::string& source : sources) AddGroup(group, source);
}

// A source that the group already has adds nothing, so its dependencies are not looked at again
// either.
void ReferenceCounter::AddGroup(const std::string& group, const std::string& source,
                                const std::vector<std::string>& dependencySources) {
    if (AddGroup(group, source)) AddGroup(group, dependencySources);
}

// True when nobody uses it any more.
bool ReferenceCounter::RemoveReference(const std::string& source) {
    int* const count = mSourceReferenceDic.find(source);
    // With two groups the count goes from 2 to 1 and the source stays; the next removal reaches 0
    // and drops the entry.
    if (count && --*count > 0) return false;
    mSourceReferenceDic.erase(source);
    return true;
}

void ReferenceCounter::DeleteGroup(const std::string& group) {
    const std::vector<std::string>* const known = mGroupSourceDic.find(group);
    if (!known) return;
    // A copy, since the erase below ends the list that known points to.
    const std::vector<std::string> sources = *known;
    mGroupSourceDic.erase(group);
    for (const std::string& source : sources) {
        if (RemoveReference(source)) DestroySource(source);
    }
}

void ReferenceCounter::DeleteGroupExcept(const std::vector<std::string>& groups) {
    if (groups.empty()) return DeleteAll();
    // Gathered first, because DeleteGroup erases from the map that this loop walks.
    std::vector<std::string> ended;
    for (const auto& [group, sources] : mGroupSourceDic) {
        if (!holds(groups, group)) ended.push_back(group);
    }
    for (const std::string& group : ended) DeleteGroup(group);
}

void ReferenceCounter::DeleteAll() {
    mGroupSourceDic.clear();
    // The counts are taken out before the first call, so DestroySource finds both maps empty. Each
    // source is destroyed once, however many groups used it.
    for (const auto& [source, count] : std::exchange(mSourceReferenceDic, {})) DestroySource(source);
}
