#pragma once
#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "game/content/pools/DownLoadAgent.h"
#include "game/content/pools/DownLoadPool.h"

// One run of the download pool, from the lists to the last file. All that it has asked for ends with it.
class DownLoadRun : public Component {
public:
    ~DownLoadRun() override;
    void begin(DownLoadOrder wanted);
    void goOn();

    const std::string& root() const { return order.DownloadRootPath; }
    std::int64_t totalBytes() const { return totalDownloadSize; }

private:
    Routine work();
    Routine fetch(std::string address);
    Routine download();
    Routine waitAt(EnumDownLoadCode code);

    void report(EnumDownLoadCode code);
    void SerializeDownLoad(VersionSource::Changes changes);
    bool serveAgents();
    void take(const DownLoadFileUnit& unit, const std::string& problem);
    bool putIntoPlace();

    DownLoadOrder order;
    EnumDownLoadCode mCurStatus = EnumDownLoadCode::None;
    bool isAnswered = false;
    std::optional<std::string> reply;  // none when it has failed

    std::deque<DownLoadAgent> agentList;
    std::deque<DownLoadFileUnit> webRequestList;  // to be fetched
    std::deque<DownLoadFileUnit> reRequestList;   // have failed, and wait until the others are through
    std::vector<std::string> fetched;             // by their paths
    std::vector<std::string> mSuccessDic;         // the server's lines of all that is up to date
    std::int64_t totalDownloadSize = 0, curDownloadSize = 0, lastSendDownloadSize = 0;
};
