#pragma once
#include <string>

class ResourceReader;
class ResourceWriter;

// Where something that can be loaded by its name lies.
struct ResourcesMsg {
    std::string Name{};           // of its file, without ending: the key
    std::string Path{};           // its bundle, or its path in the built-in resources, without ending
    bool inResources = false;     // built in, not in a bundle
    bool isMultiply = false;      // its bundle holds others, too
    std::string AssetsPath{};     // of the file it was made from, "Assets/ui/star.png"; not for built-in ones
    std::string FileExtension{};  // ".png"; known only while the list is being made

    static ResourcesMsg Read(ResourceReader& reader);
    void Write(ResourceWriter& writer) const;
    std::string ToString() const;  // for people
};
