#pragma once
#include <functional>
#include <string>

#include "engine/object/Routine.h"

// Keeps what the screen shows, for others to see: start(ShareScreenShort::CaptureScreenshot("invite", ...)).
class ShareScreenShort {
public:
    // Writes invite.jpg into the data folder and tells its whole path. Silent when that fails, which the log
    // explains.
    static Routine CaptureScreenshot(std::string pagename,
                                     std::function<void(const std::string& path)> callback);
};
