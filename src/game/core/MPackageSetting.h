#pragma once
#include <string>
#include <string_view>

#include "engine/platform/Settings.h"

// What tells this build from others.
class MPackageSetting {
public:
    static constexpr std::string_view bundleversion = "1.5.4";
    static constexpr std::string_view versioncode = "104";  // counts the builds
    static constexpr std::string_view productname = "Quillmarch";
    static constexpr std::string_view ZORVEK_AppID = "9998";  // where the game was got from

    static std::string GameServerURL() { return Settings::text("server.address"); }

    // Under this name the device remembers which update of its content this build has.
    static std::string updateKey() { return "HotVersion" + std::string(bundleversion); }
};
