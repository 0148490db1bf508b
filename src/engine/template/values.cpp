/*
 * Reads the text of attributes into typed fields, splits lists and completes or shortens content
 * paths. The readValue overloads parse first and write the field only when the text fits, so a
 * default set beforehand outlasts bad text. Values of two parts, such as a size or a colour with
 * alpha, are cut at their last blank by lastWord. No function here keeps anything between calls.
 */
#include "engine/template/values.h"

#include <algorithm>

#include "engine/base/letters.h"
#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/template/Theme.h"

namespace {
constexpr std::string_view blanks = " \t\r\n";
constexpr std::string_view root = "Assets/";

// What stands before the last blank, and what stands after it.
std::pair<std::string_view, std::string_view> lastWord(std::string_view text) {
    text = trimmed(text);
    const std::size_t blank = text.find_last_of(blanks);
    // A single word is all first part; the empty second part tells callers that nothing followed.
    if (blank == std::string_view::npos) return {text, {}};
    return {trimmed(text.substr(0, blank)), text.substr(blank + 1)};
}

template <class Value>
bool keep(const std::optional<Value>& value, Value& field) {
    if (value) field = *value;
    return value.has_value();
}
}  // namespace

bool readValue(std::string_view text, bool& field) {
    text = trimmed(text);
    if (text != "true" && text != "false") return false;
    field = text == "true";
    return true;
}

bool readValue(std::string_view text, int& field) { return keep(parseInt(text), field); }
bool readValue(std::string_view text, float& field) { return keep(parseFloat(text), field); }

bool readValue(std::string_view text, std::string& field) {
    field = text;
    return true;
}

bool readValue(std::string_view text, Name& field) {
    field = text;
    return true;
}

bool readValue(std::string_view text, Vec2& field) {
    const auto [first, second] = lastWord(text);
    const std::optional<float> x = parseFloat(first);
    const std::optional<float> y = second.empty() ? x : parseFloat(second);
    if (x && y) field = {*x, *y};
    return x && y;
}

bool readValue(std::string_view text, Color& field) {
    // The whole text is tried as a colour first. Only when that fails is "ink 0.3" cut into "ink"
    // and 0.3, and then both parts must be readable.
    if (keep(Theme::color(trimmed(text)), field)) return true;
    const auto [name, alpha] = lastWord(text);
    const std::optional<Color> color = Theme::color(name);
    const std::optional<float> share = parseFloat(alpha);
    if (color && share) field = color->withAlpha(*share);
    return color && share;
}

bool readChoice(std::string_view text, std::span<const std::string_view> names, int& field) {
    const auto isMeant = [text = trimmed(text)](std::string_view name) { return isSameWord(name, text); };
    const auto found = std::find_if(names.begin(), names.end(), isMeant);
    if (found == names.end()) return false;
    field = static_cast<int>(found - names.begin());
    return true;
}

std::vector<std::string> splitList(std::string_view text) {
    std::vector<std::string> items;
    // One comma anywhere makes commas the only separators: "a, b c" gives "a" and "b c", while "a
    // b c" gives three items.
    const std::string_view between = text.find(',') == std::string_view::npos ? blanks : ",";
    // Trimming before each round swallows runs of blanks. A comma at the very end adds no item,
    // but "a,,b" has an empty one in the middle.
    for (text = trimmed(text); !text.empty(); text = trimmed(text)) {
        const std::size_t end = std::min(text.find_first_of(between), text.size());
        items.emplace_back(trimmed(text.substr(0, end)));
        text.remove_prefix(std::min(end + 1, text.size()));
    }
    return items;
}

std::string contentPath(std::string_view text, std::string_view ending) {
    std::string path(text.starts_with(root) ? "" : root);
    path += text;
    // Only a dot behind the last slash counts, so a dot in a folder's name does not keep the
    // ending away.
    if (path.find('.', path.rfind('/')) == std::string::npos) path += ending;
    return path;
}

std::string_view stemOf(std::string_view path) {
    path.remove_prefix(path.rfind('/') + 1);  // from the start when there is no folder
    return path.substr(0, path.rfind('.'));
}
