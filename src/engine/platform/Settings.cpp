#include "engine/platform/Settings.h"

#include <toml++/toml.h>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"

namespace {
// What holds while quillmarch.toml doesn't say otherwise, or can't be read. Development values, like those
// there.
constexpr std::pair<std::string_view, std::string_view> defaults[] = {
    {"server.address", "local"},
    {"server.patience", "30"},
    {"server.time_source", "https://example.com"},
    {"server.connections_per_address", "4000"},
    {"server.database", "players.db"},
    {"server.public_address", ""},
    {"server.for_testers", "false"},
    {"sharing.address", "https://example.com"},
    {"links.survey", ""},
    {"links.store", ""},
    {"community.check_in", ""},
    {"community.review", ""},
    {"update.address", ""},
    {"sharing.events", ""},
    {"secrets.request_key", "devkey000001"},
    {"secrets.reply_key", "dev_reply_key1"},
    {"secrets.account_key", "dev_account_key_1"},
    {"secrets.file_key", "dev_file_key_001"},
    {"secrets.file_start", "dev_file_start01"},
    {"secrets.database_key", "dev_database_key_01"},
    {"secrets.attribution_key", "QH4NX8RLAZ2PB7KGDS6UJW3MCF5TVY9E"},
    {"phone.advertisement", "rewarded"},
    {"phone.advertisement_revenue", "100"},
    {"phone.purchase", "accepted"},
    {"phone.asks", "true"},
    {"phone.account", ""},
    {"phone.update", "none"},
    {"phone.answer_seconds", "0.5"},
    {"phone.language", ""},
    {"phone.device", ""},
};

struct Loaded {
    toml::table file;
    std::unordered_map<std::string, std::string> put;
};

Loaded read(const std::string& file) {
    std::error_code problem;
    if (!std::filesystem::exists(file, problem)) {
        Log::info("There is no " + file + ": its defaults hold.");
        return {};
    }
    try {
        return {toml::parse_file(file), {}};
    } catch (const toml::parse_error& error) {
        const auto line = error.source().begin.line;
        Log::error(file + ", line " + std::to_string(line) + ": " + std::string(error.description()) +
                   ". Until that is mended, its defaults hold.");
        return {};
    }
}

std::optional<Loaded> all;

Loaded& loaded() {
    if (!all) all = read("quillmarch.toml");
    return *all;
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

std::string defaultOf(std::string_view name) {
    for (const auto& [known, value] : defaults) {
        if (known == name) return std::string(value);
    }
    Log::errorOnce("there is no setting " + std::string(name));
    return "";
}

template <class Value, class Parse>
Value valueOf(std::string_view name, Parse parse) {
    std::optional<Value> value;
    if (const std::optional<std::string> text = fromOutside(name)) {
        value = parse(*text);
    } else if (const toml::node_view node = loaded().file.at_path(name)) {
        value = node.template value<Value>();
    } else {
        return parse(defaultOf(name)).value_or(Value());
    }
    if (value) return *value;
    Log::errorOnce("the setting " + std::string(name) + " has the wrong type");
    return parse(defaultOf(name)).value_or(Value());
}
}  // namespace

namespace Settings {
void load(const std::string& file) { all = read(file); }
void put(std::string_view name, std::string value) { loaded().put[std::string(name)] = std::move(value); }

std::string text(std::string_view name) {
    return valueOf<std::string>(name, [](const std::string& text) { return std::optional(text); });
}
int number(std::string_view name) { return valueOf<int>(name, parseInt); }
float decimal(std::string_view name) { return valueOf<float>(name, parseFloat); }
bool isOn(std::string_view name) { return valueOf<bool>(name, parseTruth); }
}  // namespace Settings
