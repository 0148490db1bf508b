/*
 * Downloads one file at a time and checks it against the expected hash. Request sends, the answer
 * starts the check on a worker, and the owner polls takeOutcome, which frees the agent for the
 * next file.
 */
#include "game/content/pools/DownLoadAgent.h"

#include "engine/storage/Files.h"
#include "game/content/files/FileHash.h"

namespace {
// On a worker. Answers with what went wrong.
std::string check(const DownLoadFileUnit& unit, const std::string& file) {
    // The file is kept only after its hash has matched.
    const std::string hash = FileHash::GetFileHash(file), where = " url = " + unit.DownLoadUrl;
    if (hash != unit.Hash)
        return "hash is error! DownloadHash = " + hash + ", ServerHash = " + unit.Hash + where;
    return Files::keep(file) ? "" : "can't write " + file + where;
}

// A future that is ready at once lets a failed request reach takeOutcome the same way as a
// finished check.
std::future<std::string> atOnce(std::string text) {
    std::promise<std::string> promise;
    promise.set_value(std::move(text));
    return promise.get_future();
}
}  // namespace

void DownLoadAgent::Request(const DownLoadFileUnit& unit, const std::string& file) {
    downLoadFileUnit = unit;
    target = file;
    mIsRun = true;
    www = Http::current().send({.url = unit.DownLoadUrl, .seconds = mTimeOut, .file = file},
                               {&owner, [this](const HttpAnswer& answer) { take(answer); }});
}

void DownLoadAgent::take(const HttpAnswer& answer) {
    // std::async copies the unit and the path, so the worker does not share the agent's fields.
    checking = answer.isFine()
                   ? std::async(std::launch::async, check, downLoadFileUnit, target)
                   : atOnce("web request error:" + answer.error + "  url:" + downLoadFileUnit.DownLoadUrl);
}

std::int64_t DownLoadAgent::DownloadSize() const {
    if (!mIsRun) return 0;
    // Progress is cut to whole percents: 0.456 of 2000 bytes gives 45, hence 900.
    return downLoadFileUnit.Length * static_cast<int>(Http::current().progress(www) * 100.0f) / 100;
}

std::optional<std::string> DownLoadAgent::takeOutcome() {
    // No future is valid before the answer comes or after get() has emptied it, so an outcome is
    // told once.
    if (!checking.valid() || checking.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return std::nullopt;
    mIsRun = false;
    return checking.get();
}
