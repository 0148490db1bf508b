// Builds the content that players download while the game is out, and the lists that go with it.
#include <fmt/format.h>

#include <filesystem>
#include <stdexcept>
#include <string_view>

#include "engine/storage/Json.h"
#include "game/content/files/GamePath.h"
#include "pack/content/CreateVersion.h"
#include "pack/content/SaveResourcesMsg.h"
#include "pack/content/buildBundles.h"
#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
// Printed as an argument, never as the format itself, because fmt would take the braces of the
// plan for places to fill.
constexpr std::string_view help =
    R"(quillmarch-content: builds the content that the game downloads while players have it.

  quillmarch-content build PLAN.json
            puts the files that the plan names into bundles, in the folder StreamingAssets beside the plan,
            with the manifest and the list of all names
  quillmarch-content publish PLAN.json FOLDER [CHILD]
            copies them into the folder from which a server hands them out, or only those of a folder in it,
            and writes version.txt, which the game compares. What was in there is replaced.
  quillmarch-content list FOLDER
            writes version.txt anew, over all files in the sub-folders of FOLDER
  quillmarch-content --help
            shows this text

A plan lies in the folder whose files it is about. All but the first line may be left out:

  {
    "ParsePathClasses": [{"SourcePath": "ui", "ProfixBundleName": "common", "AllMultiply": false,
                          "MultiplyPaths": [{"Path": "icons", "IsTotalInOne": true}]}],
    "ExceptResourcesLists": ["editor/"],
    "ContainResources": true,
    "SheetSavePath": "../build/content",
    "CsCodeSaveDirectory": "../src/game/content/pools",
    "CsNameSpace": ""
  }

Each file gets a bundle of its own, unless MultiplyPaths names a folder above it: then all files of each folder
in there share one, or with IsTotalInOne all files in there. ProfixBundleName is a folder for them; those of files
that lie in no sub-folder need it. SheetSavePath gets the list of names, for the game and for people; what lies in
bundles that ExceptResourcesLists name has none, but templates may use it.
)";

// Leaves the callback SetAssetBundleName empty, so the bundle names reach the rest of the build
// through the records alone.
AssetbundleNameEditorBase editorOf(const Json& plan) {
    AssetbundleNameEditorBase editor;
    editor.SourcePath = plan["SourcePath"].toText();
    editor.ProfixBundleName = plan["ProfixBundleName"].toText();
    editor.AllMultiply = plan["AllMultiply"].toBool();
    for (const Json& set : plan["MultiplyPaths"].items())
        editor.MultiplyPaths.push_back({set["Path"].toText(), set["IsTotalInOne"].toBool()});
    return editor;
}

SaveResourcesMsgBase listsOf(const Json& plan, const fs::path& folder) {
    SaveResourcesMsgBase lists;
    for (const Json& editor : plan["ParsePathClasses"].items())
        lists.ParsePathClasses.push_back(editorOf(editor));
    for (const Json& part : plan["ExceptResourcesLists"].items())
        lists.ExceptResourcesLists.push_back(part.toText());
    // Without this entry in the plan, what is built in gets listed.
    lists.ContainResources = plan["ContainResources"].toBool(true);
    // Relative paths start from the plan's folder, while an absolute one replaces it, as fs::path
    // joins them. Both forms of the list go to the same place.
    lists.SheetSavePath = lists.SheetSavePathTxt = folder / plan["SheetSavePath"].toText("../build/content");
    // Joined only when given: the folder with an empty path behind it wouldn't be empty any more,
    // and Start would write the source there.
    if (const std::string source = plan["CsCodeSaveDirectory"].toText(); !source.empty())
        lists.CsCodeSaveDirectory = folder / source;
    // This fallback ends up as the namespace Assets::Scripts::Load in the written source.
    lists.CsNameSpace = plan["CsNameSpace"].toText("Assets.Scripts.Load");
    return lists;
}

// Its folder is the one that all paths start from.
fs::path openPlan(const std::string& file) {
    // Makes the path absolute first, as a bare "plan.json" has no parent folder to take. It throws
    // when there is no such file.
    const fs::path folder = fs::canonical(file).parent_path();
    GamePath::setDataPath(folder);
    return folder;
}

// The data path has to be set before Start and buildBundles, since both find their files through
// GamePath. Start writes the lists before any bundle is packed, so when buildBundles throws, the
// new lists already stand beside the old bundles.
void build(const std::string& file) {
    const fs::path folder = openPlan(file);
    const Json plan = Json::parse(readFile(file));
    // Valid JSON of another kind, such as an array, is turned down before anything is written.
    if (!plan.isObject()) throw std::runtime_error(file + " is no plan");
    const SaveResourcesMsgBase lists = listsOf(plan, folder);
    const std::vector<ResourcesMsg> records = lists.Start();
    // Reads back what Start has just written, so the bundled list has the same bytes as the file.
    // The count leaves out the bundle of the list and the manifest.
    const std::size_t count =
        buildBundles(records, readFile(fs::path(lists.SheetSavePath) / "resources.bytes"));
    fmt::print("{} files in {} bundles\n", records.size(), count);
}

// Answers with the exit code: 0 when done, 1 when the work failed, 2 when the words make no
// command. Other failures leave as exceptions, which main turns into 1.
int run(const std::vector<std::string>& words) {
    const std::string wish = words.empty() ? "" : words[0];
    if (wish == "--help") {
        fmt::print("{}", help);
    } else if (wish == "build" && words.size() == 2) {
        build(words[1]);
    } else if (wish == "publish" && (words.size() == 3 || words.size() == 4)) {
        // Only the place of the plan matters here, as it tells where StreamingAssets is; its
        // content isn't read.
        openPlan(words[1]);
        const CreateVersionBase version{words[2]};
        // False means that no manifest was found, which has been logged by then.
        if (words.size() == 3) return version.SetVersionOnRebuildAssetBundleAll() ? 0 : 1;
        // Has no result to pass on: a missing child folder or a refused target throws.
        version.SetVersionOnRebuildAssetBundleSingle(words[3]);
    } else if (wish == "list" && words.size() == 2) {
        // Needs no plan, as it works on the given folder alone. An empty answer means that there
        // is no such folder.
        return CreateVersionBase{words[1]}.SetVersionOnly().empty() ? 1 : 0;
    } else {
        // Also reached without any words, or with a known command and the wrong number of them.
        // The text goes to stderr here, but to stdout when asked for with --help.
        fmt::print(stderr, "{}", help);
        return 2;
    }
    return 0;
}
}  // namespace

// The last stop for exceptions from all commands: the message goes to stderr behind the program's
// name, and a script that calls this sees a 1.
int main(int count, char** arguments) {
    try {
        return run({arguments + 1, arguments + count});
    } catch (const std::exception& error) {
        fmt::print(stderr, "quillmarch-content: {}\n", error.what());
        return 1;
    }
}
