/*
 * Brings the local content up to a server's version list. The routine work() fetches both lists,
 * compares them, waits for leave, downloads into a draft folder and then moves everything into
 * place together. While downloading, it polls the agents once a frame, and failed files wait in a
 * second queue. The status is both what the listener hears and the gate on which the routine
 * sleeps: waitAt() sets it, and goOn() resets it to None.
 */
#include "game/content/pools/DownLoadRun.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/replaceFiles.h"
#include "game/content/files/GamePath.h"
#include "game/content/pools/WebRequestPool.h"
#include "game/core/language/EmbedLanguageManager.h"
#include "game/core/names/events/content.h"

namespace {
constexpr std::size_t mostFailures = 5;  // at a time; then something is wrong with more than one file
constexpr int leastSeconds = 30;         // for a file
constexpr const char* draftFolder = "content.new";  // holds the new files until all have come

std::string draftPath(std::string_view file) {
    return Files::dataFolder() + "/" + draftFolder + "/" + std::string(file);
}

template <class List>
void moveAll(List& from, List& to) {
    // Moving leaves emptied elements behind, hence the clear().
    std::ranges::move(from, std::back_inserter(to));
    from.clear();
}
}  // namespace

DownLoadRun::~DownLoadRun() {
    // Destroying an agent waits for its check to end. Were the folder removed first, a worker
    // could still be using files in it.
    agentList.clear();  // a worker may still be writing
    Files::removeData(draftFolder);
}

void DownLoadRun::begin(DownLoadOrder wanted) {
    order = std::move(wanted);
    order.maxReconnectTime = std::max(order.maxReconnectTime, 1);
    const int seconds = std::max(order.timeout, leastSeconds);
    // At least one agent is made, even for an order of 0. The deque matters: requests capture an
    // agent's address, which must not change.
    for (int i = 0; i < std::max(order.maxRequest, 1); ++i) agentList.emplace_back(*this, seconds);
    start(work());
}

// ---- its course ----

Routine DownLoadRun::work() {
    const std::string local = GamePath::GetPersistentPathASyn(VersionSource::VersionFileName);
    co_await fetch(local);
    Log::info("DownloadLocalMsg back:" + local);
    // A missing list is parsed as empty text, so the run goes on without local items.
    const VersionSourceItems localItems = VersionSource::ParseMsg(reply.value_or(""));
    report(reply ? EnumDownLoadCode::LocalMsgSuccess : EnumDownLoadCode::LocalMsgFail);

    std::optional<VersionSource::Changes> changes;
    // Each turn fetches the server's list afresh, after goOn() has ended the wait.
    while (true) {
        const std::string server = root() + std::string(VersionSource::VersionFileName);
        Log::info("data.Url:" + server);
        co_await fetch(server);
        const VersionSourceItems items = reply ? order.mFilterServerMsg(*reply) : VersionSourceItems();
        // An empty answer, or the page on which a hotel asks its guests to sign in, is no list.
        if (!items.empty() || reply == VersionSource::emptyList)
            changes = VersionSource::GetDownLoadFiles(localItems, items, root());
        if (changes) break;
        co_await waitAt(EnumDownLoadCode::ServerMsgFail);
    }
    report(EnumDownLoadCode::ServerMsgSuccess);
    SerializeDownLoad(std::move(*changes));
    // With a total of 0 bytes the run reports success without waiting for leave or touching the
    // draft folder.
    if (totalDownloadSize > 0) {
        co_await waitAt(EnumDownLoadCode::InitSuccess);
        Files::removeData(draftFolder);  // an earlier run may have been broken off
        co_await download();
        if (!putIntoPlace()) co_return report(EnumDownLoadCode::SaveFileFail);
    }
    report(EnumDownLoadCode::DownLoadSuccess);
}

Routine DownLoadRun::fetch(std::string address) {
    // Reset before the task is added; left true by the former fetch, it would end the wait at once
    // with the old reply.
    isAnswered = false;
    const auto take = [this](const WWWResultData& result) {
        isAnswered = true;
        reply = result.IsSuccess ? std::optional<std::string>(result.DownloadData) : std::nullopt;
    };
    WebRequestPool::Instance().AddTask(WWWRequestData{address, {this, take}});
    co_await waitUntil([this] { return isAnswered; });
}

// Until every file has come.
Routine DownLoadRun::download() {
    // A pass ends when the agents are idle and some files have failed. With maxReconnectTime 3,
    // the failures are queued again after passes 0, 1 and 2; if some remain at 3, the run waits
    // for leave and then counts from 0 again.
    for (int passes = 0;; co_await nextFrame()) {
        const bool isBusy = serveAgents();
        if (!isBusy && reRequestList.empty()) co_return;
        // Enough failures at a time stop the run even while agents are busy. Their outcomes stay
        // in their futures and are taken after the wait.
        const bool isHopeless =
            reRequestList.size() >= mostFailures || (!isBusy && passes == order.maxReconnectTime);
        if (isBusy && !isHopeless) continue;
        // Done before the wait too, so that the failed files are already queued when the run goes
        // on.
        moveAll(reRequestList, webRequestList);
        ++passes;
        if (!isHopeless) continue;
        co_await waitAt(EnumDownLoadCode::DownLoadFail);
        passes = 0;
    }
}

