/*
 * Finds out how much room each label gets in the templates, and whether its text fits there in
 * every language. checkLabels compares a fingerprint of the sources with the package and stops if
 * nothing has changed. Otherwise readLabels builds each template on a bare screen, fills its
 * labels one at a time with endless words and notes the size that they reach. checkLengths then
 * measures the texts of one language against these sizes. The log switch and the language of the
 * fonts are shared by the whole program, so both are set back after use.
 */
#include "pack/tables/labels.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <filesystem>
#include <set>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/storage/Files.h"
#include "engine/template/Template.h"
#include "engine/template/unfold.h"
#include "engine/template/values.h"
#include "engine/text/Fonts.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "pack/package/Package.h"
#include "pack/tables/askedTips.h"

namespace {
constexpr Vec2 canvas{750.0f, 1334.0f};
// Labels that grow with their words become as large as they can.
const std::string endless = [] {
    std::string words;
    // 40 times 7 characters make 280, in wide letters, with spaces where a line can break.
    for (int i = 0; i < 40; ++i) words += "mmmmmm ";
    return words;
}();
constexpr std::string_view shortest = "i";  // none at all would leave a part its size
// Parts with an influence on size or place. One that is missing here would be stripped, and the
// labels would be measured in a wrong layout.
constexpr std::array<std::string_view, 6> arranging{"Text",       "HorizontalLayout", "VerticalLayout",
                                                    "GridLayout", "SizeFitter",       "LayoutElement"};

bool isArranging(const std::string& component) {
    return std::ranges::find(arranging, component) != arranging.end();
}

// Leaves bare rectangles, their layouts and texts. What the game makes many of comes to `cells`.
void strip(Element& element, std::vector<Element>& cells) {
    // Anything else still takes up its rectangle, so it turns into a Panel instead of vanishing.
    if (!isArranging(element.tag)) element.tag = "Panel";
    element.take("controller");
    std::vector<std::string> with = splitList(element.text("with"));
    std::erase_if(with, [](const std::string& one) { return !isArranging(one); });
    element.set("with", fmt::format("{}", fmt::join(with, " ")));
    // The components that would have read these attributes may be gone by now, so all of them
    // count as used.
    for (const Element::Attribute& attribute : element.attributes) attribute.isUsed = true;
    // The parts of a Template move to cells and the Template itself goes, so it takes no room in
    // the layout around it. The loop below sees only what remains; the cells are stripped later,
    // in a readLabels of their own.
    std::erase_if(element.parts, [&](Element& part) {
        if (part.tag == "Template") std::ranges::move(part.parts, std::back_inserter(cells));
        return part.tag == "Template";
    });
    for (Element& part : element.parts) strip(part, cells);
}

// A label begins with # and a number, such as "#12"; a lone "#" names no text and is passed over.
void findTexts(Object& object, std::vector<Text*>& texts) {
    if (Text* const text = object.find<Text>(); text && text->text().starts_with('#') && text->text() != "#")
        texts.push_back(text);
    for (Object* part : object.children()) findTexts(*part, texts);
}

// What the game shows later; layouts rest until then.
std::vector<Object*> hiddenAround(const Text& text) {
    std::vector<Object*> hidden;
    // Begins with the object of the text itself and climbs to the root. Only those switched off
    // themselves are listed, so the caller can switch exactly these off again.
    for (Object* object = &text.object(); object; object = object->parent())
        if (!object->isSelfActive()) hidden.push_back(object);
    return hidden;
}

// Measures one template and then, by calling itself, the cells that were taken out of it.
void readLabels(Element element, Object& screen, std::vector<Label>& labels) {
    std::vector<Element> cells;
    strip(element, cells);
    // Must be read before the element is moved into the Template.
    const std::string where = element.file.text();
    const Template made(where, std::move(element));
    Object& object = made.create(&screen);
    std::vector<Text*> texts;
    findTexts(object, texts);
    // In a row, one may take what the others leave.
    std::vector<std::string> names;
    for (Text* text : texts) {
        // The name is taken from the text, "#12" giving "TipsTable.Name.12", before the next line
        // overwrites it.
        names.push_back("TipsTable.Name." + text->text().substr(1));
        text->setText(shortest);
    }
    for (std::size_t i = 0; i < texts.size(); ++i) {
        const std::vector<Object*> hidden = hiddenAround(*texts[i]);
        // One label at a time is shown, filled, arranged and measured, then put back, so that it
        // can't take room from the next one. Without arrangeAll the rectangle would still have its
        // former size.
        for (Object* one : hidden) one->setActive(true);
        texts[i]->setText(endless);
        Layout::arrangeAll();
        labels.push_back({names[i], where, texts[i]->style(), texts[i]->rect().size()});
        texts[i]->setText(shortest);
        for (Object* one : hidden) one->setActive(false);
    }
    // The template leaves the screen before its cells are built there.
    destroyNow(&object);
    for (Element& cell : cells) readLabels(std::move(cell), screen, labels);
}

std::vector<Element> templatesIn(const std::filesystem::path& file) {
    std::vector<Element> templates;
    if (file.filename() == "families.xml") {
        const std::optional<Element> families = Element::read(file.string());
        // The choice yields a copy that lives as long as the loop, and an empty list if the file
        // can't be read.
        for (const Element& family : families ? families->parts : std::vector<Element>())
            std::ranges::move(unfoldFamily(family), std::back_inserter(templates));
    } else if (file.extension() == ".prefab") {
        // A prefab gives one template at most, and files of other kinds give none.
        if (std::optional<Element> root = unfoldTemplate(file.string()))
            templates.push_back(std::move(*root));
    }
    return templates;
}

// Only these have letters or line ends of their own.
std::string_view tagOf(std::string_view language) {
    // Any other code gets "en", which is also the tag of English itself.
    return language == "22"   ? "ja"
           : language == "23" ? "ko"
           : language == "39" ? "vi"
           : language == "41" ? "zh-Hant"
                              : "en";
}
}  // namespace

