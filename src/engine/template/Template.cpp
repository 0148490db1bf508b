/*
 * Keeps the unfolded element tree of a template, together with the templates nested in it, and
 * hands the tree to a TemplateBuilder for each copy. find() unfolds a path at its first successful
 * use and answers from its map afterwards. Both inner() and the builder go by the addresses of
 * elements in that tree, so it must not change after construction.
 */
#include "engine/template/Template.h"

#include <algorithm>
#include <unordered_map>

#include "engine/template/TemplateBuilder.h"
#include "engine/template/unfold.h"
#include "engine/template/values.h"

Template::Template(std::string path, Element root)
    : contentPath(std::move(path)), shortName(stemOf(contentPath)), top(std::move(root)) {
    addInner(top);
}

// Their names tell pools apart, so "cell" in two panels, or twice in one, must not be the same.
void Template::addInner(const Element& element) {
    for (const Element& part : element.parts) {
        if (part.tag != "Template") {
            addInner(part);
            continue;
        }
        const std::string name = shortName + "-" + std::string(part.text("name"));
        const auto isSame = [&name](const auto& known) { return known.second->name().starts_with(name); };
        const auto count = std::count_if(innerOnes.begin(), innerOnes.end(), isSame);
        if (part.parts.size() != 1) part.complain("a template has one element at its top");
        // The key is the element's address within top, while the inner template gets a copy of
        // what stands below and collects deeper templates itself.
        innerOnes.emplace_back(
            &part, std::make_unique<Template>(count ? name + std::to_string(count + 1) : name,
                                              part.parts.empty() ? Element() : part.parts.front()));
    }
}

const Template* Template::inner(const Element& place) const {
    for (const auto& [element, known] : innerOnes) {
        if (element == &place) return known.get();
    }
    return nullptr;
}

const Template* Template::find(std::string_view path) {
    static std::unordered_map<std::string, std::unique_ptr<Template>> known;
    std::string key(path);
    if (const auto found = known.find(key); found != known.end()) return found->second.get();
    std::optional<Element> root = unfoldTemplate(path);
    // A failure is not kept here, so the next call asks unfoldTemplate() again.
    if (!root) return nullptr;
    return (known[key] = std::make_unique<Template>(key, std::move(*root))).get();
}

Object& Template::create(Object* parent) const { return TemplateBuilder(*this).build(parent); }
