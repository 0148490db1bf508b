#include "game/net/ShareScreenShort.h"

#include "engine/render/Stage.h"
#include "engine/storage/Files.h"

Routine ShareScreenShort::CaptureScreenshot(std::string pagename,
                                            std::function<void(const std::string& path)> callback) {
    co_await nextFrame();  // what changes in this one is on the screen by then
    const std::string name = pagename + ".jpg";
    const std::optional<Pixels> picture = Stage::current().capture();
    if (!picture || !Files::writeData(name, picture->jpeg())) co_return;
    if (callback) callback(*Files::dataPath(name));
}
