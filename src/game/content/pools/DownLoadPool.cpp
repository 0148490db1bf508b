/*
 * Gives each run of downloads a child object of its own. Starting anew or clearing destroys that
 * object, and the run with it; without a run, the queries answer "" or 0.
 */
#include "game/content/pools/DownLoadPool.h"

#include "game/content/pools/DownLoadRun.h"

void DownLoadPool::InitDownload(DownLoadOrder order) {
    Clear();
    run = &Object::create("downloads", &object()).add<DownLoadRun>();
    run->begin(std::move(order));
}

void DownLoadPool::Reconnection() {
    if (run) run->goOn();
}

void DownLoadPool::Clear() {
    if (run) destroyNow(&run->object());
}

std::string DownLoadPool::DownloadRoot() const { return run ? run->root() : ""; }
std::int64_t DownLoadPool::TotalDownLoadSize() const { return run ? run->totalBytes() : 0; }
