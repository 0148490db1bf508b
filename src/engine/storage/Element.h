#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Name.h"

// One element of an XML file with its attributes and parts, and where it stands.
struct Element {
    struct Attribute {
        std::string name;
        std::string value;
        mutable bool isUsed = false;  // somebody has asked for it; the others are slips
    };

    std::string tag = "Object";
    std::vector<Attribute> attributes;
    std::vector<Element> parts;
    Name file;
    int line = 0;

    // None when the package has no such file.
    static std::optional<Element> read(std::string_view path);
    // A text that is not well formed is logged and gives what came before.
    static Element parse(std::string_view text, Name file);

    const std::string* find(std::string_view name) const;
    std::string_view text(std::string_view name) const;  // empty when it is not there
    // For a field of one component: "Text.color" goes before "color".
    const std::string* find(std::string_view component, std::string_view field) const;
    void set(std::string_view name, std::string_view value);
    void setMissing(const std::vector<Attribute>& others);
    std::optional<Element::Attribute> take(std::string_view name);

    std::string source() const;  // "Assets/theme.xml:12"
    // Complains of all attributes that nobody has asked for.
    void findSlips() const;
    // Says once what is wrong, with file and line.
    void complain(const std::string& what) const;
};
