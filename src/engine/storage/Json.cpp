/*
 * Reads JSON text into Json values, writes them back, and converts between kinds without throwing
 * for a wrong one. Parsing lets nlohmann's reader call a Builder, which keeps the open arrays and
 * objects in a list of levels; writing walks the finished value recursively. The getters answer
 * with the caller's fallback where a value doesn't fit, and look-ups answer with a shared empty
 * value, so that chains and loops need no checks. set and add turn a value of another kind into an
 * object or array.
 */
#include "engine/storage/Json.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/base/OrderedMap.h"
#include "engine/base/numbers.h"

namespace {
constexpr std::size_t deepest = 100;

// Of several members with one name the last one counts. They are rare, but a peer may send thousands.
Json::Members withoutRepeats(Json::Members members) {
    // Sorting puts equal names side by side, so thousands of members need no comparison of each
    // with each. The names are views into members, which must stay unmoved until the check is
    // done.
    std::vector<std::string_view> names;
    names.reserve(members.size());
    for (const auto& member : members) names.push_back(member.first);
    std::sort(names.begin(), names.end());
    if (std::adjacent_find(names.begin(), names.end()) == names.end()) return members;
    OrderedMap<std::string, Json> last;
    // Later contents overwrite earlier ones: {"a":1,"a":3} keeps 3.
    for (auto& [name, content] : members) last[name] = std::move(content);
    return {last.begin(), last.end()};
}

// Builds the value piece by piece, so that neither depth nor size of the text can exhaust the stack.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    Json result;

    bool null() override { return add({}); }
    bool boolean(bool truth) override { return add(truth); }
    bool number_integer(std::int64_t number) override { return add(number); }
    // The reader reports whole numbers without a minus here, so 7 arrives as unsigned and is kept
    // as int64. 9223372036854775808, one more than int64 holds, becomes a double.
    bool number_unsigned(std::uint64_t number) override {
        if (number > static_cast<std::uint64_t>(std::numeric_limits<std::int64_t>::max())) {
            return add(static_cast<double>(number));
        }
        return add(static_cast<std::int64_t>(number));
    }
    bool number_float(double number, const std::string&) override { return add(number); }
    bool string(std::string& text) override { return add(std::move(text)); }
    bool binary(nlohmann::json::binary_t&) override { return false; }
    bool start_object(std::size_t) override { return open(true); }
    bool start_array(std::size_t) override { return open(false); }
    bool key(std::string& name) override {
        // Holds the place for the content, which add puts into the last member when it arrives.
        levels.back().members.emplace_back(std::move(name), Json());
        return true;
    }
    // The members are moved out before close drops the level that holds them.
    bool end_object() override { return close(withoutRepeats(std::move(levels.back().members))); }
    bool end_array() override { return close(std::move(levels.back().items)); }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception&) override {
        return false;
    }

private:
    struct Level {
        bool isObject;
        Json::Items items;
        Json::Members members;  // the last one waits for its content
    };

    bool open(bool isObject) {
        // The 101st nested level is refused. False from any of these calls stops the reader, and
        // Json::parse then answers null.
        if (levels.size() == deepest) return false;
        levels.push_back({isObject, {}, {}});
        return true;
    }
    bool close(Json content) {
        levels.pop_back();
        // With its own level gone, the finished list is added to the one around it, or becomes the
        // result when it was the outermost.
        return add(std::move(content));
    }
    bool add(Json content) {
        if (levels.empty()) {
            result = std::move(content);
        } else if (Level& level = levels.back(); level.isObject) {
            level.members.back().second = std::move(content);
        } else {
            level.items.push_back(std::move(content));
        }
        return true;
    }

    std::vector<Level> levels;
};

// What can stand between quotes unescaped. Control characters and all bytes beyond ASCII fail,
// whether char is signed or not.
bool isPlain(char letter) { return letter >= ' ' && letter <= '~' && letter != '"' && letter != '\\'; }

class Writer {
public:
    explicit Writer(std::string& text) : text(text) {}

    void write(const Json& json) {
        if (json.isArray()) {
            writeAll('[', json.items(), ']', [this](const Json& item) { write(item); });
        } else if (json.isObject()) {
            writeAll('{', json.members(), '}', [this](const auto& member) {
                Json::addTextTo(text, member.first);
                text += ':';
                write(member.second);
            });
        } else if (json.isText()) {
            Json::addTextTo(text, json.toText());
        } else {
            // toText would answer null with its fallback, so the word is written here.
            text += json.isNull() ? "null" : json.toText();
        }
    }

private:
    template <class List, class Write>
    void writeAll(char opening, const List& list, char closing, Write writeOne) {
        text += opening;
        for (const auto& one : list) {
            // Compares addresses, not values, since a later item may equal the first. An empty
            // list never gets here, so front is not asked of it.
            if (&one != &list.front()) text += ',';
            writeOne(one);
        }
        text += closing;
    }

    std::string& text;
};

template <class Number>
std::string shortest(Number number) {
    // Enough for the longest double, which takes 24 letters.
    char digits[32];
    return {digits, std::to_chars(digits, digits + sizeof digits, number).ptr};
}

// JSON has no word for infinity or NaN.
std::string numberAsJson(double number) { return std::isfinite(number) ? shortest(number) : "null"; }
}  // namespace

