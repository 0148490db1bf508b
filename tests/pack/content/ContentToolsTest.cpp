/*
 * Runs the content tools on small folder trees: bundle names, resource lists, a generated header
 * and the folder for upload. Each test writes its files below a temporary Assets folder, calls a
 * tool and compares returned values or written text exactly. GamePath holds the data path for the
 * whole process, so the fixture sets it for each test and clears it afterwards.
 */
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/content/files/GamePath.h"
#include "pack/content/CreateVersion.h"
#include "pack/content/SaveResourcesMsg.h"
#include "pack/content/buildBundles.h"
#include "pack/package/Package.h"

namespace fs = std::filesystem;

namespace {
class ContentToolsTest : public testing::Test {
protected:
    ContentToolsTest() { GamePath::setDataPath(folder.path("Assets")); }
    // The body of a destructor runs before the members are destroyed, so the path is cleared while
    // the folder still exists.
    ~ContentToolsTest() override { GamePath::setDataPath(""); }

    TemporaryFolder folder;
    Log::Catcher log;
};
}  // namespace

TEST_F(ContentToolsTest, SpreadFilesOverBundles) {
    // With true, everything below the path shares one bundle: ui/icons/a/b.png goes to
    // ui/icons.unity3d. With false, each subfolder gets its own, and a file lying directly in the
    // path stays alone. Names become lower case and lose their spaces, and backslashes count as
    // slashes.
    const std::tuple<AssetbundleNameEditorBase, const char*, const char*, bool> cases[] = {
        {{.MultiplyPaths = {{"ui\\icons", true}}}, "ui/icons/a/b.png", "ui/icons.unity3d", true},
        {{.MultiplyPaths = {{"ui/", false}}}, "ui/x/a.png", "ui/x.unity3d", true},
        {{.MultiplyPaths = {{"ui/", false}}}, "ui/a.png", "ui/a.png.unity3d", false},
        {{}, "UI/My Panel.prefab", "ui/mypanel.unity3d", false},
        {{.ProfixBundleName = "Common\\"}, "a.png", "common/a.png.unity3d", false},
        {{.AllMultiply = true}, "ui/A b", "ui/ab", true},
    };
    // Copies each case, so that CheckPath() can work on an editor of its own although the table is
    // const.
    for (auto [editor, file, bundle, isShared] : cases) {
        editor.CheckPath();
        bool isMultiply = false;
        EXPECT_EQ(editor.bundleOf(file, isMultiply), bundle);
        EXPECT_EQ(isMultiply, isShared) << file;
    }
}

TEST_F(ContentToolsTest, ListWhatIsInBundlesAndWhatIsBuiltIn) {
    for (const char* file :
         {"ui/a.png", "ui/deep/a.png", "ui/a.png.meta", "ui/readme.txt", "Resources/x/b.prefab",
          "Resources/lua/c.txt", "Resources/d.zip", "StreamingAssets/old.unity3d"})
        writeFile(folder.path("Assets/" + std::string(file)), file);
    SaveResourcesMsgBase lists{.SheetSavePath = folder.path("lists\\"),
                               .SheetSavePathTxt = folder.path("lists")};
    lists.ParsePathClasses = {{.SourcePath = "ui"}};
    const std::vector<ResourcesMsg> files = lists.Start();
    EXPECT_EQ(files.size(), 2u) << "templates may use what has no name of its own";
    EXPECT_THROW(buildBundles(files, ""), std::runtime_error) << "the first would lie in no folder";
    // Two files are called a, but the list has one entry for that name. Paths are relative to
    // their source, so ui/a.png becomes a.png.unity3d, and what lies in Resources is named without
    // its extension.
    EXPECT_EQ(readFile(folder.path("lists/resources.txt")),
              "Name:a, Path:a.png.unity3d, inResources:False, isMultiply:False, extension:.png, "
              "AssetsPath:Assets/ui/a.png\n"
              "Name:b, Path:x/b, inResources:True, isMultiply:False, extension:.prefab, AssetsPath:\n");
    EXPECT_EQ(AssetBundleNameEditor::SetAssetBundleName(AssetbundleNameEditorBase{}).size(), 5u)
        << "but not what it has built";
    EXPECT_THROW(AssetBundleNameEditor::SetAssetBundleName({.SourcePath = "../.."}), std::runtime_error);
}

