/*
 * Checks the file side of downloaded content without a server: where a file is looked for, helpers
 * for folders, digests and sizes, and the formats of version lists, resource lists and bundles.
 * The fixture moves the data and package folders into a temporary one, so that paths can be
 * compared as whole strings. Broken input is either refused as a whole or skipped in part, and the
 * caught log shows which complaints it caused.
 */
#include <gtest/gtest.h>

#include <sstream>

#include "engine/base/Log.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"
#include "game/content/files/AssetBundle.h"
#include "game/content/files/FileHash.h"
#include "game/content/files/FileSize.h"
#include "game/content/files/FileUtil.h"
#include "game/content/files/GamePath.h"
#include "game/content/files/ResourcesMsgList.h"
#include "game/content/files/VersionSource.h"

namespace fs = std::filesystem;

namespace {
class ContentFilesTest : public testing::Test {
protected:
    ContentFilesTest() {
        Files::setDataFolder(folder.path("data"));
        Files::setPackageFolder(folder.path("package"));
    }
    // The environment is shared by all tests, and the paths in the first one are those of Android.
    ~ContentFilesTest() override { GamePath::environment = GamePath::Android; }

    TemporaryFolder folder;
    Log::Catcher log;
};

// Puts a space behind each path, so an empty result means that no line was accepted.
std::string pathsOf(const VersionSourceItems& items) {
    std::string paths;
    for (const auto& [path, item] : items) paths += path + " ";
    return paths;
}
}  // namespace

TEST_F(ContentFilesTest, TheDownloadedCopyGoesFirst) {
    const std::string assets = folder.path("package/Assets"), newer = folder.path("data/content/a.txt");
    // Nothing is downloaded yet, so three forms of the shipped file come back: an address inside
    // the package, a path inside it, and a plain file. localFile() turns the first into the last.
    EXPECT_EQ(GamePath::GetPersistentPathASyn("a.txt"), "jar:file://" + assets + "!/assets/a.txt");
    EXPECT_EQ(GamePath::GetPersistentPathSyn("a.txt"), assets + "!assets/a.txt");
    EXPECT_EQ(FileUtil::GetPersisPathSynchronize("a.txt"), assets + "/StreamingAssets/a.txt");
    EXPECT_EQ(GamePath::localFile(GamePath::GetPersistentPathASyn("a.txt")),
              assets + "/StreamingAssets/a.txt");
    // From here on the same calls must choose the copy in the data folder.
    FileUtil::SaveFile(newer, "new");
    EXPECT_EQ(GamePath::GetPersistentPathASyn("a.txt"), "file://" + newer);
    EXPECT_EQ(GamePath::GetPersistentPathSyn("a.txt"), newer);
    EXPECT_EQ(FileUtil::GetPersisPathSynchronize("a.txt"), newer);
    // An address on the web has no local file, even if it contains the mark of a package.
    EXPECT_EQ(GamePath::localFile("https://example.com/a!/assets/b"), std::nullopt);
}

TEST_F(ContentFilesTest, EachSystemHasItsAddresses) {
    const std::string assets = folder.path("package/Assets"), data = folder.path("data/content");
    const std::tuple<GamePath::Environment, std::string, std::string, std::string> cases[] = {
        {GamePath::WindowsEditor, "file:///" + assets + "/StreamingAssets/a", "file:///", data + "/1.5.4/"},
        {GamePath::MacEditor, "file:///" + assets + "/StreamingAssets/a", "file://", data + "/1.5.4/"},
        {GamePath::Android, "jar:file://" + assets + "!/assets/a", "file://", data + "/1.5.4/"},
        {GamePath::Ios, "file://" + assets + "/Raw/a", "file://", data + "/1.5.4/"},
        {GamePath::OtherSystem, "a", "file://", "c:/1.5.4/"},
    };
    for (const auto& [environment, shipped, scheme, resources] : cases) {
        GamePath::environment = environment;
        EXPECT_EQ(GamePath::GetStreamAssetsASyn("a"), shipped);
        // No such file was saved, so this address is given whether or not there is a copy.
        EXPECT_EQ(GamePath::GetPersistentPathASynOnly("a"), scheme + data + "/a");
        EXPECT_EQ(GamePath::AppResDirPath(), resources);
    }
    // Backslashes turn into slashes and the path starts at Assets; a path outside that folder
    // gives nothing.
    EXPECT_EQ(GamePath::GetImportPath(assets + "\\ui\\a.png"), "Assets/ui/a.png");
    EXPECT_EQ(GamePath::GetImportPath("/elsewhere/a.png"), "");
}

