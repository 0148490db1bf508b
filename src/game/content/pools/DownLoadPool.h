#pragma once
#include <functional>
#include <string>

#include "engine/object/OwnedCall.h"
#include "game/content/files/VersionSource.h"
#include "game/core/MonoSingleton.h"

class DownLoadRun;

// What a run of downloads has come to.
enum class EnumDownLoadCode {
    None,  // at work, or nothing has begun
    LocalMsgSuccess,
    LocalMsgFail,  // then every file on the server is new
    ServerMsgSuccess,
    ServerMsgFail,    // waits for Reconnection
    InitSuccess,      // knows what to fetch, and waits for Reconnection
    DownLoadSuccess,  // all is in place
    DownLoadFail,     // too much has failed; waits for Reconnection
    SaveFileFail,     // all has come, but could not be put into its place
};

struct DownLoadOrder {
    std::string DownloadRootPath{};  // ends with "/"
    OwnedCall<EnumDownLoadCode> DownloadStatusEvent{};
    OwnedCall<std::int64_t> UpdateScheduleEvent{};  // bytes that have come; at most once a frame
    OwnedCall<const DownLoadFileUnit&> DownloadSuccessSingle{};
    int maxRequest = 4;        // at a time
    int maxReconnectTime = 3;  // how often the files that failed are tried again
    int timeout = 30;          // seconds for a file; no fewer
    std::function<VersionSourceItems(std::string_view)> mFilterServerMsg = VersionSource::ParseMsg;
};

// Keeps the downloaded content as a server has it. Whoever starts a run is told how it goes, and lets it go
// on with Reconnection where it waits. Each file is checked, and until the last one has come the game keeps
// all that it had.
//     pool.InitDownload({.DownloadRootPath = root, .DownloadStatusEvent = {this, show}});
class DownLoadPool : public MonoSingleton<DownLoadPool> {
public:
    void InitDownload(DownLoadOrder order);  // a run that is still going on ends
    void Reconnection();
    void Clear();

    std::string DownloadRoot() const;
    std::int64_t TotalDownLoadSize() const;  // bytes; known from InitSuccess on

private:
    Ref<DownLoadRun> run;
};
