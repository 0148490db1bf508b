#pragma once
#include <string>
#include <string_view>

#include "engine/platform/Settings.h"

// What tells this build from others.
namespace MPackageSetting {
inline constexpr std::string_view bundleversion = "1.5.4";
inline constexpr std::string_view versioncode = "104";  // counts the builds
inline constexpr std::string_view productname = "Quillmarch";
inline constexpr std::string_view ZORVEK_AppID = "9998";  // where the game was got from

inline std::string GameServerURL() { return Settings::text("server.address"); }

// Under this name the device remembers which update of its content this build has.
inline std::string updateKey() { return "HotVersion" + std::string(bundleversion); }
}  // namespace MPackageSetting