TEST_F(ContentFilesTest, WalksThroughFolders) {
    const std::string from = folder.path("from"), to = folder.path("to/");
    // Each file contains its own path, which later tells where a copy came from.
    for (const char* file : {"/a.TXT", "/deep/b.txt", "/deep/c.png", "/deep/er/d.txt"})
        ASSERT_TRUE(FileUtil::SaveFile(from + file, file));
    // The copies lie side by side, whatever folder they came from: /deep/er/d.txt becomes d.txt.
    // The ending matches in any case, so a.TXT comes along.
    FileUtil::CopyFilesChangeUTF8(from, to, ".txt");
    EXPECT_EQ(FileUtil::ReadFileToByte(to + "d.txt"), "/deep/er/d.txt");
    EXPECT_FALSE(fs::exists(to + "c.png"));
    FileUtil::DeleteFile(from, ".Txt");
    EXPECT_TRUE(fs::exists(from + "/deep/c.png") && fs::exists(from + "/deep/er"));
    EXPECT_FALSE(fs::exists(from + "/a.TXT"));
    // With d.txt gone, er is empty and goes too, while deep still holds c.png.
    FileUtil::KillEmptyDirectory(from);
    EXPECT_TRUE(fs::exists(from + "/deep") && !fs::exists(from + "/deep/er"));
    // The link leads to the copies. Deleting must remove the link itself and not follow it.
    fs::create_directory_symlink(to, from + "/link");
    FileUtil::DeleteFolder(from);
    EXPECT_TRUE(fs::is_empty(from)) << "it stays itself";
    EXPECT_TRUE(fs::exists(to + "a.TXT")) << "what a link means is somebody else's";
}

TEST_F(ContentFilesTest, SaysSizesAndDigests) {
    // The SHA-1 digest of the text, written in Base64.
    EXPECT_EQ(FileHash::GetHash("abc"), "qZk+NkcGgWq6PiVxeFDCbJzQ2J0=");
    std::istringstream stream("abc");
    EXPECT_EQ(FileHash::GetHash(stream), "qZk+NkcGgWq6PiVxeFDCbJzQ2J0=");
    // Reading went to the end of the stream, but it is put back so that the caller can read it
    // again.
    EXPECT_EQ(stream.tellg(), 0);
    EXPECT_EQ(FileHash::GetFileHash(folder.path("none")), "");
    // The last size is 2 to the power of 31, one more than a signed 32-bit number can hold.
    const std::pair<float, const char*> sizes[] = {
        {100, "100.00Byte"}, {1024, "1.00KB"}, {1.5f * 1024 * 1024, "1.50MB"}, {0x1p31f, "2.00GB"}};
    for (const auto& [size, text] : sizes) EXPECT_EQ(FileSize::KBConversionMB(size), text);
}

TEST_F(ContentFilesTest, ReadsVersionLists) {
    // A line is cut at | and @ alike and counts if it has three parts. So "a|b|c" and "a@b|c"
    // pass, "a|b" with two and "a|b@c@d" with four do not, and an empty hash is still a part.
    const std::pair<const char*, const char*> cases[] = {
        {"", ""},        {"\n\r\n\t\n", ""},     {"a|b|c", "a "},
        {"a@b|c", "a "}, {"a|b\na|b@c@d\n", ""}, {"a b/c|@0\r\nd|x@1", "a b/c d "},
    };
    for (const auto& [text, paths] : cases) EXPECT_EQ(pathsOf(VersionSource::ParseMsg(text)), paths) << text;
    // Of two lines for the same path, the first one stays.
    EXPECT_EQ(VersionSource::ParseMsg("a|first@1\na|second@2").find("a")->HashValue, "first");
}

