#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <variant>

#include "game/content/pools/ContentBundle.h"
#include "game/content/pools/ReferenceCounter.h"

// All that PoolManager has loaded: bundles by their names, built-in objects by their paths.
class ObjectSave : public ReferenceCounter {
public:
    bool CheckExsit(const std::string& source) const { return stored.contains(source); }
    // Out of the bundle that lies there, or the object itself.
    ContentObject GetSource(const std::string& source, std::string_view filename, ContentType sourceType);
    // For a group that uses it from now on. The first one of a key stays; none is not stored.
    void SaveSource(const std::string& group, const std::string& source, const ContentObject& data);
    void SaveSource(const std::string& group, const std::string& source, std::unique_ptr<ContentBundle> data);

private:
    using Stored = std::variant<ContentObject, std::unique_ptr<ContentBundle>>;

    void save(const std::string& group, const std::string& source, Stored data);
    void DestroySource(const std::string& source) override { stored.erase(source); }

    OrderedMap<std::string, Stored> stored;
};
