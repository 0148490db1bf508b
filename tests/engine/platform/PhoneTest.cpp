/*
 * Tests what Phone answers to purchases, an advertisement and a sign-in, and what Device reports
 * about language, zone and id and does with an address. The phone tests take their outcome from
 * Settings, start a call and let the world run, since a purchase is answered during a later run of
 * the world and not inside the call. Paid purchases stay listed until they are finished. The
 * device tests change variables of the whole process, so a guard object puts the old values back.
 */
#include "engine/platform/Phone.h"

#include <gtest/gtest.h>

#include <unistd.h>

#include <fstream>
#include <thread>

#include "engine/base/Log.h"
#include "engine/platform/Device.h"
#include "engine/platform/Settings.h"
#include "engine/storage/Files.h"
#include "engine/storage/TemporaryFolder.h"

namespace {
class Shop : public Component {};
const Phone::Goods gems{"gems", "A few gems", "$1"};

// The members exist before the constructor's body runs, so the settings and the data folder are
// set when the phone is already at hand. On the way out the destructor's body comes first, then
// the members in reverse, which lets the folder outlive the world.
class PhoneTest : public testing::Test {
protected:
    PhoneTest() {
        Settings::load("");
        Files::setDataFolder(folder.path());
    }
    ~PhoneTest() override { Settings::load(""); }

    const TemporaryFolder folder;
    World world;
    Log::Catcher log;
    Device::Diary diary;
    Phone& phone = Phone::current();
};

// Sets it for one test.
class Environment {
public:
    Environment(const char* name, const std::string& value)
        : name(name), before(std::getenv(name) ? std::getenv(name) : "") {
        // The old value has been copied into a string by now. That matters because setenv may
        // overwrite or free the text that getenv pointed to.
        setenv(name, value.c_str(), 1);
        // Makes the C library read TZ again; without it, local time could go on in the zone used
        // before.
        tzset();
    }
    ~Environment() {
        // An empty string stands for a variable that was not set, so one that was set but empty
        // ends up unset as well.
        before.empty() ? unsetenv(name) : setenv(name, before.c_str(), 1);
        tzset();
    }

private:
    // Not copied, so the text must outlive this object; the tests pass literals.
    const char* name;
    std::string before;
};
}  // namespace

TEST_F(PhoneTest, EndsEachCallOnceAsTheSettingsSay) {
    using enum Phone::Purchase;
    // The last case is a setting that names no outcome: it counts as accepted and leaves one line
    // in the log, which is counted after the loop.
    const std::pair<const char*, Phone::Purchase> cases[] = {
        {"accepted", Accepted}, {"refused", Refused}, {"cancelled", Cancelled}, {"unknown", Accepted}};
    for (const auto& [setting, expected] : cases) {
        Settings::put("phone.purchase", setting);
        std::vector<Phone::Purchase> answers;
        // The call writes to a list that lives for one pass of the loop, so the answer has to
        // arrive in the run below, before the list is gone.
        phone.buy(gems, "", {noOwner, [&](Phone::Purchase outcome) { answers.push_back(outcome); }});
        EXPECT_TRUE(answers.empty());
        world.run(2.0f);
        EXPECT_EQ(answers, std::vector{expected}) << setting;
    }
    EXPECT_EQ(diary.lines.front(), "buy gems");
    EXPECT_EQ(log.count("can't be unknown"), 1);
}

TEST_F(PhoneTest, RemembersWhatIsPaidUntilItIsDelivered) {
    Object& object = Object::create("shop");
    // The answer destroys the very object that owns the call. The purchase must stay in the list
    // all the same, as must the second one, which has no call to answer.
    phone.buy(gems, "for Wren", {&object.add<Shop>(), [&](Phone::Purchase) { destroyNow(&object); }});
    phone.buy(gems, "for Siskin", {});
    world.run(2.0f);
    ASSERT_EQ(Phone::paid().size(), 2u);
    EXPECT_EQ(Phone::paid()[0].note, "for Wren");
    // Finishing goes by the order, not by the position; the second purchase then moves up to the
    // front.
    Phone::finish(Phone::paid()[0].order);
    ASSERT_EQ(Phone::paid().size(), 1u);
    EXPECT_EQ(Phone::paid()[0].note, "for Siskin");
}