// Goes through the shortest text so that 0.1f is kept as 0.1 and not as 0.10000000149011612, which
// would be written out in full. Infinity and NaN are taken as they are.
Json::Json(float number) {
    double same = number;
    if (const std::string text = shortest(number); std::isfinite(number)) {
        std::from_chars(text.data(), text.data() + text.size(), same);
    }
    value = same;
}

Json::Json(const Json& other) = default;
Json::Json(Json&& other) noexcept = default;
Json& Json::operator=(const Json& other) = default;
Json& Json::operator=(Json&& other) noexcept = default;
Json::~Json() = default;
bool Json::operator==(const Json&) const = default;

Json Json::parse(std::string_view text) {
    Builder builder;
    // Malformed text gives the same null as the text "null", so a caller can't tell them apart.
    return nlohmann::json::sax_parse(text, &builder) ? std::move(builder.result) : Json();
}

std::string Json::compact() const {
    std::string text;
    addTo(text);
    return text;
}

void Json::addTo(std::string& text) const { Writer(text).write(*this); }

// With its quotes; what is not UTF-8 in it is replaced.
void Json::addTextTo(std::string& text, const std::string& added) {
    if (std::ranges::all_of(added, isPlain)) {  // nearly all are
        text.append(1, '"').append(added) += '"';
    } else {
        // Without replace, dump would throw on bytes that are not UTF-8.
        text += nlohmann::json(added).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }
}

bool Json::isNumber() const {
    return std::holds_alternative<std::int64_t>(value) || std::holds_alternative<double>(value);
}

int Json::toInt(int missing) const {
    const std::int64_t number = toLong(missing);
    // 3000000000 becomes -1294967296 as an int, differs from the number and so gives the fallback.
    return number == static_cast<int>(number) ? static_cast<int>(number) : missing;
}

std::int64_t Json::toLong(std::int64_t missing) const {
    // Answered directly, because a double can't hold every whole number above 2^53:
    // 9007199254740993 would lose its last digit.
    if (const auto* number = std::get_if<std::int64_t>(&value)) return *number;
    if (const auto* text = std::get_if<std::string>(&value)) {
        if (const std::optional<std::int64_t> whole = parseLong(*text)) return *whole;
    }
    // NaN stands for "no number": it fails the comparison below and gives the fallback. The limit
    // lies just under 2^63, beyond which the cast is undefined. Fractions are cut towards zero,
    // 2.9 to 2 and -2.9 to -2.
    const double number = toDouble(std::nan(""));
    constexpr double limit = 9.2e18;
    return std::abs(number) < limit ? static_cast<std::int64_t>(number) : missing;
}

double Json::toDouble(double missing) const {
    if (const auto* number = std::get_if<std::int64_t>(&value)) return static_cast<double>(*number);
    if (const auto* number = std::get_if<double>(&value)) return *number;
    if (const auto* truth = std::get_if<bool>(&value)) return *truth;
    if (const auto* text = std::get_if<std::string>(&value)) return parseDouble(*text).value_or(missing);
    return missing;
}

bool Json::toBool(bool missing) const {
    if (const auto* text = std::get_if<std::string>(&value); text && (*text == "true" || *text == "false")) {
        return *text == "true";
    }
    return toDouble(missing) != 0.0;
}

std::string Json::toText(std::string_view missing) const {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    if (const auto* number = std::get_if<std::int64_t>(&value)) return std::to_string(*number);
    if (const auto* number = std::get_if<double>(&value)) return numberAsJson(*number);
    if (const auto* truth = std::get_if<bool>(&value)) return *truth ? "true" : "false";
    return std::string(missing);
}

const Json& Json::operator[](std::string_view member) const {
    // Lives as long as the program, so the reference stays good and json["a"]["b"] gives null even
    // without an "a".
    static const Json none;
    for (const auto& [name, content] : members()) {
        if (name == member) return content;
    }
    return none;
}

const Json& Json::operator[](std::size_t place) const {
    static const Json none;
    return place < items().size() ? items()[place] : none;
}

// Tells a member whose content is null from one that isn't there, which the [] operator can't.
bool Json::has(std::string_view member) const {
    for (const auto& [name, content] : members()) {
        if (name == member) return true;
    }
    return false;
}

const Json::Items& Json::items() const {
    static const Items none;
    // Null for any other kind, so looping over a number or text simply does nothing.
    const Items* const list = std::get_if<Items>(&value);
    return list ? *list : none;
}

const Json::Members& Json::members() const {
    static const Members none;
    const Members* const list = std::get_if<Members>(&value);
    return list ? *list : none;
}

Json& Json::set(std::string_view member, Json content) {
    // Whatever else the value held is lost here, an array with its items too.
    if (!isObject()) value = Members();
    Members& all = std::get<Members>(value);
    for (auto& [name, old] : all) {
        // A known name keeps its place among the members; a new one goes to the end.
        if (name == member) return old = std::move(content), *this;
    }
    all.emplace_back(member, std::move(content));
    return *this;
}

Json& Json::add(Json item) {
    if (!isArray()) value = Items();
    std::get<Items>(value).push_back(std::move(item));
    return *this;
}
