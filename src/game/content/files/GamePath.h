#pragma once
#include <optional>
#include <string>
#include <string_view>

// Where content lies: one copy came with the game, and a newer one may have been downloaded, which goes
// before it. The forms that end with ASyn are addresses for WebRequestPool, the others are files.
namespace GamePath {
enum Environment { WindowsEditor, MacEditor, Android, Ios, OtherSystem };
inline Environment environment = Android;  // a desktop plays a phone

// Holds all that came with the game. Tools that build content name the project's folder here.
std::string DataPath();
void setDataPath(std::string folder);
std::string persistentDataPath();   // what has been downloaded; nothing else lies there
std::string streamingAssetsPath();  // what came with the game in the same form

bool IsDataPath(std::string_view path);
// "Assets/ui/star.png"; empty outside the data path.
std::string GetImportPath(std::string_view path);

std::string GetPersistentPathASyn(std::string_view path);      // the newer one, if there is one
std::string GetPersistentPathASynOnly(std::string_view path);  // whether it is there or not
std::string GetPersistentPathSyn(std::string_view path);
std::string GetStreamAssetsASyn(std::string_view path);
std::string GetStreamAssetsSyn(std::string_view path);
std::string AppResDirPath();

// Lists and manifests come from a server. A path in them counts only if it stays in its folder and has no
// second spelling.
bool isContentPath(std::string_view path);
std::string withSlashes(std::string_view path);  // in place of backslashes
// The file that one of the addresses above means. None for one on the web.
std::optional<std::string> localFile(std::string_view address);
// The newer file, when there is one.
std::optional<std::string> downloaded(std::string_view path);
std::string fileAddress(std::string_view file);
std::string packageAddress(std::string_view path);  // within an installed package
}  // namespace GamePath