TEST_F(ContentToolsTest, WriteTheSourceThatTheGameUses) {
    // The path is relative, so the tests have to run from the root of the source tree. The header
    // must equal the generator's output byte for byte; whoever changes the generator has to write
    // the header anew.
    EXPECT_EQ(readFile("src/game/content/pools/ResourceContrast.h"),
              resourceContrastSource("Assets/Public/NS/Resource/resources.bytes", ""));
    EXPECT_NE(resourceContrastSource("a\"b", "Assets.Scripts.Load").find("namespace Assets::Scripts::Load {"),
              std::string::npos);
}

TEST_F(ContentToolsTest, ReplaceOnlyTheFolderForContent) {
    writeFile(folder.path("Assets/StreamingAssets/StreamingAssets"), "manifest");
    writeFile(folder.path("Assets/StreamingAssets/ui/a.unity3d"), "a");
    writeFile(folder.path("Assets/StreamingAssets/ui/a.unity3d.manifest"), "for the tool alone");
    writeFile(folder.path("upload/ui/old.unity3d"), "old");
    writeFile(folder.path("upload/old/a.unity3d"), "old");
    // Refused are an empty path, the root, Assets itself, a folder inside it and the folder around
    // it. Replacing any of these would delete content or more.
    for (const std::string& wrong :
         {std::string(), std::string("/"), folder.path("Assets"), folder.path("Assets/ui"), folder.path("")})
        EXPECT_THROW(CreateVersionBase{wrong}.SetVersionOnRebuildAssetBundleAll(), std::runtime_error)
            << wrong;
    EXPECT_THROW(CreateVersionBase{folder.path("upload")}.SetVersionOnRebuildAssetBundleSingle("../Assets"),
                 std::runtime_error);
    EXPECT_THROW(CreateVersionBase{folder.path("upload")}.SetVersionOnRebuildAssetBundleSingle("old"),
                 std::runtime_error);
    EXPECT_TRUE(fs::exists(folder.path("upload/old/a.unity3d"))) << "nothing has been built to replace it";

    const CreateVersionBase version{folder.path("upload")};
    EXPECT_TRUE(version.SetVersionOnRebuildAssetBundleAll());
    const std::string list = readFile(folder.path("upload/version.txt"));
    // The number behind the @ is the size in bytes: "manifest" has 8, "a" has 1. The main manifest
    // moves below server_res, while the .manifest file and the old uploads are not listed.
    EXPECT_EQ(list,
              "\nserver_res/StreamingAssets|xb7vLed2qetktqYSq+rHFX4eAKQ=@8\n"
              "ui/a.unity3d|hvfkN/qlp/zhXR3cuerq6jd2Z7g=@1\n");
    EXPECT_EQ(readFile(folder.path("Assets/StreamingAssets/version.txt")), list);
    // A second run gives the same list, so the version.txt that the first one left among the
    // sources is not counted as content.
    EXPECT_TRUE(CreateVersionBase{folder.path("another")}.SetVersionOnRebuildAssetBundleAll());
    EXPECT_EQ(readFile(folder.path("another/version.txt")), list);
    fs::remove_all(folder.path("Assets/StreamingAssets/server_res"));
    EXPECT_FALSE(version.SetVersionOnRebuildAssetBundleAll()) << "nothing has been built";

    fs::remove_all(folder.path("upload"));
    writeFile(folder.path("upload/loose"), "in no folder");
    // A file that lies in no folder is not listed, and an empty list is still one line break.
    EXPECT_EQ(readFile(version.SetVersionOnly()), "\n");
}
