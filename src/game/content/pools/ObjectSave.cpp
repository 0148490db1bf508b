/*
 * Keeps bundles and single objects in one store, each under a source key and tied to the groups
 * that use it. The first value of a key stays; saving it again just adds the group.
 */
#include "game/content/pools/ObjectSave.h"

#include "engine/base/Log.h"

ContentObject ObjectSave::GetSource(const std::string& source, std::string_view filename,
                                    ContentType sourceType) {
    Stored* const found = stored.find(source);
    if (!found) return {};
    // A single object is returned whatever file name or type was asked for.
    if (const ContentObject* const object = std::get_if<ContentObject>(found)) return *object;
    return std::get<std::unique_ptr<ContentBundle>>(*found)->LoadAsset(filename, sourceType);
}

void ObjectSave::SaveSource(const std::string& group, const std::string& source, const ContentObject& data) {
    if (data) save(group, source, data);
}

void ObjectSave::SaveSource(const std::string& group, const std::string& source,
                            std::unique_ptr<ContentBundle> data) {
    if (!data) return;
    // A second bundle of the same name is never shown. It is dropped in save(), and the pictures
    // of the first stay registered.
    CheckExsit(source) ? Log::info("重复存储资源：" + source) : data->show();
    save(group, source, std::move(data));
}

void ObjectSave::save(const std::string& group, const std::string& source, Stored data) {
    // Nothing is stored without a group to hold it.
    if (group.empty() || source.empty()) return;
    if (!CheckExsit(source)) stored[source] = std::move(data);
    AddGroup(group, source);
}
