#pragma once
#include <optional>
#include <string>
#include <string_view>

// Where content lies: one copy came with the game, and a newer one may have been downloaded, which goes
// before it. The forms that end with ASyn are addresses for WebRequestPool, the others are files.
class GamePath {
public:
    enum Environment { WindowsEditor, MacEditor, Android, Ios, OtherSystem };
    static inline Environment environment = Android;  // a desktop plays a phone

    // Holds all that came with the game. Tools that build content name the project's folder here.
    static std::string DataPath();
    static void setDataPath(std::string folder);
    static std::string persistentDataPath();   // what has been downloaded; nothing else lies there
    static std::string streamingAssetsPath();  // what came with the game in the same form

    static bool IsDataPath(std::string_view path);
    // "Assets/ui/star.png"; empty outside the data path.
    static std::string GetImportPath(std::string_view path);

    static std::string GetPersistentPathASyn(std::string_view path);      // the newer one, if there is one
    static std::string GetPersistentPathASynOnly(std::string_view path);  // whether it is there or not
    static std::string GetPersistentPathSyn(std::string_view path);
    static std::string GetStreamAssetsASyn(std::string_view path);
    static std::string GetStreamAssetsSyn(std::string_view path);
    static std::string AppResDirPath();

    // Lists and manifests come from a server. A path in them counts only if it stays in its folder and has no
    // second spelling.
    static bool isContentPath(std::string_view path);
    static std::string withSlashes(std::string_view path);  // in place of backslashes
    // The file that one of the addresses above means. None for one on the web.
    static std::optional<std::string> localFile(std::string_view address);
    // The newer file, when there is one.
    static std::optional<std::string> downloaded(std::string_view path);
    static std::string fileAddress(std::string_view file);
    static std::string packageAddress(std::string_view path);  // within an installed package
};
