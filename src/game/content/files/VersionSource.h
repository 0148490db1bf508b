#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/OrderedMap.h"

// One file in a version list: "ui/star.unity3d|2jmj7l5rSw0yVb/vlWAYkK/YBwk=@1200".
struct VersionSourceItem {
    std::string Path;       // below the download root, and below the folder of downloaded content
    std::string HashValue;  // see FileHash
    std::string FileSize;   // bytes
    std::string SourceMsg;  // the whole line

    bool Compare(const VersionSourceItem& other) const;
    std::string ToString() const;
};
using VersionSourceItems = OrderedMap<std::string, VersionSourceItem>;  // by path

// A file to be fetched.
struct DownLoadFileUnit {
    std::string DownLoadUrl;
    std::string FileName;  // its path in the list
    std::string FilePath;  // where it will lie
    std::string Hash;
    std::int64_t Length = 0;
    std::string Msg;  // its line in the server's list
};

// What two version lists say: which files to fetch to get from one to the other.
class VersionSource {
public:
    static constexpr std::string_view VersionFileName = "version.txt";
    static constexpr std::string_view emptyList = "\n";  // of a server that has nothing

    // Lines that are no entries are left out, and so is a path that has come before.
    static VersionSourceItems ParseMsg(std::string_view text);

    struct Changes {
        std::vector<DownLoadFileUnit> files;
        std::vector<std::string> upToDate;  // the server's lines of all others
    };
    // None when the server's list names what lies outside the folder of content: then none of it counts. The
    // root ends with "/".
    static std::optional<Changes> GetDownLoadFiles(const VersionSourceItems& local,
                                                   const VersionSourceItems& server,
                                                   const std::string& downloadroot);
};
