#include "engine/template/Theme.h"

#include <map>

#include "engine/template/FieldReader.h"
#include "engine/template/unfold.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextStyles.h"

namespace {
constexpr const char* themePath = "Assets/theme.xml";

struct Looks {
    std::map<std::string, Color, std::less<>> colors;
    std::map<std::string, std::map<std::string, Element, std::less<>>, std::less<>> styles;  // by tag, then by name
};
std::optional<Looks> theme;

// Texts know their styles themselves, so that code can change from one to another.
void addTextStyle(Name name, Element& style) {
    Object& sample = Object::create("sample", &keptRoot(), false);
    Text& text = sample.add<Text>();
    FieldReader(style).fill(text, style.tag);
    TextStyles::set(name, text.style());
    destroyNow(&sample);
    style.attributes.clear();
}

void add(Looks& looks, Element style) {
    const std::optional<Element::Attribute> name = style.take("name");
    if (name && style.tag == "Text") addTextStyle(name->value, style);
    looks.styles[style.tag][name ? name->value : ""] = std::move(style);
}

void addColor(Looks& looks, const Element& element) {
    const std::optional<Color> value = Color::parse(element.text("value"));
    if (!value) element.complain("'" + std::string(element.text("value")) + "' is no colour");
    looks.colors[std::string(element.text("name"))] = value.value_or(Color());
}

const Looks& current() {
    if (theme) return *theme;
    theme.emplace();
    const std::optional<Element> file = Element::read(themePath);
    if (!file) return *theme;
    for (const Element& element : file->parts) {
        if (element.tag == "Color") {
            addColor(*theme, element);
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