std::vector<Label> readLabels() {
    Log::setOn(false);  // the game tells what is wrong with its templates
    std::vector<Label> labels;
    // Held only for as long as it lives; nothing below uses its name.
    const World world;
    Object& screen = Object::create("screen");
    screen.add<UiRect>().setSize(canvas);
    const std::filesystem::path package = Files::packageFolder();
    for (const char* folder : {"Assets/prefabs", "Assets/Scenes"}) {
        // The iterator throws on a folder that doesn't exist.
        if (!std::filesystem::exists(package / folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(package / folder))
            for (Element& root : templatesIn(entry.path().lexically_relative(package)))
                readLabels(std::move(root), screen, labels);
    }
    Log::setOn(true);
    return labels;
}

void checkLengths(const std::vector<Label>& labels, const Texts& texts, std::string_view language,
                  Problems& problems) {
    // Has to come before measuring, since letters and line ends depend on it.
    Fonts::setLanguage(tagOf(language));
    std::set<std::string> told;
    for (const Label& label : labels) {
        const auto text = texts.in(language).find(label.text);
        // Texts that a language doesn't have yet are skipped. One that fits in one place is still
        // measured in the others, but after its first fault it is not told again.
        if (text == texts.in(language).end() || told.contains(label.text)) continue;
        if (TextLayout::measure(text->second, label.style, label.room).fits()) continue;
        told.insert(label.text);
        problems.push_back(fmt::format("texts/{}.tsv, {}: too long for {}: \"{}\"", language, label.text,
                                       label.where, text->second));
    }
    Fonts::setLanguage("en");
}

void checkLabels(Package& package, const std::filesystem::path& project) {
    const std::filesystem::path assets = project / "assets";
    const std::filesystem::directory_iterator lists(project / "src/game/core/names/tips");
    std::string names;
    // A folder is listed in no certain order. The set sorts the paths, so that the same files
    // always give the same fingerprint.
    for (const std::filesystem::path& list : std::set<std::filesystem::path>(begin(lists), end(lists)))
        names += readFile(list);
    // Covers what the result depends on: the theme, the names of the tips, the templates and the
    // texts. A new source of labels has to be added here, or old results would be kept.
    const std::uint64_t source =
        fingerprint(readFile(assets / "theme.xml") + names,
                    fingerprintOfFolder(assets / "prefabs") ^ fingerprintOfFolder(assets / "tables/texts"));
    if (package.keep("labels", source)) return;
    Problems problems;
    const Texts texts(assets / "tables/texts", problems);
    const std::vector<Label> labels = readLabels();
    for (const std::string_view language : languages) checkLengths(labels, texts, language, problems);
    checkAskedTips(names, labels, texts, problems);
    // Throws before the result is put into the package, so a failed check runs again next time.
    if (!problems.empty()) throw std::runtime_error(fmt::format("{}", fmt::join(problems, "\n")));
    package.put("labels", source, {});
}
