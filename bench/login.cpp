// From the tap on "Start" to the first frame in which the player's data is there, over the loopback address,
// at 60 frames a second. The player has played for long.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <filesystem>
#include <thread>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/saveTables.h"
#include "game/core/LocalServer.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"

namespace {
using Clock = std::chrono::steady_clock;
// A sixtieth of a second, rounded to whole microseconds.
constexpr auto frame = std::chrono::microseconds(16667);

template <class Condition>
double playUntil(World& world, Condition isMet) {
    const Clock::time_point start = Clock::now();
    // The next frame is due at a fixed distance from the start, not from now. After a frame of 20
    // ms the sleep returns at once, and the one after that is due at 33.3 ms as before.
    for (Clock::time_point next = start + frame; !isMet(); next += frame) {
        world.advance(1.0f / 60.0f);
        // Asked again so that the rest of the frame is not slept away and counted once the
        // condition is met.
        if (!isMet()) std::this_thread::sleep_until(next);
    }
    return std::chrono::duration<double, std::milli>(Clock::now() - start).count();
}

double logIn(World& world) {
    SdkMng::Instance().CallLogin();
    return playUntil(world, [] { return *SdkMng::IsLogin; });
}

void playForLong() {
    ExcelDB& db = ExcelDB::Instance();
    for (int id = 100; id < 5100; ++id) SettingMng::Set(id, id);
    for (int id = 1; id <= 1000; ++id) {
        // Spreads the gear over 1 to 30: id 29 gives 30, and id 30 gives 1 again.
        db.SaveEquipTable().Insert({id, 1 + id % 30, 1, 10});
        db.SaveItemTable().Insert({id, 5});
    }
    // Merely asks for the upload; main plays on until IsSaved and times that.
    SdkMng::Instance().ReqServerUploadData(false);
}
}  // namespace

int main() {
    Log::setOn(false);
    const std::filesystem::path program =
        std::filesystem::canonical("/proc/self/exe").parent_path().parent_path();
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "quillmarch-login";
    // What an earlier run left would make the first login no longer that of a new player.
    std::filesystem::remove_all(folder);
    Files::setPackageFolder(program / "package");
    Files::setDataFolder(folder);
    ExcelDB::Instance().LoadExcelDB(program / "package/excel.ldb");
    LocalServer server(folder / "server", program / "quillmarch-server");
    // The address comes from the running server, and has to be set before the first login.
    Settings::put("server.address", server.address());

    World world;
    std::printf("new-player %.1f ms\n", logIn(world));
    playForLong();
    std::printf("upload-of-everything %.1f ms\n",
                playUntil(world, [] { return SdkMng::Instance().IsSaved(); }));
    double longest = 0.0, sum = 0.0;
    constexpr int times = 20;
    for (int i = 0; i < times; ++i) {
        // Without this IsLogin could still be true, and playUntil would return before its first
        // frame.
        SdkMng::Logout();
        const double time = logIn(world);
        longest = std::max(longest, time);
        sum += time;
    }
    std::printf("login %.1f ms\nslowest-login %.1f ms\n", sum / times, longest);
}
