#pragma once
#include <string>
#include <string_view>

// What can be set without building anew: quillmarch.toml in the current folder. A setting is named as it
// stands there, "server.address" for address in [server]. The environment wins over the file:
// QUILLMARCH_SERVER_ADDRESS. What neither of them says, or says wrongly, has a default in the program; the
// log tells what is wrong, but no value.
namespace Settings {
// Takes another file. Forgets what put has set.
void load(const std::string& file);

std::string text(std::string_view name);
int number(std::string_view name);
float decimal(std::string_view name);
bool isOn(std::string_view name);

// For tests and the command line: wins over everything else until the next load.
void put(std::string_view name, std::string value);
}  // namespace Settings
