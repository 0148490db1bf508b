#pragma once
#include <future>
#include <optional>
#include <string>

#include "engine/net/Http.h"
#include "game/content/files/VersionSource.h"

// Fetches one file after the other, and keeps those that are what the version list says.
class DownLoadAgent {
public:
    // Works for the owner, and with it ends.
    DownLoadAgent(Component& owner, int timeOut) : owner(owner), mTimeOut(timeOut) {}

    // Into this file, which may be there already.
    void Request(const DownLoadFileUnit& unit, const std::string& file);
    const DownLoadFileUnit& unit() const { return downLoadFileUnit; }
    bool IsRun() const { return mIsRun; }
    std::int64_t DownloadSize() const;  // bytes that have come so far
    // Once it has ended: what went wrong, or "". Then it is free again.
    std::optional<std::string> takeOutcome();

private:
    void take(const HttpAnswer& answer);

    Component& owner;
    int mTimeOut;  // seconds
    bool mIsRun = false;
    DownLoadFileUnit downLoadFileUnit;
    std::string target;
    Http::Ticket www = 0;
    std::future<std::string> checking;  // waits for its worker when it goes
};
