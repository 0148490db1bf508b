#pragma once
#include <memory>
#include <string>
#include <string_view>

class Object;
class Template;
struct Picture;

enum class ContentType { Any, Template, Picture, Text };

// What content holds under a name: at most one of these.
struct ContentObject {
    const Template* prefab = nullptr;
    const Picture* picture = nullptr;
    std::shared_ptr<const std::string> text;  // or bytes, such as tables
    Object* copy = nullptr;                   // of a template, in the scene

    explicit operator bool() const { return prefab || picture || text || copy; }
    // A new one in the scene. Only templates have copies.
    ContentObject copied() const;

    // From the package, by a content path without its ending.
    static ContentObject inPackage(std::string_view path, ContentType type);
};
