// Builds the package that the game reads from everything in assets/.
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <stdexcept>
#include <string_view>

#include "engine/storage/Files.h"
#include "pack/package/copyFiles.h"
#include "pack/pictures/packPictures.h"
#include "pack/sounds/packSounds.h"
#include "pack/tables/labels.h"
#include "pack/tables/packTables.h"
#include "pack/tables/translations.h"

namespace fs = std::filesystem;

namespace {
constexpr std::string_view help = R"(pack: builds the package that the game reads from everything in assets/.
Only what has changed is made again.

  pack                   builds the package in the folder "package" beside this program
  pack --to FOLDER       builds it there
  pack --tables          checks and packs the tables alone
  pack --texts           before a release: fails unless every language has every text
  pack --texts 30        checks only what assets/tables/texts/30.tsv says, for who translates
  pack --sheet FILE.png [GROUP]
                         draws all pictures, or those of a group, side by side into one, to look at
  pack --help            shows this text
)";

// The nearest folder above this program that has assets.
fs::path projectOf(const fs::path& program) {
    // The root is its own parent, which ends the walk there; the root itself isn't looked into.
    for (fs::path folder = program.parent_path(); folder != folder.parent_path();
         folder = folder.parent_path())
        if (fs::exists(folder / "assets/pictures")) return folder;
    throw std::runtime_error("there is no folder assets above " + program.string());
}

// An exception in any of the steps ends the build before finish, so the list of parts stays as an
// earlier run wrote it. Because finish builds that list anew from the parts known at that moment,
// it can run a second time after the labels.
void build(const fs::path& project, const fs::path& folder) {
    const auto start = std::chrono::steady_clock::now();
    Package package(folder);
    const std::size_t pictures = packPictures(package, project);
    const std::size_t sounds = packSounds(package, project);
    const std::size_t rows = packTables(package, project);
    const std::size_t files = copyFiles(package, project);
    package.finish();  // templates that were deleted are gone before labels are looked for
    // With --to this isn't the folder beside the program, so it has to be set before the labels
    // are checked.
    Files::setPackageFolder(folder.string());
    checkLabels(package, project);
    package.finish();
    const std::chrono::duration<double> seconds = std::chrono::steady_clock::now() - start;
    fmt::print("packed {} pictures, {} sounds, {} rows and {} files in {:.2f} s\n", pictures, sounds, rows,
               files, seconds.count());
}

// For who writes them: nothing else needs to be built, or even be installed.
void buildTables(const fs::path& project, const fs::path& folder) {
    // keepAll takes over every part of the earlier run before the tables are packed. Without it,
    // finish would find the pictures, sounds and copied files unwanted and delete them.
    Package package(folder);
    package.keepAll();
    fmt::print("packed {} rows\n", packTables(package, project));
    package.finish();
}

// A complete translation is also right: with no faults but three texts to come, the answer is
// {true, false}. That passes when one language is asked for and fails when all are.
struct Translation {
    bool isRight = false;     // with all that is there
    bool isComplete = false;  // and nothing is missing
};

// The problems come as a copy, so that each language can drop those of the others and add its own
// without changing the caller's list.
Translation check(const Texts& texts, std::string_view language, Problems problems) {
    // For language 30 only what starts with "texts/30.tsv" stays. This comes before the two checks
    // below, so nothing that they report is filtered away.
    std::erase_if(problems, [&](const std::string& one) {
        return !one.starts_with(fmt::format("texts/{}.tsv", language));
    });
    checkTranslation(texts, language, problems);
    checkLengths(readLabels(), texts, language, problems);
    std::ranges::sort(problems);
    for (const std::string& problem : problems) fmt::print("{}\n", problem);
    const std::vector<std::string> lacking = textsToCome(texts, language);
    fmt::print("texts/{}.tsv: {} texts, {} faults, {} to come{}\n", language, texts.in(language).size(),
               problems.size(), lacking.size(), lacking.empty() ? "" : ", such as " + lacking[0]);
    return {problems.empty(), problems.empty() && lacking.empty()};
}

// While a translator works on one language, texts may be missing; in a release none is.
bool checkTexts(const fs::path& program, const std::string& wanted) {
    // An empty wish stands for all languages.
    if (!wanted.empty() && std::ranges::find(languages, wanted) == languages.end())
        throw std::runtime_error(fmt::format("there is no file texts/{}.tsv", wanted));
    Files::setPackageFolder((program.parent_path() / "package").string());
    Problems problems;
    const Texts texts(projectOf(program) / "assets/tables/texts", problems);
    if (!wanted.empty()) return check(texts, wanted, problems).isRight;
    // Counts instead of stopping at the first failure, so that the problems of every language are
    // printed in one run.
    return std::ranges::count_if(languages, [&](std::string_view language) {
               return !check(texts, language, problems).isComplete;
           }) == 0;
}

// Answers with the exit code: 0 when done, 1 when texts have faults or are missing, 2 when the
// arguments make no sense. Exceptions become 1 in main.
int run(int count, char** arguments) {
    // Linux links this to the running program. Assets and package are thus found from where the
    // program lies, not from the folder it was started in.
    const fs::path program = fs::canonical("/proc/self/exe");
    const std::string_view wish = count > 1 ? arguments[1] : "";
    if (wish == "--help") {
        fmt::print("{}", help);
    } else if (wish == "--sheet" && (count == 3 || count == 4)) {
        writeContactSheet(projectOf(program), arguments[2], count == 4 ? arguments[3] : "");
    } else if (wish == "--tables" && count == 2) {
        buildTables(projectOf(program), program.parent_path() / "package");
    } else if (wish == "--texts" && count <= 3) {
        return checkTexts(program, count == 3 ? arguments[2] : "") ? 0 : 1;
    } else if (count == 1 || (wish == "--to" && count == 3)) {
        // A relative FOLDER counts from the current folder, unlike the default.
        build(projectOf(program), count == 3 ? fs::path(arguments[2]) : program.parent_path() / "package");
    } else {
        fmt::print(stderr, "{}", help);
        return 2;
    }
    return 0;
}
}  // namespace

// Rayon reads the variable when its shared threads start, so it must be set before anything is
// drawn.
int main(int count, char** arguments) {
    // We draw many pictures at once; more threads within each would only disturb.
    setenv("RAYON_NUM_THREADS", "1", 1);
    try {
        return run(count, arguments);
    } catch (const std::exception& error) {
        fmt::print(stderr, "pack: {}\n", error.what());
        return 1;
    }
}
