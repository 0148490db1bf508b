// The local game server. It says where it listens, then serves until it is stopped.
#include <malloc.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <string_view>
#include <thread>

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/platform/Settings.h"
#include "game/configdb/ExcelDB.h"
#include "server/operators/orders.h"
#include "server/requests/GameServer.h"
#include "server/world/Copies.h"

namespace {
constexpr const char* help =
    R"(quillmarch-server: keeps the players of Quillmarch and answers their games.

    quillmarch-server [OPTIONS]          serves until it is stopped
    quillmarch-server [OPTIONS] ORDER    changes the world of the servers that run with the same options

  --port N          where it listens; without it, on a free port that it tells
  --data FOLDER     where its players lie; without it, here
  --settings FILE   another quillmarch.toml
  --until-closed    ends with its standard input, and so together with whoever started it
  --test            lets its clock be moved, and the next answer be spoilt
  --help            shows this text

Orders:
)";

struct Options {
    int port = 0;
    std::string folder = ".";
    std::string settings = "quillmarch.toml";
    bool untilClosed = false;
    bool isTest = false;
    bool isHelp = false;
    std::vector<std::string> order;
};

// Options and the words of an order may be mixed: "--port 8080 ban 1002" gives the port 8080 and
// the order {"ban", "1002"}.
Options parse(int count, char** arguments) {
    Options options;
    for (int i = 1; i < count; ++i) {
        const std::string_view name = arguments[i];
        // Moves i on, so that the loop doesn't read the value as a name. Behind the last argument
        // it is empty, which for the port means 0, a free one.
        const auto value = [&] { return i + 1 < count ? arguments[++i] : ""; };
        if (name == "--port") {
            options.port = parseInt(value()).value_or(0);
        } else if (name == "--data") {
            options.folder = value();
        } else if (name == "--settings") {
            options.settings = value();
        } else if (name == "--until-closed") {
            options.untilClosed = true;
        } else if (name == "--test") {
            options.isTest = true;
        } else if (name == "--help" || name == "-h") {
            options.isHelp = true;
        } else {
            // An unknown option lands here as well. It makes the call an order, which carryOut
            // then refuses, instead of starting a server with a mistyped option.
            options.order.emplace_back(name);
        }
    }
    return options;
}

// A shared database is named by its address, which no folder may precede. The settings must be
// loaded before this is called.
std::string placeOfPlayers(const std::string& folder) {
    const std::string place = Settings::text("server.database");
    return Store::isShared(place) ? place : folder + "/" + place;
}

// Runs in a thread of its own, because read blocks. What comes in is thrown away; only the end of
// the input, or a failure to read it, matters.
void endWithInput() {
    char rest[64];
    while (::read(STDIN_FILENO, rest, sizeof rest) > 0) {
    }
    std::_Exit(0);  // nothing is lost: what was answered is in the file
}
}  // namespace

int main(int count, char** arguments) {
    const Options options = parse(count, arguments);
    // Stands before the settings are loaded, so that help needs no file. The comparison makes the
    // exit code 0 when the text was written.
    if (options.isHelp) return std::fputs((help + orders::help()).c_str(), stdout) < 0;
    const bool isServer = options.order.empty();
    // Naming the threshold, 131072 bytes, also stops glibc from raising it by itself after large
    // blocks are freed; otherwise later ones could stay in the heap.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);  // what a large upload took goes back to the system
    Settings::load(options.settings);
    const std::string place = placeOfPlayers(options.folder);
    // An order is for a world that exists. This check must come before the folder and the database
    // are made, or a mistyped folder would get a new, empty world.
    if (!isServer && !Store::isShared(place) && !std::filesystem::exists(place)) {
        Log::error("no world lies in " + options.folder);
        return 1;
    }
    std::filesystem::create_directories(options.folder);
    std::optional<Copies> copies;  // PostgreSQL has ways of its own
    if (isServer && !Store::isShared(place)) copies.emplace(place);
    // Must happen before World opens the file. Nothing means that there is nothing to tell, an
    // empty text that the players were begun anew, and any other text says which copy was
    // restored.
    const std::optional<std::string> repaired = copies ? copies->repair() : std::nullopt;
    World world(place);
    if (!world.store.isReady()) {
        Log::error("the players' database can't be opened, or made in " + options.folder);
        return 1;
    }
    // The tables are looked for beside the program, wherever it was started from.
    const std::filesystem::path program = std::filesystem::canonical("/proc/self/exe");
    // Without the tables new players would begin with nothing, for ever.
    if (!ExcelDB::Instance().LoadExcelDB(program.parent_path() / "package/excel.ldb")) return 1;
    // Orders need the tables too, since presents are checked against the items, but neither keys
    // nor a port.
    if (!isServer) return orders::carryOut(world, options.order) ? 0 : 1;
    const Keys keys{Settings::text("secrets.request_key"), Settings::text("secrets.reply_key"),
                    Settings::text("secrets.account_key")};
    Requests requests(world, keys, options.isTest);
    GameServer server(requests);
    if (!server.open(options.port)) {
        Log::error("port " + std::to_string(options.port) + " is taken");
        return 1;
    }
    std::printf("listening on %s\n", server.address().c_str());
    // The game tells its player what has happened to him.
    if (repaired)
        std::puts(repaired->empty() ? "players begun anew" : ("restored players of " + *repaired).c_str());
    // Into a pipe, output is held back until its buffer is full, and whoever started the server
    // would wait for the port in vain.
    std::fflush(stdout);
    if (options.untilClosed) std::thread(endWithInput).detach();
    if (copies) copies->keepMaking();
    server.run();
    return world.store.isSpoilt() ? 1 : 0;  // whoever starts us again gets the file repaired
}
