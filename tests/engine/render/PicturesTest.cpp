/*
 * Checks how Pictures finds, loads, replaces and releases pictures, using a small package written
 * for each test. A table for each group tells where its pictures lie on packed pages, and the
 * pages themselves are loaded later. The tests drive this with finishLoading or with frames of the
 * world. Picture objects keep their address through release, reload and replacement, so what
 * changes is their content, and a page below 0 means that nothing is loaded.
 */
#include "engine/render/Pictures.h"

#include <gtest/gtest.h>
#include <zstd.h>

#include <filesystem>
#include <fstream>
#include <thread>

#include "engine/base/Log.h"
#include "engine/object/Object.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

namespace {
class Asker final : public Component {};

// A package with two groups; the page of the second one is broken.
class PicturesTest : public testing::Test {
protected:
    PicturesTest() {
        std::filesystem::create_directory(folder.path("pictures"));
        // After the path come the page, then place and size on it, the full size, the offset of
        // the trimmed part from the left and the top, the pivot, four borders and the pixels per
        // unit.
        write("city.tsv",
              "city/house.png\t0\t256\t512\t100\t50\t200\t100\t20\t10\t0.5\t0\t1\t2\t3\t4\t1\n"
              "city/tree.png\t0\t0\t0\t64\t64\t64\t64\t0\t0\t0.5\t0.5\t0\t0\t0\t0\t2\tdirected\n");
        // The second line is no valid row; it has to be logged without harm to the row before it.
        write("field.tsv",
              "field/rock.png\t0\t0\t0\t64\t64\t64\t64\t0\t0\t0.5\t0.5\t0\t0\t0\t0\t1\nno picture\n");
        const std::vector<char> clear(Pages::bytesOf(568));
        // Room for the worst case first; the result of the compression then gives the true length.
        std::string packed(ZSTD_compressBound(clear.size()), '\0');
        packed.resize(ZSTD_compress(packed.data(), packed.size(), clear.data(), clear.size(), 1));
        write("city-0.zst", packed);
        // Half a stream cannot be unpacked, so this group has a table but no page.
        write("field-0.zst", packed.substr(0, packed.size() / 2));
        Files::setPackageFolder(folder.path());
    }
    void write(const std::string& name, const std::string& content) {
        // The stream is a temporary, so the file is written and closed when the statement ends.
        std::ofstream(folder.path("pictures/" + name), std::ios::binary) << content;
    }

    Log::Catcher log;
    TemporaryFolder folder;
    World world;
    Asker& asker = Object::create("asker").add<Asker>();
};
}  // namespace

TEST_F(PicturesTest, KnowsPlaceAndShapeOfEachPicture) {
    const Picture& house = *Pictures::current().use("city/house.png");
    EXPECT_EQ(house.size, Vec2(200.0f, 100.0f));
    // x is 256 / 1024 and y is 512 + 50 = 562, the lower edge, since rows count downwards on the
    // page. The other corner is 256 + 100 = 356 and 512.
    EXPECT_EQ(house.area.min, Vec2(0.25f, 562.0f / 1024.0f));
    EXPECT_EQ(house.area.max, Vec2(356.0f / 1024.0f, 0.5f));
    // From the left 20 / 200 = 0.1, and 100 / 200 more makes 0.6. From the top 10 / 100 leaves
    // 0.9, and 50 / 100 less makes 0.4.
    EXPECT_EQ(house.drawn, Rect({0.1f, 0.4f}, {0.6f, 0.9f}));
    EXPECT_EQ(house.pivot, Vec2(0.5f, 0.0f));
    EXPECT_EQ(house.borderMax, Vec2(3.0f, 4.0f));
    const Picture& tree = *Pictures::current().use("city/tree.png");
    EXPECT_EQ(tree.size, Vec2(32.0f, 32.0f)) << "two pixels a unit";
    EXPECT_TRUE(tree.isDirected && !house.isDirected);
    EXPECT_EQ(log.count("'no picture'"), 1);
}

