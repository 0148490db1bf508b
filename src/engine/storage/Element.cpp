/*
 * Turns XML text into a tree of elements that know their file and line, and notices attributes
 * that nobody reads. The text goes through pugixml and is copied out, so the tree outlives the
 * parsed document. A find marks the attribute it answers with, through a mutable flag, even on a
 * const element. findSlips complains of those still unmarked, so it has to come after everybody
 * has read their fields.
 */
#include "engine/storage/Element.h"

#include <algorithm>
#include <pugixml.hpp>
#include <utility>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"

namespace {
// Knows the line of each place in a text.
class Lines {
public:
    explicit Lines(std::string_view text) {
        for (std::size_t at = text.find('\n'); at != std::string_view::npos; at = text.find('\n', at + 1)) {
            ends.push_back(static_cast<std::ptrdiff_t>(at));
        }
    }
    int at(std::ptrdiff_t place) const {
        return static_cast<int>(std::lower_bound(ends.begin(), ends.end(), place) - ends.begin()) + 1;
    }

private:
    std::vector<std::ptrdiff_t> ends;
};

Element elementOf(const pugi::xml_node& node, Name file, const Lines& lines) {
    Element element;
    element.tag = node.name();
    element.file = file;
    element.line = lines.at(node.offset_debug());
    for (const pugi::xml_attribute& attribute : node.attributes()) {
        element.attributes.push_back({attribute.name(), attribute.value()});
    }
    for (const pugi::xml_node& part : node.children()) {
        // Only elements become parts; text between the tags is dropped.
        if (part.type() == pugi::node_element) element.parts.push_back(elementOf(part, file, lines));
    }
    return element;
}
}  // namespace

std::optional<Element> Element::read(std::string_view path) {
    const std::optional<std::string> content = Files::readPackage(path);
    if (!content) return std::nullopt;
    return parse(*content, path);
}

Element Element::parse(std::string_view text, Name file) {
    const Lines lines(text);
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    Element root = elementOf(document.document_element(), file, lines);
    if (!result) {
        // complain reads the line, so it is moved to the fault first. The root keeps that line
        // afterwards.
        root.line = lines.at(result.offset);
        root.complain(result.description());
    }
    return root;
}

// The first of several with one name wins. The pointer goes into the attributes, so don't keep it
// across set, setMissing or take.
const std::string* Element::find(std::string_view name) const {
    for (const Attribute& attribute : attributes) {
        if (attribute.name != name) continue;
        attribute.isUsed = true;
        return &attribute.value;
    }
    return nullptr;
}

const std::string* Element::find(std::string_view component, std::string_view field) const {
    for (const Attribute& attribute : attributes) {
        const std::string_view name = attribute.name;
        // For "Text" and "color" the name must have 4 + 1 + 5 = 10 letters. Comparing the size
        // first keeps name[component.size()] within the name.
        const bool isMeant = name.size() == component.size() + 1 + field.size() &&
                             name.starts_with(component) && name[component.size()] == '.' &&
                             name.ends_with(field);
        if (!isMeant) continue;
        attribute.isUsed = true;
        return &attribute.value;
    }
    return find(field);
}

std::string_view Element::text(std::string_view name) const {
    const std::string* const value = find(name);
    return value ? *value : std::string_view();
}

void Element::set(std::string_view name, std::string_view value) {
    for (Attribute& attribute : attributes) {
        if (attribute.name == name) {
            attribute.value = value;
            return;
        }
    }
    attributes.push_back({std::string(name), std::string(value)});
}

void Element::setMissing(const std::vector<Attribute>& others) {
    for (const Attribute& other : others) {
        const auto isSame = [&other](const Attribute& own) { return own.name == other.name; };
        if (std::none_of(attributes.begin(), attributes.end(), isSame)) attributes.push_back(other);
    }
}

std::optional<Element::Attribute> Element::take(std::string_view name) {
    const auto isMeant = [name](const Attribute& attribute) { return attribute.name == name; };
    const auto found = std::find_if(attributes.begin(), attributes.end(), isMeant);
    if (found == attributes.end()) return std::nullopt;
    // The mark moves along with the attribute, and findSlips no longer sees it here.
    Attribute taken = std::move(*found);
    attributes.erase(found);
    return taken;
}

void Element::findSlips() const {
    for (const Attribute& attribute : attributes) {
        // Marks while it asks, so a second call doesn't complain again. Parts are not visited.
        if (!std::exchange(attribute.isUsed, true))
            complain("nothing here has a field '" + attribute.name + "'");
    }
}

std::string Element::source() const { return file.text() + ":" + std::to_string(line); }

void Element::complain(const std::string& what) const { Log::errorOnce(source() + ": " + what); }
