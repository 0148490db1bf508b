#pragma once
#include <optional>
#include <string>
#include <string_view>

// The two folders of the game: the package, which only packing writes, and the data folder for what a player
// leaves behind. Paths are relative with "/" between names; one that would leave its folder is refused and
// logged.
namespace Files {
void setPackageFolder(std::string folder);
void setDataFolder(std::string folder);
const std::string& packageFolder();
const std::string& dataFolder();

// The whole path, or none when it would leave the folder.
std::optional<std::string> packagePath(std::string_view path);
std::optional<std::string> dataPath(std::string_view path);

// Where the stores of this room keep their files, within the data folder. Nobody else writes there.
inline constexpr std::string_view storeFolder = "stores";

bool isInPackage(std::string_view path);
// None when there is no such file; why is the caller's to say.
std::optional<std::string> readPackage(std::string_view path);
std::optional<std::string> readData(std::string_view path);
// All or nothing: a crash or a full disk leaves the old file as it was.
enum Readers { Everybody, Owner };
bool writeData(std::string_view path, std::string_view content, Readers readers = Everybody);
bool hasRoom();  // for a little more
// A file, or a folder with all that is in it.
bool removeData(std::string_view path);

// The same for a file anywhere, by its whole path. Never for one that somebody outside has named.
std::optional<std::string> read(const std::string& file);
bool write(const std::string& file, std::string_view content, Readers readers = Everybody);
bool keep(const std::string& file);  // what others have written there, also when the power fails
}  // namespace Files
