/*
 * Turns the path of a template into one element tree in which templates, repeats and {values} are
 * worked out. Unfolding takes the raw tree from Sources, fills in values, multiplies repeated
 * parts and merges an element with the template it builds on, going through open(), unfold() and
 * onBase() again for each base. Only then does dress() add what the theme's styles say, so that
 * attributes from a base win over a style as well. Sources is shared by all calls and keeps the
 * raw files until they are forgotten.
 */
#include "engine/template/unfold.h"

#include <algorithm>
#include <map>

#include "engine/base/numbers.h"
#include "engine/template/Theme.h"
#include "engine/template/values.h"

namespace {
constexpr std::size_t mostRepeats = 1000;

using Values = std::vector<Element::Attribute>;

// Who may say what a {value} is, the nearest first.
struct Scope {
    const Values& values;
    const Scope* outer = nullptr;
};

// ---- {values} ----

std::string_view valueOf(std::string_view place, const Scope& scope, const Element& where) {
    // {icon=star} gives the key icon and the default star. {icon=} has an empty default, which is
    // an answer too and brings no complaint. A value that is given but empty wins over the
    // default.
    const std::size_t equals = place.find('=');
    const std::string_view key = place.substr(0, equals);
    for (const Scope* now = &scope; now; now = now->outer) {
        for (const Element::Attribute& value : now->values) {
            if (value.name != key) continue;
            // The mark lets onBase() tell attributes that served as values from those meant for
            // the element.
            value.isUsed = true;
            return value.value;
        }
    }
    if (equals != std::string_view::npos) return place.substr(equals + 1);
    where.complain("nothing says what {" + std::string(key) + "} is");
    return {};
}

// Places such as {icon}, or {icon=star} with a value for those who name none. {0} is left to the game's
// texts.
std::string filled(std::string_view text, const Scope& scope, const Element& where) {
    std::string done;
    while (true) {
        const std::size_t open = text.find('{');
        // Without an opening brace this search starts past the end and finds nothing either, so
        // one test covers both cases.
        const std::size_t close = text.find('}', open);
        if (close == std::string_view::npos) return done.append(text);
        const std::string_view place = text.substr(open + 1, close - open - 1);
        done += text.substr(0, open);
        const bool isOurs = !place.empty() && std::isalpha(static_cast<unsigned char>(place.front()));
        done += isOurs ? valueOf(place, scope, where) : text.substr(open, close - open + 1);
        text.remove_prefix(close + 1);
    }
}

// ---- families ----

// Calls for each way to take one row of every <Rows>.
template <class Call>
void forEachRow(const Element& family, std::size_t from, const Values& values, const Call& call) {
    while (from < family.parts.size() && family.parts[from].tag != "Rows") ++from;
    if (from == family.parts.size()) return call(values);
    const auto take = [&](Values row) {
        // The new row goes in front, so if two Rows give the same name, the later one wins. The
        // first Rows changes slowest: bow 1, bow 2, fire 1, fire 2. An empty Rows leaves the
        // family without members, as nothing is called.
        row.insert(row.end(), values.begin(), values.end());
        forEachRow(family, from + 1, row, call);
    };
    const Element& rows = family.parts[from];
    for (const Element& row : rows.parts) take(row.attributes);
    // Each attribute adds rows of its own: look="1 2" gives two, and a second attribute beside it
    // adds more instead of combining with them.
    for (const Element::Attribute& list : rows.attributes) {
        for (const std::string& word : splitList(list.value)) take({{list.name, word}});
    }
}

const Element* patternOf(const Element& family) {
    const auto found = std::find_if(family.parts.begin(), family.parts.end(),
                                    [](const Element& part) { return part.tag != "Rows"; });
    if (found == family.parts.end()) family.complain("a family without a pattern");
    return found == family.parts.end() ? nullptr : &*found;
}

// Each repeated part stands a step further than the one before.
void moveOn(Element& part, const std::string& step, std::size_t count) {
    Vec2 way, place;
    if (!readValue(step, way)) part.complain("step can't be '" + step + "'");
    // Read from the unfolded part, so a pos that comes from its base counts too. With pos 10 5 and
    // step 0 -40 the third copy, count 2, stands at 10 -75.
    if (const std::string* const start = part.find("pos")) readValue(*start, place);
    place += way * static_cast<float>(count);
    part.set("pos", numberText(place.x) + " " + numberText(place.y));
}

// ---- files ----

// The root element of a template's file, or of its family with the values of its row.
struct Source {
    const Element* root = nullptr;
    Values values;
};

// Reads each file once.
class Sources {
public:
    static Sources& all() {
        static Sources sources;
        return sources;
    }

    Source find(const std::string& path) {
        if (const Element* const own = file(path)) return {own, {}};
        // A file of its own goes before a member of a family. The folder keeps its slash; a path
        // without one gives an empty folder.
        const std::string folder = path.substr(0, path.rfind('/') + 1);
        if (!families.contains(folder)) readFamilies(folder);
        const auto& members = families[folder];
        const auto found = members.find(stemOf(path));
        return found == members.end() ? Source() : found->second;
    }

