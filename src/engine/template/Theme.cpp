/*
 * Holds the colours and styles of the theme in one shared table, which the first question fills
 * and forget() empties. current() goes through the file from top to bottom and sorts its elements
 * into colours and styles, a family giving one style per member. Pointers from style() lead into
 * that table, so they must not be used after forget().
 */
#include "engine/template/Theme.h"

#include <map>

#include "engine/template/FieldReader.h"
#include "engine/template/unfold.h"
#include "engine/template/values.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextStyles.h"

namespace {
constexpr const char* themePath = "Assets/theme.xml";

struct Looks {
    std::map<std::string, Color, std::less<>> colors;
    std::map<std::string, std::map<std::string, Element, std::less<>>, std::less<>>
        styles;  // by tag, then by name
};
std::optional<Looks> theme;

// Texts know their styles themselves, so that code can change from one to another.
void addTextStyle(Name name, Element& style) {
    Object& sample = Object::create("sample", &keptRoot(), false);
    Text& text = sample.add<Text>();
    FieldReader(style).fill(text, style.tag);
    style.findSlips();
    TextStyles::set(name, text.style());
    destroyNow(&sample);
    // Only the attributes go. The entry itself is still added, so that style() finds the name but
    // sets nothing on the elements that use it.
    style.attributes.clear();
}

void add(Looks& looks, Element style) {
    // Taken out, or a control without a name would get that of its style.
    const std::optional<Element::Attribute> name = style.take("name");
    if (name && style.tag == "Text") addTextStyle(name->value, style);
    looks.styles[style.tag][name ? name->value : ""] = std::move(style);
}

// A row of colours is numbered: deep1, deep2.
void addColors(Looks& looks, const Element& element) {
    const std::vector<std::string> values = splitList(element.text("value"));
    for (std::size_t i = 0; i < values.size(); ++i) {
        const std::optional<Color> color = Color::parse(values[i]);
        if (!color) element.complain("'" + values[i] + "' is no colour");
        const std::string name(element.text("name"));
        // An unreadable colour still takes its number, so those after it keep theirs.
        looks.colors[values.size() == 1 ? name : name + std::to_string(i + 1)] = color.value_or(Color());
    }
}

const Looks& current() {
    if (theme) return *theme;
    // Set before reading, so that a question asked meanwhile is answered from what has been read
    // so far instead of starting over. Without a file it stays set and empty until forget().
    theme.emplace();
    const std::optional<Element> file = Element::read(themePath);
    if (!file) return *theme;
    for (const Element& element : file->parts) {
        if (element.tag == "Color") {
            addColors(*theme, element);
        } else if (element.tag == "Family") {
            for (Element& style : unfoldFamily(element)) add(*theme, std::move(style));
        } else {
            add(*theme, element);
        }
    }
    return *theme;
}
}  // namespace

std::optional<Color> Theme::color(std::string_view name) {
    const auto found = current().colors.find(name);
    return found == current().colors.end() ? Color::parse(name) : found->second;
}

const Element* Theme::style(std::string_view tag, std::string_view name) {
    const auto kind = current().styles.find(tag);
    if (kind == current().styles.end()) return nullptr;
    const auto found = kind->second.find(name);
    return found == kind->second.end() ? nullptr : &found->second;
}

void Theme::forget() { theme.reset(); }
