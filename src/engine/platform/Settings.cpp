#include "engine/platform/Settings.h"

#include <toml++/toml.h>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"

namespace {
struct Loaded {
    toml::table file;
    std::unordered_map<std::string, std::string> put;
};

Loaded read(const std::string& file) {
    std::error_code problem;
    if (!std::filesystem::exists(file, problem)) return {};
    try {
        return {toml::parse_file(file), {}};
    } catch (const toml::parse_error& error) {
        const auto line = error.source().begin.line;
        Log::error(file + ", line " + std::to_string(line) + ": " + std::string(error.description()));
        return {};
    }
}

Loaded& loaded() {
    static Loaded all = read("quillmarch.toml");
    return all;
}

std::string environmentName(std::string_view name) {
    std::string result = "QUILLMARCH_";
    for (const char letter : name) {
        const bool isPlain = std::isalnum(static_cast<unsigned char>(letter));
        result += isPlain ? static_cast<char>(std::toupper(static_cast<unsigned char>(letter))) : '_';
    }
    return result;
}

std::optional<std::string> fromOutside(std::string_view name) {
    const auto put = loaded().put.find(std::string(name));
    if (put != loaded().put.end()) return put->second;
    const char* const value = std::getenv(environmentName(name).c_str());
    return value ? std::optional<std::string>(value) : std::nullopt;
}

std::optional<bool> parseTruth(std::string_view text) {
    if (text == "true" || text == "1") return true;
    if (text == "false" || text == "0") return false;
    return std::nullopt;
}

template <class Value, class Parse>
Value valueOf(std::string_view name, Value missing, Parse parse) {
    std::optional<Value> value;
    if (const std::optional<std::string> text = fromOutside(name)) {
        value = parse(*text);
    } else if (const toml::node_view node = loaded().file.at_path(name)) {
        value = node.template value<Value>();
    } else {
        return missing;
    }
    if (!value) Log::errorOnce("the setting " + std::string(name) + " has the wrong type");
    return value.value_or(missing);
}
}  // namespace

namespace Settings {
void load(const std::string& file) { loaded() = read(file); }
void put(std::string_view name, std::string value) { loaded().put[std::string(name)] = std::move(value); }

std::string text(std::string_view name, std::string_view missing) {
    return valueOf(name, std::string(missing), [](const std::string& text) { return std::optional(text); });
}
int number(std::string_view name, int missing) { return valueOf(name, missing, parseInt); }
float decimal(std::string_view name, float missing) { return valueOf(name, missing, parseFloat); }
bool isOn(std::string_view name, bool missing) { return valueOf(name, missing, parseTruth); }
}  // namespace Settings