    // The guests stay. No unfolding may be under way, since it holds pointers into these files.
    void forget() {
        files.clear();
        families.clear();
    }

    void add(const std::string& path, std::string_view content) {
        families.clear();  // they may point at the one before
        guests.insert_or_assign(path, Element::parse(content, path));
    }

private:
    using Members = std::map<std::string, Source, std::less<>>;

    const Element* file(const std::string& path) {
        if (const auto guest = guests.find(path); guest != guests.end()) return &guest->second;
        const auto found = files.find(path);
        // A missing file is remembered as an empty optional, so it is not tried again before
        // forget(). Adding others to the map does not move the elements, so pointers to them hold.
        const std::optional<Element>& known =
            found == files.end() ? files[path] = Element::read(path) : found->second;
        return known ? &*known : nullptr;
    }

    void readFamilies(const std::string& folder) {
        Members& members = families[folder];
        const Element* const list = file(folder + "families.xml");
        if (!list) return;
        for (const Element& family : list->parts) {
            const Element* const pattern = patternOf(family);
            if (!pattern) continue;
            forEachRow(family, 0, {}, [&](Values values) {
                const std::string name = filled(family.text("name"), {values}, family);
                // Added for the pattern, where towers/{name} becomes towers/bow_1. It stands last,
                // so a name from the row itself would go first.
                values.push_back({"name", name});
                if (!members.emplace(name, Source{pattern, values}).second)
                    family.complain("a second '" + name + "'");
            });
        }
    }

    std::map<std::string, std::optional<Element>> files;
    std::map<std::string, Element> guests;  // from elsewhere, in place of the package's own
    std::map<std::string, Members> families;
};

// ---- templates in templates ----

Element* partNamed(Element& element, std::string_view name) {
    for (Element& part : element.parts) {
        if (!name.empty() && part.text("name") == name) return &part;
    }
    // Direct parts have been looked at before, so a deeper one is found only when none of those
    // has the name.
    for (Element& part : element.parts) {
        if (Element* const found = partNamed(part, name)) return found;
    }
    return nullptr;
}

// What the own element says wins: its attributes, its parts in place of those with the same name, and further
// ones, several of which may share a name.
void change(Element& base, Element&& own) {
    base.file = own.file;
    base.line = own.line;
    for (const Element::Attribute& attribute : own.attributes) base.set(attribute.name, attribute.value);
    // Kept aside until the end: if they went into base at once, the second of two new parts with
    // one name would find the first and change it.
    std::vector<Element> further;
    for (Element& part : own.parts) {
        Element* const same = partNamed(base, part.text("name"));
        if (!same) {
            further.push_back(std::move(part));
        } else if (same->tag == part.tag) {
            // With the same tag the two are merged, down through their parts; with another tag the
            // new part replaces the old one and all below it.
            change(*same, std::move(part));
        } else {
            *same = std::move(part);
        }
    }
    std::ranges::move(further, std::back_inserter(base.parts));
}

class Unfolding {
public:
    // outer: what a template that builds on this one was given itself.
    std::optional<Element> open(const std::string& path, const Values& given, const Scope* outer = nullptr) {
        const Source source = Sources::all().find(path);
        if (!source.root) return std::nullopt;
        paths.push_back(path);
        // Values are looked for in what was given, then in the family's row, then in what the
        // template building on this one was given.
        const Scope row{source.values, outer};
        Element done = unfold(*source.root, {given, &row}, true);
        paths.pop_back();
        return done;
    }

    Element unfold(const Element& raw, const Scope& scope, bool isWhole = false) {
        // The parts are not copied along, because add() brings them in filled from this scope.
        // They belong to the one who writes them and do not see the values of the base.
        Element own{raw.tag, raw.attributes, {}, raw.file, raw.line};
        own.take("when");
        for (Element::Attribute& attribute : own.attributes)
            attribute.value = filled(attribute.value, scope, own);
        for (const Element& part : raw.parts) add(part, scope, own.parts);
        // Taken out before onBase() hands the attributes on, so the path is no value for the base.
        // Only the top of a template passes its scope along; an element further in gives its base
        // just its own attributes.
        const std::optional<Element::Attribute> base = own.take(own.tag == "Use" ? "template" : "extends");
        if (base)
            return onBase(contentPath(base->value, ".prefab"), std::move(own), isWhole ? &scope : nullptr);
        if (own.tag == "Use") own.complain("which template?");
        return own;
    }

private:
    // One part, or as many as its "repeat" asks for; none when its "when" is empty.
    void add(const Element& raw, const Scope& scope, std::vector<Element>& parts) {
        const std::string* const condition = raw.find("when");
        // Asked before any repeating, so it decides for the whole row and can't depend on that
        // row's own {item}.
        if (condition && filled(*condition, scope, raw).empty()) return;
        if (!raw.find("repeat")) return parts.push_back(unfold(raw, scope));
        Element pattern = raw;
        const std::string wanted = filled(pattern.take("repeat")->value, scope, raw);
        const std::optional<Element::Attribute> step = pattern.take("step");
        std::vector<std::string> items = splitList(wanted);
        // A number means a count: 3 gives three empty items, -2 none and 5000 only 1000. The
        // comparison with 0 is made as int, before a negative number could turn into a huge
        // unsigned one.
        if (const std::optional<int> count = parseInt(wanted)) {
            items.assign(std::min<std::size_t>(std::max(*count, 0), mostRepeats), "");
        }
        for (std::size_t i = 0; i < items.size(); ++i) {
            const Values now{
                {"item", items[i]}, {"index", std::to_string(i)}, {"number", std::to_string(i + 1)}};
            parts.push_back(unfold(pattern, {now, &scope}));
            if (step) moveOn(parts.back(), step->value, i);
        }
    }