TEST_F(PhoneTest, DoesNotAnswerWhoIsGone) {
    Object& object = Object::create("shop");
    int answers = 0;
    // Has no owner, so it is answered even after the object is destroyed. The advertisement's call
    // belongs to the shop and is dropped with it, which leaves one answer out of two.
    const OwnedCall<const Phone::Account&> count{noOwner, [&](const Phone::Account&) { ++answers; }};
    phone.showRewardedAdvertisement({&object.add<Shop>(), [&](Phone::Advertisement) { ++answers; }});
    phone.signIn("any", count);
    destroyNow(&object);
    world.run(2.0f);
    EXPECT_EQ(answers, 1);
}

TEST(Device, KnowsItsLanguageAndZone) {
    Settings::load("");
    // The code drops the encoding and the modifier and joins language and region with a hyphen:
    // "sr_RS@latin" becomes "sr-RS". "C" names no language and counts as English. The number can
    // depend on the region, as the two Chinese entries show.
    const std::tuple<const char*, const char*, int> languages[] = {
        {"de_AT.UTF-8", "de-AT", 15}, {"zh_TW.UTF-8", "zh-TW", 41},
        {"zh_CN", "zh-CN", 40},       {"C", "en", 10},
        {"sr_RS@latin", "sr-RS", 31}, {"eo", "eo", 42}};
    for (const auto& [locale, code, number] : languages) {
        // LC_ALL outranks LANG and the other LC_ variables, so the machine's own locale does not
        // matter.
        const Environment environment("LC_ALL", locale);
        EXPECT_EQ(Device::language(), code);
        EXPECT_EQ(Device::languageNumber(), number);
    }
    // Whole hours without summer time, whatever the season of the test run. Half hours are cut
    // towards zero: India's 5:30 gives 5, and Newfoundland's -3:30 gives -3, not -4. Zone data may
    // describe Irish winter time as the exception and summer as the standard, yet 0 is expected.
    const std::pair<const char*, int> zones[] = {{"Europe/Berlin", 1},
                                                 {"Australia/Sydney", 10},
                                                 {"Asia/Kolkata", 5},
                                                 {"America/St_Johns", -3},
                                                 {"Europe/Dublin", 0}};
    for (const auto& [zone, hours] : zones) {
        const Environment environment("TZ", zone);
        EXPECT_EQ(Device::zoneHours(), hours) << zone;
    }
}

TEST(Device, KeepsItsId) {
    const TemporaryFolder folder, other;
    Files::setDataFolder(folder.path());
    const std::string id = Device::id();
    EXPECT_EQ(id.size(), 32u);
    // A new data folder brings a new id and the first folder brings the old one back, so the id
    // must be kept in the folder and not merely in memory.
    Files::setDataFolder(other.path());
    EXPECT_NE(Device::id(), id);
    Files::setDataFolder(folder.path());
    EXPECT_EQ(Device::id(), id);
}

TEST(Device, OpensWebAddressesOnlyAndAsOneWord) {
    const TemporaryFolder folder;
    const Log::Catcher log;
    const int ours = 50;  // a file that others must not get
    // A descriptor made by dup2 stays open across exec, so a started program inherits it unless it
    // is closed on purpose.
    dup2(0, ours);
    // Stands in for the system's opener. It notes the number of its arguments, the first argument,
    // the key from its environment and a descriptor 50 if it has one. The note is written as a
    // draft and then renamed, so the loop below cannot find it half written.
    std::ofstream(folder.path("xdg-open"))
        << "#!/bin/sh\ncd " << folder.path()
        << "\necho \"$#|$1|$QUILLMARCH_KEY|$(ls /proc/$$/fd | grep 50)\" > draft; mv draft opened\n";
    std::filesystem::permissions(folder.path("xdg-open"), std::filesystem::perms::owner_all);
    const std::string opened = folder.path("opened");
    const Environment path("PATH", folder.path() + ":" + std::getenv("PATH")),
        key("QUILLMARCH_KEY", "secret");
    for (const char* wrong : {"file:///etc/passwd", "--help", "javascript:alert(1)", "/bin/sh"}) {
        EXPECT_FALSE(Device::openAddress(wrong)) << wrong;
    }
    EXPECT_TRUE(Device::openAddress("https://a.example/;touch x?$(id)&b='1'"));
    // The program runs on its own, so this waits up to 1000 times 2 ms, about two seconds. If no
    // note appears, the line stays empty and the comparison fails.
    for (int i = 0; i < 1000 && !std::filesystem::exists(opened); ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    std::string line;
    std::getline(std::ifstream(opened), line);
    // One argument, with the port filled in and the space encoded, while the shell's special
    // characters arrive as they were. The two empty fields at the end mean that neither the key
    // nor the descriptor was passed on.
    EXPECT_EQ(line, "1|https://a.example:443/;touch%20x?$(id)&b='1'||");
    close(ours);
}
