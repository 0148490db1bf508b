#pragma once
#include <string>
#include <string_view>

// What can be set without building anew: quillmarch.toml in the current folder. A setting is named as it
// stands there, "server.address" for address in [server]. The environment wins over the file:
// QUILLMARCH_SERVER_ADDRESS. A wrong type is logged, without the value, and the default holds.
namespace Settings {
// Takes another file. Forgets what put has set.
void load(const std::string& file);

std::string text(std::string_view name, std::string_view missing = "");
int number(std::string_view name, int missing = 0);
float decimal(std::string_view name, float missing = 0.0f);
bool isOn(std::string_view name, bool missing = false);

// For tests and the command line: wins over everything else until the next load.
void put(std::string_view name, std::string value);
}  // namespace Settings