TEST_F(PicturesTest, AnswersInTheOrderOfTheRequests) {
    std::string answers;
    Pictures& pictures = Pictures::current();
    const auto ask = [&](const char* path, Component& owner, char mark) {
        // A letter for a picture and a dash for null, so one word shows both the order and the
        // failures.
        const auto note = [&answers, mark](const Picture* picture) { answers += picture ? mark : '-'; };
        pictures.load(path, {&owner, note});
    };
    ask("city/house.png", asker, 'a');
    ask("field/rock.png", asker, 'b');
    ask("city/tree.png", asker, 'c');
    Object& gone = Object::create("gone");
    ask("city/tree.png", gone.add<Asker>(), 'd');
    destroyNow(&gone);
    EXPECT_EQ(answers, "") << "what is not there comes with a later frame";
    // Loading takes real time, which frames of no length do not give it, hence the sleep. The
    // limit keeps a load that never ends from hanging the test.
    for (int frames = 0; pictures.isLoading() && frames < 2000; ++frames) {
        world.advance(0.0f);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // The broken page answers with null, but in its turn, between a and c. The owner of d is gone,
    // so d is missing.
    EXPECT_EQ(answers, "a-c");
    EXPECT_EQ(log.count("field-0.zst"), 1);
    ask("city/house.png", asker, 'e');
    ask("city/none.png", asker, 'f');
    EXPECT_EQ(answers, "a-ce-") << "known ones answer at once";
    // An unknown path is logged once, however often it is asked for.
    ask("city/none.png", asker, 'f');
    EXPECT_EQ(log.count("city/none.png"), 1);
}

TEST_F(PicturesTest, AReleasedGroupComesBackWhenItIsAskedFor) {
    Pictures& pictures = Pictures::current();
    // find only looks at what is loaded; use also starts the loading.
    EXPECT_EQ(pictures.find("city/tree.png"), nullptr);
    pictures.loadGroup("city");
    pictures.finishLoading();
    const Picture* const tree = pictures.find("city/tree.png");
    ASSERT_TRUE(tree);
    pictures.releaseGroup("city");
    EXPECT_EQ(pictures.find("city/tree.png"), nullptr);
    EXPECT_EQ(pictures.use("city/tree.png"), tree) << "whoever holds it sees it again";
    pictures.finishLoading();
    EXPECT_GE(tree->page, 0);
}

TEST_F(PicturesTest, GroupsGoWithTheLastSceneThatAskedForThem) {
    Pictures& pictures = Pictures::current();
    // Finishes the loading first, so that a group still on its way counts as there.
    const auto isThere = [&pictures] {
        pictures.finishLoading();
        return pictures.find("city/tree.png") != nullptr;
    };
    pictures.setScene(1);
    pictures.use("city/tree.png");
    // Names the running scene and the groups it wants. A group stays if this scene asked for it,
    // be it in the list or through use, and goes otherwise. Scene 4 does neither.
    pictures.changeGroups(1, {});
    EXPECT_TRUE(isThere()) << "it is still shown";
    pictures.setScene(2);
    pictures.changeGroups(2, {"city"});
    EXPECT_TRUE(isThere()) << "the next scene wants it, too";
    pictures.setScene(3);
    pictures.use("city/tree.png");
    pictures.changeGroups(3, {});
    EXPECT_TRUE(isThere()) << "it was asked for again";
    pictures.changeGroups(4, {});
    EXPECT_FALSE(isThere());
}

TEST_F(PicturesTest, GivesBackWhatCameInPlaceOfThePackagesOwn) {
    Pictures& pictures = Pictures::current();
    const Picture* const tree = pictures.use("city/tree.png");
    pictures.finishLoading();
    // A copy, since the object behind the pointer is about to be overwritten.
    const Picture packed = *tree;
    const int lot = pictures.newLot();
    // Same path, same object: whoever holds the tree now sees the new picture. Eight bytes are two
    // pixels of four bytes.
    EXPECT_EQ(pictures.add("city/tree.png", {2, 1, std::vector<std::uint8_t>(8)}, {}, lot), tree);
    EXPECT_EQ(tree->size, Vec2(2, 1));
    pictures.releaseGroup("city");
    pictures.releaseLot(lot);
    EXPECT_GE(tree->page, 0) << "the scene still shows it";
    // The release takes effect with the change of scene. The packed size is back at once, while
    // the pixels have to be asked for again.
    world.changeScene(world.prepareScene("next"));
    world.run(0.04f);
    EXPECT_EQ(tree->page, -1);
    EXPECT_EQ(tree->size, packed.size);
    pictures.use("city/tree.png");
    pictures.finishLoading();
    EXPECT_EQ(tree->area, packed.area);
}

TEST_F(PicturesTest, TakesPicturesAtRunTime) {
    Pictures& pictures = Pictures::current();
    const Pixels face{2, 1, {255, 0, 0, 128, 0, 0, 255, 255}};
    const Picture* const first = pictures.add("face", face, {0.0f, 0.0f});
    const Picture* const second = pictures.add("other", face);
    ASSERT_TRUE(first && second);
    EXPECT_EQ(pictures.find("face"), first);
    EXPECT_FALSE(first->area.overlaps(second->area));
    const Picture* const huge = pictures.add("huge", {3000, 1, std::vector<std::uint8_t>(12000)});
    EXPECT_EQ(huge->size, Vec2(3000, 1)) << "coarser, since it is wider than a page";
    // use gives a shared picture for an unknown path, where load answers with null.
    EXPECT_EQ(pictures.use("nowhere"), &pictures.standIn());
}