// Until somebody lets it go on.
Routine DownLoadRun::waitAt(EnumDownLoadCode code) {
    report(code);
    co_await waitUntil([this] { return mCurStatus == EnumDownLoadCode::None; });
}

void DownLoadRun::goOn() {
    // In other states nothing happens, so a call too many can't skip a later wait. SaveFileFail is
    // not among these: after it, a new run has to be started.
    const bool isWaiting = mCurStatus == EnumDownLoadCode::InitSuccess ||
                           mCurStatus == EnumDownLoadCode::DownLoadFail ||
                           mCurStatus == EnumDownLoadCode::ServerMsgFail;
    if (isWaiting) mCurStatus = EnumDownLoadCode::None;
}

// Whoever hears of it may end this run. What follows within the frame must do no harm then.
void DownLoadRun::report(EnumDownLoadCode code) {
    if (hasEnded() || code == mCurStatus) return;
    // Set before the listener is called, because it may call goOn() right there. Set afterwards,
    // the status would overwrite that None and the routine would sleep on.
    mCurStatus = code;
    order.DownloadStatusEvent(code);
}

// ---- its steps ----

void DownLoadRun::SerializeDownLoad(VersionSource::Changes changes) {
    if (hasEnded()) return;
    fire(events::comparingContent, EmbedLanguageManager::Instance().GetLanguageStr("tip_checkfile"));
    // The new list begins with the lines that are still true; take() adds one for each file that
    // comes.
    mSuccessDic = std::move(changes.upToDate);
    for (DownLoadFileUnit& unit : changes.files) {
        totalDownloadSize += unit.Length;
        webRequestList.push_back(std::move(unit));
    }
}

// Takes what has come and hands out what is next. False when all are through.
bool DownLoadRun::serveAgents() {
    std::int64_t total = 0;
    bool isBusy = false;
    for (DownLoadAgent& agent : agentList) {
        // Outcomes are taken first, so an agent that has just finished can get its next file in
        // the same frame.
        if (const std::optional<std::string> problem = agent.takeOutcome()) take(agent.unit(), *problem);
        // An ended run counts as busy, as otherwise download() could return and let the files be
        // put into place.
        if (hasEnded()) return true;
        if (!agent.IsRun() && !webRequestList.empty()) {
            // The request copies the unit, so it must come before the pop that destroys the front.
            agent.Request(webRequestList.front(), draftPath(webRequestList.front().FileName));
            webRequestList.pop_front();
        }
        total += agent.DownloadSize();
        isBusy = isBusy || agent.IsRun();
    }
    // Finished files count in full and running ones by progress: 1000 bytes done and 45% of 2000
    // give 1900. An agent that is free adds 0, so no file counts twice.
    total += curDownloadSize;
    // The exchange stores the new total and yields the old one, so an unchanged total is not
    // reported. The total can fall when a file fails, since its bytes drop out.
    if (std::exchange(lastSendDownloadSize, total) != total) order.UpdateScheduleEvent(total);
    return isBusy || hasEnded();
}

void DownLoadRun::take(const DownLoadFileUnit& unit, const std::string& problem) {
    if (!problem.empty()) {
        Log::error(problem);
        // Kept apart from the main queue, so the files not yet tried go first.
        return reRequestList.push_back(unit);
    }
    curDownloadSize += unit.Length;
    fetched.push_back(unit.FileName);
    mSuccessDic.push_back(unit.Msg);
    order.DownloadSuccessSingle(unit);
}

// All new files at once, and with them the list that tells of them.
bool DownLoadRun::putIntoPlace() {
    // The lines "a" and "b" become "\na\nb\n".
    std::string list = "\n";
    for (const std::string& line : mSuccessDic) list += line + "\n";
    fetched.emplace_back(VersionSource::VersionFileName);
    // The list goes into the draft folder as well; if that fails, the old content has not been
    // touched.
    if (!Files::write(draftPath(VersionSource::VersionFileName), list)) return false;
    try {
        replaceFiles(*Files::dataPath(draftFolder), GamePath::persistentDataPath(), fetched);
        Files::removeData(draftFolder);
        return true;
    } catch (const std::exception& error) {
        // The exception ends here and becomes false, which work() reports as SaveFileFail.
        Log::error(std::string("the new content ") + error.what());
        return false;
    }
}