    Element onBase(const std::string& path, Element&& own, const Scope* outer) {
        // If a uses b and b uses a, unfolding would not end. Using b twice side by side is fine,
        // because open() takes a path off again when it is done.
        const bool containsItself = std::find(paths.begin(), paths.end(), path) != paths.end();
        std::optional<Element> base = containsItself ? std::nullopt : open(path, own.attributes, outer);
        if (!base) {
            own.complain(containsItself ? path + " contains itself" : "there is no " + path);
            if (own.tag == "Use") own.tag = "Object";
            return std::move(own);
        }
        if (own.tag != "Use") base->tag = own.tag;
        // open() has marked what the base used as {values}. Those have done their work and must
        // not land on its top element as well, except the name, which still names it.
        std::erase_if(own.attributes, [](const auto& value) { return value.isUsed && value.name != "name"; });
        change(*base, std::move(own));
        return std::move(*base);
    }

    std::vector<std::string> paths;  // that are being unfolded, the outermost first
};

// ---- styles ----

bool isFor(const Element& wanted, const Element& part) {
    const std::string_view name = wanted.text("name");
    return wanted.tag == part.tag && (name.empty() || name == part.text("name"));
}

// What the style says and the element does not. A part of the style with a name belongs to every control of
// that style, the others only tell how such parts look.
void apply(const Element& style, Element& element) {
    const std::string* const more = style.find("with");
    // Joined, since setMissing() would otherwise leave out the style's: Body from the style and
    // Mover from the element give "Body Mover".
    if (more && element.find("with")) element.set("with", *more + " " + std::string(element.text("with")));
    element.setMissing(style.attributes);
    std::size_t place = 0;
    for (const Element& wanted : style.parts) {
        const std::string_view name = wanted.text("name");
        if (name.empty() || partNamed(element, name)) continue;
        element.parts.insert(element.parts.begin() + static_cast<std::ptrdiff_t>(place++), wanted);
    }
}

const Element* lookOf(const Element& part, std::initializer_list<const Element*> styles) {
    // The order decides: an earlier style goes before a later one, and within a style the first
    // part that fits.
    for (const Element* style : styles) {
        if (!style) continue;
        for (const Element& wanted : style->parts) {
            if (isFor(wanted, part)) return &wanted;
        }
    }
    return nullptr;
}

// The style that the part has by its name, after what the style of the control around it wants.
void dress(Element& element, const Element* fromAbove) {
    // A style of its own shuts out the look from above, for the parts below it too.
    if (!element.text("style").empty()) fromAbove = nullptr;
    if (fromAbove) apply(*fromAbove, element);
    // Read only now, since the look from above may have brought the style. That look was applied
    // first and so wins, as a style adds only what is missing.
    const std::string name(element.text("style"));
    const Element* const style = Theme::style(element.tag, name);
    if (style) apply(*style, element);
    if (!style && !name.empty()) {
        element.complain("there is no style '" + name + "' for " + element.tag);
        element.take("style");
    }
    // This also reaches the parts that apply() has just put in.
    for (Element& part : element.parts) dress(part, lookOf(part, {fromAbove, style}));
}
}  // namespace

std::optional<Element> unfoldTemplate(std::string_view path) {
    std::optional<Element> root = Unfolding().open(std::string(path), {});
    if (root) dress(*root, nullptr);
    return root;
}

void addTemplateFile(const std::string& path, std::string_view content) { Sources::all().add(path, content); }

void forgetTemplateFiles() { Sources::all().forget(); }

std::vector<Element> unfoldFamily(const Element& family) {
    std::vector<Element> members;
    const Element* const pattern = patternOf(family);
    if (!pattern) return members;
    forEachRow(family, 0, {}, [&](const Values& values) {
        // Not dressed, because Theme calls this while it is still reading its own styles.
        members.push_back(Unfolding().unfold(*pattern, {values}));
        members.back().set("name", filled(family.text("name"), {values}, family));
    });
    return members;
}