TEST_F(ContentFilesTest, FetchesWhatDiffersUnlessTheListReachesOut) {
    const auto changes = [](const char* server) {
        return VersionSource::GetDownLoadFiles(VersionSource::ParseMsg("same|x@100\nold|x@1\ngone|x@1"),
                                               VersionSource::ParseMsg(server), "http://root/");
    };
    // The size of old is written 01 here and 1 in the local list, which is enough to fetch it
    // again. The lines bad and odd have no usable size and are left out with a message, and gone,
    // which the server no longer lists, is not fetched.
    const auto found = changes("old|x@01\nsame|x@100\nbad|x@-5\nodd|x@much\nnew #1|y@2");
    ASSERT_TRUE(found);
    ASSERT_EQ(found->files.size(), 2u);
    EXPECT_EQ(found->files[0].DownLoadUrl, "http://root/old");
    // A bare # would end the path in an address, so it is escaped.
    EXPECT_EQ(found->files[1].DownLoadUrl, "http://root/new %231");
    EXPECT_EQ(found->upToDate, std::vector<std::string>{"same|x@100"});
    EXPECT_EQ(log.count("tells no size"), 2);
    // One such path refuses the whole list, although the line before it is in order. That covers
    // ways out of the folder, unclean spellings and the name of the version list itself.
    for (const char* path :
         {"../a", "a/../../b", "/etc/passwd", "a\\..\\b", "a//b", "a/", "./a", "..", ".", "", "version.txt"})
        EXPECT_FALSE(changes(("new|y@2\n" + std::string(path) + "|x@1").c_str())) << path;
}

TEST_F(ContentFilesTest, ResourceListsComeBackAsTheyWere) {
    ResourcesMsgList list({"editor/"});
    // Three of the five stay. The second star has a name that is taken, and tool lies below
    // editor/, which the list leaves out; room lies there too but is kept.
    list.AddKeys({{"star", "ui/icons.unity3d", false, true, "Assets/ui/star.png", ".png"},
                  {"My Icon", "prefabs/icon", true, false, "", ".prefab"},
                  {"star", "other.unity3d", false, false, "Assets/star.png", ".png"},
                  {"tool", "editor/tool.unity3d", false, false, "", ".png"},
                  {"room", "editor/room.unity3d", false, false, "Assets/room.unity", ".unity"}});
    EXPECT_EQ(log.count("具有同名文件：star , Path = other.unity3d , SourcePath = ui/icons.unity3d"), 1);
    EXPECT_EQ(list.GetStr().substr(0, list.GetStr().find('\n')),
              "Name:star, Path:ui/icons.unity3d, inResources:False, isMultiply:True, extension:.png, "
              "AssetsPath:Assets/ui/star.png");
    const std::string bytes = list.GetBytes();
    // First the number of entries, 3, then the length of the first name, 4, and the name itself.
    // Numbers take four bytes with the lowest first, so the length 12 is given because of the
    // zeros within.
    EXPECT_EQ(bytes.substr(0, 12), std::string("\3\0\0\0\4\0\0\0star", 12));
    ResourcesMsgList read;
    read.InitData(bytes);
    EXPECT_EQ(read.GetBytes(), bytes);
    EXPECT_TRUE(read.GetMsg("star")->isMultiply);
    EXPECT_EQ(read.GetMsg("My Icon")->AssetsPath, "");
    EXPECT_EQ(read.GetMsg("tool"), nullptr);

    read.InitData(bytes.substr(0, bytes.size() - 3));
    // The last three bytes belong to the third entry, which is dropped while the two before it
    // remain.
    EXPECT_EQ(read.AllMsg().size(), 2u) << "whatever is whole";
    // A count that no file could fulfil, with nothing behind it. The entries read before must be
    // gone as well.
    read.InitData("\xFF\xFF\xFF\xFF");
    EXPECT_TRUE(read.AllMsg().empty());
    EXPECT_EQ(log.count("cut off"), 2);
}

TEST_F(ContentFilesTest, OnlyWholeBundlesAreRead) {
    // The second file is empty, which is allowed in a whole bundle.
    const std::string bytes = AssetBundle{{{"Assets/a.txt", "one"}, {"Assets/b.txt", ""}}}.bytes();
    ASSERT_TRUE(AssetBundle::read(bytes));
    EXPECT_EQ(AssetBundle::read(bytes)->files[0].content, "one");
    // The length has to fit exactly: one byte too many is refused like one too few, and so is a
    // web page sent in place of the bundle.
    for (const std::string& broken : {std::string(), bytes + "x", bytes.substr(0, bytes.size() - 1),
                                      std::string("<html>not found</html>")})
        EXPECT_FALSE(AssetBundle::read(broken));
}
