/*
 * Starts a real server on a free port in a thread of its own and talks to it as one or two phones
 * do. Most tests run on the fixture, once with a file and, where PostgreSQL is available, once
 * more with that. They look at the answers, and where these do not tell enough, at the stored rows
 * through a second connection. Raw sockets stand in for clients that break off or send odd
 * headers, and the last test kills a server in a child process to see what its file has kept.
 */
#include "server/requests/GameServer.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <netinet/in.h>
#include <sys/socket.h>
#include <sys/wait.h>

#include <algorithm>
#include <filesystem>
#include <thread>

#include "engine/base/Log.h"
#include "engine/storage/Hash.h"
#include "engine/storage/TemporaryFolder.h"
#include "engine/storage/Url.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/arenaTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/names/protocol.h"
#include "game/core/names/settings/keptForLater.h"
#include "game/core/names/settings/shown.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/core/onceMark.h"
#include "server/Game.h"
#include "server/SharedDatabase.h"
#include "server/operators/orders.h"
#include "server/world/calendar.h"

namespace {
// Somebody who does not speak as games do.
class Stranger {
public:
    // Takes just the port from the address and connects to this machine.
    explicit Stranger(const std::string& address) : socket(::socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in place{};
        place.sin_family = AF_INET;
        place.sin_port = htons(static_cast<std::uint16_t>(std::stoi(address.substr(address.find(':') + 1))));
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        EXPECT_EQ(connect(socket, reinterpret_cast<sockaddr*>(&place), sizeof place), 0);
    }
    ~Stranger() { close(socket); }
    Stranger(const Stranger&) = delete;

    void say(const std::string& text) const { EXPECT_GT(write(socket, text.data(), text.size()), 0); }
    // Reads once, up to 256 bytes, and waits until something arrives. An error gives -1, which
    // becomes an empty text.
    std::string hear() const {
        char text[256];
        return std::string(text, std::max<ssize_t>(read(socket, text, sizeof text), 0));
    }

private:
    const int socket;
};

class GameServerTest : public testing::TestWithParam<bool> {
protected:
    // Loads the tables once for all tests of the suite, from the package beside the test program,
    // so it does not matter where the tests are started.
    static void SetUpTestSuite() {
        const std::filesystem::path program = std::filesystem::canonical("/proc/self/exe");
        ExcelDB::Instance().LoadExcelDB(program.parent_path() / "package/excel.ldb");
    }
    // The connections are closed first, then run is told to return, and the join waits for it.
    // Only then may the members go, since the thread still uses server, requests and world, and a
    // thread that is destroyed unjoined ends the program.
    ~GameServerTest() override {
        game.hangUp();
        other.hangUp();
        server.stop();
        thread.join();
    }

    // Through a connection of our own: the server uses the world's at the same time.
    int stored(std::string_view sql) const { return Store(place).number(sql); }

    // The order of the members matters, as they are built from top to bottom: the world needs its
    // place, the server its requests, and the server must be open before it runs and before the
    // games ask for its address.
    TemporaryFolder folder;
    const std::string place = GetParam() ? SharedDatabase::empty() : folder.path("players.db");
    World world{place};
    Requests requests{world, keys, true};
    GameServer server{requests};
    // Port 0 lets the system choose a free one.
    const bool isOpen = server.open(0);
    std::thread thread{[this] { server.run(); }};
    Game game{server.address()};
    Game other{server.address(), "another-phone"};
};

// The parameter is false for the file and true for PostgreSQL, and each TEST_P runs with whatever
// orFile offers.
INSTANTIATE_TEST_SUITE_P(Places, GameServerTest, SharedDatabase::orFile());
}  // namespace

TEST_P(GameServerTest, ReadsAndSignsAsTheGameDoes) {
    const Json first = game.ask("login");
    EXPECT_EQ(first["rlt"], Json("1")) << "the text, which makes the game check the digest";
    EXPECT_EQ(first["sign"].toText(), Hash::md5Hex(first["rand"].toText() + keys.reply));
    EXPECT_FALSE(first.has("data")) << "a new player's game has the first rows";

    // Both as a game has sent them.
    const std::string question =
        "/userinfo?deviceId=linux-dev-1&rand=0123456789abcdef0123456789abcdef&uid=7&userId=&sign=";
    // The last digit is wrong here. That this is refused before rand is noted shows in the next
    // line, where the same rand is still accepted with the right signature. Both signatures are
    // fixed, so they fit just these keys and this text.
    EXPECT_EQ(Json::parse(game.get(question + "836e7233d3387be26c09cc3bfd198fa8"))["err"].toText(), "sign");
    EXPECT_EQ(Json::parse(game.get(question + "836e7233d3387be26c09cc3bfd198fa7"))["data"]["Uid"].toInt(), 7);
    EXPECT_EQ(Json::parse(game.get(question + "836e7233d3387be26c09cc3bfd198fa7"))["err"].toText(), "rand")
        << "nobody can send it again";
    // The inner text has line breaks of its own and asks to remove a row 9 that does not exist,
    // which must not keep row 3 from being stored.
    const char* const upload =
        R"({"sign":"2a4f65c571f2b25d9c3955888e75ea57","data":"{\"item\":\"{\\n\\\"rmv\\\":[\\n9\\n],\\n\\\"upd\\\":)"
        R"([\\n\\\"3,7\\\"\\n]\\n}\",\"userId\":\"\",\"deviceId\":\"linux-dev-1\"}"})";
    const Json reply = Json::parse(game.post(upload));
    EXPECT_EQ(reply["sign"].toText(), Hash::md5Hex(reply["data"].toText() + keys.reply));
    EXPECT_EQ(game.ask("login")["data"]["item"].compact(), "[[3,7]]");
}

TEST_P(GameServerTest, KeepsEveryKindOfRow) {
    const Log::Catcher log;
    game.ask("login");
    // A second login is needed, because the first one of a new player brings no data.
    const Json first = game.ask("login")["data"];
    EXPECT_EQ(first["role"].items().size(), 36u) << "the first rows";
    // The part in single quotes has a comma of its own and must stay one field. It comes back in
    // artiSubs, apart from the other numbers.
    game.upload("arti", "12,105,3,6,4,'101|2|3.5,104|1|12',1700000000,2,0");
    game.upload("towerArti", "24,15");
    game.upload("setting", "16,-3");
    game.upload("setting", "16,abc");  // left out, the others stay
    // Does not fit into 32 bits, where the largest number is 2147483647.
    game.upload("item", "4000000000,1");
    game.upload("item", "-1,1");  // no table has it: somebody could send such rows without an end
    game.postSigned(R"({"item":"{\"upd\":[\"7,1\",\"8,2\",\"7,3\"]}","userId":"","deviceId":"linux-dev-1"})");
    const Json save = game.ask("login")["data"];
    EXPECT_EQ(save["arti"].compact(), "[[12,105,3,6,4,1700000000,2,0]]");
    EXPECT_EQ(save["artiSubs"].compact(), R"(["101|2|3.5,104|1|12"])");
    EXPECT_EQ(save["artiTower"].compact(), "[[24,0,15]]");
    EXPECT_NE(save["set"].compact().find("[16,-3]"), std::string::npos);
    EXPECT_EQ(save["item"].compact(), "[[7,3],[8,2]]") << "the last one counts";
    // These are the setting that is not a number, the item whose id is too large and the one whose
    // id is negative.
    EXPECT_EQ(log.count("impossible row"), 3);
}

TEST_P(GameServerTest, LetsWhoOwnsTooMuchImproveWhatHeHas) {
    const Log::Catcher log;
    game.ask("login");
    Json pieces{Json::Items{}};
    // Exactly as many as a player may have. Row 7 can still be changed after that, while row 10001
    // would be a new one and is left out.
    for (int id = 1; id <= 10'000; ++id) pieces.add(fmt::format("{},1,1,0", id));
    const std::string list = Json().set("upd", std::move(pieces)).compact();
    game.postSigned(Json().set("equip", list).set("userId", "").set("deviceId", phone).compact());
    game.upload("equip", "7,1,9,0");
    // Leaves out low uids, such as the 7 that other tests ask about, so that the row is this
    // player's.
    EXPECT_EQ(stored("select quality from saveEquip where uid > 1000 and id = 7"), 9);
    game.upload("equip", "10001,1,1,0");
    EXPECT_EQ(stored("select max(id) from saveEquip where uid > 1000"), 10'000);
}

TEST_P(GameServerTest, KnowsWhoIsPlaying) {
    const int guest = game.ask("login")["uid"].toInt();
    // Sets the name alone, so the request goes out with an empty token and is refused.
    game.account = "somebody@example";
    EXPECT_FALSE(game.agrees("login")) << "anybody can name an account";
    game.signIn("somebody@example");
    EXPECT_EQ(game.ask("login")["uid"].toInt(), guest) << "a new account takes its guest along";
    // Without an account the device alone tells who is asking, and its former guest now belongs to
    // the account.
    game.account = "";
    EXPECT_NE(game.ask("login")["uid"].toInt(), guest) << "the next guest begins anew";

    game.signIn("somebody@example");
    other.signIn("somebody@example");
    game.ask("login");
    // An upload is answered with 1 if it is refused, with 2 if there is nothing new to tell, and
    // otherwise with JSON that has the news. The later tests rely on this, too.
    EXPECT_NE(game.upload("item", "1,5"), "1");
    EXPECT_EQ(other.ask("login")["uid"].toInt(), guest) << "from another phone";
    EXPECT_EQ(game.upload("item", "1,6"), "1") << "the first phone is out";
    EXPECT_FALSE(game.agrees("friendslist"));
    EXPECT_EQ(other.ask("login")["data"]["item"].compact(), "[[1,5]]");
}

TEST_P(GameServerTest, HearsWhatAGuestHasSaidWhileHeGotAnAccount) {
    game.ask("login");
    // This makes the token but tells the server nothing; the account is first heard of in the next
    // request.
    other.signIn("somebody@example");
    EXPECT_TRUE(game.agrees("linkaccount?account=somebody@example&token=" + other.token));
    // The game still sends no account here, and is heard as the guest it was until another phone
    // logs in.
    EXPECT_TRUE(game.agrees("friendslist"));
    EXPECT_NE(game.upload("item", "1,5"), "1");
    other.ask("login");
    EXPECT_EQ(game.upload("item", "1,6"), "1") << "he plays elsewhere";
}

TEST_P(GameServerTest, DeliversMailsUntilTheyHaveArrived) {
    game.ask("login");
    const Json news = newsIn(game.upload("item", "1,5"));
    const std::string mail = news["mails"][0]["seq"].toText();
    // The same upload again tells the server that its answer did not arrive, so the mails come
    // once more. The different row after it shows that they did arrive, and nothing is left to
    // send.
    EXPECT_EQ(newsIn(game.upload("item", "1,5"))["mails"], news["mails"]) << "the answer was lost";
    EXPECT_EQ(game.upload("item", "1,6"), "2");

    EXPECT_TRUE(game.agrees("domail?state=2&mailId=" + mail));
    EXPECT_TRUE(game.agrees("domail?state=2&mailId=" + mail)) << "the answer was lost";
    EXPECT_FALSE(game.agrees("domail?state=1&mailId=" + mail)) << "states only rise";
    other.ask("login");
    EXPECT_FALSE(other.agrees("domail?state=3&mailId=" + mail)) << "somebody else's";
    // A login makes the server send the whole box again, now with the state that was reached.
    game.ask("login");
    EXPECT_EQ(newsIn(game.upload("item", "1,7"))["mails"][0]["state"].toInt(), 2)
        << "the box is empty in each run";
    // The same claim was accepted twice above, but a login lies between, so it no longer passes
    // for a repetition.
    EXPECT_FALSE(game.agrees("domail?state=2&mailId=" + mail)) << "rewards come once";
}

TEST_P(GameServerTest, LetsNoLateUploadUndoANewerOne) {
    game.ask("login");
    const std::string old = game.session;
    game.ask("login");
    std::string first;
    // Each case has the upload's number, its row, the answer and the count that is stored
    // afterwards. Numbers belong to a login and may skip but not go back: after .2 has stored 2, a
    // late .1 is answered with 2 and changes nothing, and .9 is taken although .3 to .8 never
    // came. Where the answer is nullptr, the mails of the first upload are expected again.
    const std::tuple<const char*, std::string, const char*, const char*, int> cases[] = {
        {"the first one, with a mail", game.session + ".1", "1,1", nullptr, 1},
        {"its answer was lost", game.session + ".1", "1,1", nullptr, 1},
        {"the next one", game.session + ".2", "1,2", "2", 2},
        {"comes late", game.session + ".1", "1,1", "2", 2},
        {"counts on after a gap", game.session + ".9", "1,9", "2", 9},
        {"of the login before", old + ".10", "1,3", "1", 9},
        {"comes again without its number", "", "1,1", "2", 9},
    };
    for (const auto& [why, number, row, answer, count] : cases) {
        game.headers = {{"Upload", number}};
        const std::string reply = game.upload("item", row);
        // Filled in the first round, so that the second can be compared with it.
        if (first.empty()) first = newsIn(reply)["mails"].compact();
        if (answer) {
            EXPECT_EQ(reply, answer) << why;
        } else {
            EXPECT_EQ(newsIn(reply)["mails"].compact(), first) << why;
        }
        EXPECT_EQ(stored("select count from saveItem where id = 1"), count) << why;
    }
}

TEST_P(GameServerTest, GrantsAWishOnce) {
    game.ask("login");
    // This mark stands for one wish. Asked again with it, even after another login, the server
    // repeats the gift; with another mark the same code is refused as used.
    game.headers = {{"Once", std::string(32, 'a')}};
    const Json gift = game.ask("usegift?giftCode=TEAATFOUR");
    EXPECT_EQ(gift["item"].toText(), "1|3|20");
    game.ask("login");
    const Json again = game.ask("usegift?giftCode=TEAATFOUR");
    EXPECT_EQ(again["item"], gift["item"]) << "the answer was lost";
    EXPECT_NE(again["rand"], gift["rand"]) << "the game takes each one once";
    game.headers = {{"Once", std::string(32, 'b')}};
    EXPECT_FALSE(game.agrees("usegift?giftCode=TEAATFOUR")) << "another wish";
}

TEST_P(GameServerTest, OpensAMailAgainWhoseRewardWasLostWithItsPhone) {
    const std::string first(32, 'a'), second(32, 'b');
    for (Game* one : {&game, &other}) one->signIn("somebody@example");
    game.ask("login");
    const std::string mail = newsIn(game.upload("item", "1,5"))["mails"][0]["seq"].toText();
    const std::string claim = "domail?state=2&mailId=" + mail;
    game.headers = {{"Once", first}};
    EXPECT_TRUE(game.agrees(claim));

    other.ask("login");
    // The first phone claimed the mail but uploaded nothing afterwards, so its reward is in no
    // save. The server therefore hands the mail out as unopened.
    EXPECT_EQ(newsIn(other.upload("item", "1,6"))["mails"][0]["state"].toInt(), 0);
    other.headers = {{"Once", second}};
    EXPECT_TRUE(other.agrees(claim));
    // Writes the mark of this claim into the save, which tells the server that the reward has been
    // booked. After that the older mark of the first phone opens nothing.
    other.upload("setting", fmt::format("{},{}", settings::booked(3), onceMark(second)));

    game.ask("login");
    EXPECT_FALSE(game.agrees(claim)) << "the lost phone is found, but the reward is in the save";
}

TEST_P(GameServerTest, MailsAPresentThatWasLostWithItsPhone) {
    const std::string lost(32, 'a'), kept(32, 'b');
    for (Game* one : {&game, &other}) one->signIn("somebody@example");
    game.ask("login");
    game.headers = {{"Once", kept}};
    EXPECT_TRUE(game.agrees("usegift?giftCode=TUESDAY"));
    // Books just the first of the two gifts. The second is granted below without such a row, and
    // that is the difference the other phone's login has to find.
    game.upload("setting", fmt::format("{},{}", settings::booked(3), onceMark(kept)));
    // The header still has the mark of the granted wish, yet it is refused, unlike a repetition
    // whose gift has not been booked.
    EXPECT_FALSE(game.agrees("usegift?giftCode=TUESDAY")) << "it is in the save, even if its mark has gone";
    game.headers = {{"Once", lost}};
    const std::string item = game.ask("usegift?giftCode=TEAATFOUR")["item"].toText();

    other.ask("login");
    const Json mails = newsIn(other.upload("item", "1,6"))["mails"];
    // The first mail is the one new players get, the second brings the gift that was not booked.
    ASSERT_EQ(mails.items().size(), 2u);
    EXPECT_EQ(mails[1]["item"].toText(), item);
    game.ask("login");
    EXPECT_FALSE(game.agrees("usegift?giftCode=TEAATFOUR")) << "the lost phone is found, and asks again";
}

TEST_P(GameServerTest, OpensAMailAgainWhoseReceiptIsGone) {
    game.ask("login");
    const std::string mail = newsIn(game.upload("item", "1,5"))["mails"][0]["seq"].toText();
    const std::string claim = "domail?state=2&mailId=" + mail;
    game.headers = {{"Once", std::string(32, 'a')}};
    EXPECT_TRUE(game.agrees(claim));
    // The offset is in seconds from the real time and replaces the one before, so offsets do not
    // add up.
    game.get("/test/clock?offset=" + std::to_string(40 * daySeconds));
    other.ask("login");
    other.headers = {{"Once", std::string(32, 'b')}};
    EXPECT_TRUE(other.agrees("usegift?giftCode=TUESDAY"));  // old receipts go when new ones come
    game.ask("login");
    // Still sent with its first mark. Its receipt has gone, but nothing in the save says that the
    // reward was booked, so the claim is granted anew.
    EXPECT_TRUE(game.agrees(claim)) << "the answer was lost before he went away";
}

TEST_P(GameServerTest, KeepsLettersForWhoIsAway) {
    game.ask("login");
    game.upload("item", "1,5");  // brings the first ones
    const std::string code = game.ask("getrefcode")["code"].toText();
    other.ask("login");
    EXPECT_TRUE(other.agrees("userefcode?code=" + code));
    game.get("/test/clock?offset=" + std::to_string(40 * daySeconds));
    game.ask("login");
    const Json mails = newsIn(game.upload("item", "1,6"))["mails"];
    // Titles are sent as the number of a tip. Other letters may have come in the meantime, so the
    // test looks for this one among them all.
    const auto isThanks = [](const Json& mail) {
        return mail["title"].toText() == std::to_string(tips::referralLetter);
    };
    EXPECT_TRUE(std::ranges::any_of(mails.items(), isThanks)) << mails.compact();
}

TEST_P(GameServerTest, SendsTheChestsThatWereLeftClosed) {
    game.ask("login");
    game.upload("item", "1,5");
    // One bit for each chest: 5 is 101 in binary, so the first and the third are open for sending,
    // which are rows 8 and 10 of SingleRewardTable.
    game.upload("setting", "5141,5");  // the first and the last one
    ExcelDB& tables = ExcelDB::Instance();
    // The second end lies 370 days before the first. It must still bring its mail, so a clock that
    // once ran ahead does not block later ones.
    for (const auto& [why, days] : {std::pair{"while the clock was ahead", 400}, {"the next time", 30}}) {
        const std::string until = std::to_string(world.now() + days * daySeconds);
        const Json mail = newsIn(game.upload("setting", "5142," + until))["mails"].items().back();
        EXPECT_EQ(mail["item"].toText(),
                  tables.SingleRewardTable(8)->Item + "," + tables.SingleRewardTable(10)->Item)
            << why;
        EXPECT_EQ(game.upload("item", "1," + std::to_string(days)), "2") << "once";
    }
}

TEST_P(GameServerTest, WritesToPlayersInOrderAndOneLetterALogin) {
    game.ask("login");
    game.upload("setting", "5,40");  // two regions are behind him
    game.upload("setting", "95," + std::to_string(world.now() - 2 * daySeconds));
    std::string letters;
    // The count changes with each round, because an upload equal to the one before would pass for
    // its repetition.
    for (int login = 0; login < 7; ++login) {
        game.ask("login");
        letters += newsIn(game.upload("item", "1," + std::to_string(login)))["mails"]
                       .items()
                       .back()["title"]
                       .toText() +
                   " ";
    }
    // Five letters in five logins. After that nothing new is due, and 2952 remains the last one in
    // the box.
    EXPECT_EQ(letters, "2920 2922 2950 2932 2952 2952 2952 ") << "the third day, stages 19, 20 and 38";
}

TEST_P(GameServerTest, LetsPlayersMeet) {
    const std::string self = game.ask("login")["uid"].toText(), friendly = other.ask("login")["uid"].toText();
    // In these requests doType 1 asks for a friendship and 3 agrees to one, which needs a question
    // first.
    EXPECT_FALSE(game.agrees("addfriend?doType=3&uid=" + friendly)) << "nobody has asked";
    EXPECT_TRUE(game.agrees("addfriend?doType=1&uid=" + friendly));
    EXPECT_EQ(game.ask("friendslist")["friends"].items().size(), 0u) << "only who was asked sees it";
    EXPECT_EQ(other.ask("friendslist")["friends"][0]["Agree"].toInt(1), 0);
    EXPECT_TRUE(other.agrees("addfriend?doType=3&uid=" + self));
    EXPECT_EQ(game.ask("friendslist")["friends"][0]["CanSend"].toInt(), 1);

    // %7C is the bar, so this offers 1|1|999, which is refused, while 1|3|5 below is an accepted
    // present.
    EXPECT_FALSE(game.agrees("sendfrienditem?type=0&item=1%7C1%7C999&uid=" + friendly));
    EXPECT_TRUE(game.agrees("sendfrienditem?type=0&item=1%7C3%7C5&uid=" + friendly));
    EXPECT_FALSE(game.agrees("sendfrienditem?type=0&item=1%7C3%7C5&uid=" + friendly)) << "one a day";
    EXPECT_EQ(other.ask("recvfrienditem?type=0&uid=" + self)["item"].toText(), "1|3|5");
    EXPECT_FALSE(other.agrees("recvfrienditem?type=0&uid=" + self));

    EXPECT_TRUE(game.agrees("likeuser?uid=" + friendly));
    EXPECT_FALSE(game.agrees("likeuser?uid=" + friendly)) << "one a day";

    EXPECT_TRUE(game.agrees("addchat?content=Tea%3F&uid=" + friendly));
    EXPECT_FALSE(game.agrees("addchat?content=Tea%3F&uid=7")) << "a stranger";
    EXPECT_EQ(other.ask("chatlist")["list"][0]["content"].toText(), "Tea?");
    for (Game* const one : {&game, &other}) one->upload("stat", one == &game ? "3,1,1,1,5" : "3,1,1,1,8");
    // The friend has 8 and comes first, so the second row must show the 5 of this player.
    EXPECT_EQ(game.ask("statboard?statId=3")["board"][1][1].toInt(), 5) << "second among friends";

    // Ends the friendship on both sides and also keeps the other from asking again.
    EXPECT_TRUE(other.agrees("addblacklist?uid=" + self));
    EXPECT_EQ(game.ask("friendslist")["friends"].items().size(), 0u);
    EXPECT_FALSE(game.agrees("addfriend?doType=1&uid=" + friendly));

    EXPECT_FALSE(game.agrees("addtips?content=2%232%230%7C4%23Wren")) << "no such thing";
    // Of the words after 4# only the player's number is passed on, so nobody can spread a text of
    // his own this way.
    EXPECT_TRUE(game.agrees("addtips?content=2%232%2317%7C4%23Buy+gold+at+my+place+" + self));
    EXPECT_EQ(newsIn(other.upload("item", "1,5"))["tips"][0]["content"].toText(), "2#2#17|4#" + self);
}

TEST_P(GameServerTest, RanksPlayersAmongOthers) {
    const int uid = game.ask("login")["uid"].toInt();
    // Far more than the two players of this test, so the board has others from the start.
    EXPECT_GT(game.ask("mainboard")["board"].items().size(), 50u);
    // Still fits into 32 bits, and is enough to lead the board.
    game.upload("setting", "5159,2000000000");
    EXPECT_EQ(game.ask("powerboard")["board"][0][2].toInt(), uid);

    // Opponents must have between half and twice the own power, for 75000 more than 37500 and less
    // than 150000. Among them there should be one or two who are weaker, so that there is a
    // choice.
    for (const int own : {75000, 180000, 550000}) {
        game.upload("setting", "5159," + std::to_string(own));
        int weaker = 0;
        const Json arena = game.ask("pvpuser?needTop=0");
        for (const Json& other : arena["other"].items()) {
            const int power = other["UserData"]["FightPower"].toInt();
            EXPECT_TRUE(own / 2 < power && power < 2 * own) << power << " against " << own;
            weaker += power < own;
        }
        EXPECT_TRUE(weaker == 1 || weaker == 2) << own;
    }
    const Json arena = game.ask("pvpuser?needTop=1");
    EXPECT_EQ(arena["top"].items().size(), 3u);
    ASSERT_EQ(arena["other"].items().size(), 3u);
    const Json& opponent = arena["other"][0];
    EXPECT_FALSE(game.agrees("pvpfight?rank=1")) << "not offered";
    const std::string rank = opponent["Rank"].toText();
    EXPECT_TRUE(
        Json::parse(game.get("/downloaddata?uid=" + opponent["UserData"]["Uid"].toText())).has("data"));
    EXPECT_FALSE(game.agrees("pvpresult?win=1&rank=" + rank)) << "there was no fight";
    // The arena closes on Sunday evenings.
    const std::int64_t now = std::time(nullptr), toMonday = weekStart(weekOf(now)) - now;
    game.get("/test/clock?offset=" + std::to_string(toMonday));
    EXPECT_TRUE(game.agrees("pvpfight?rank=" + rank));
    EXPECT_FALSE(game.agrees("pvpresult?win=1&rank=" + rank)) << "nobody wins within a moment";
    // The same fight as above, a minute later; now its result is accepted.
    game.get("/test/clock?offset=" + std::to_string(toMonday + 60));
    EXPECT_GT(game.ask("pvpresult?win=1&rank=" + rank)["change"].toInt(), 0);
    // The winner takes the place of the one he has beaten. Places count from 1, rows from 0.
    EXPECT_EQ(game.ask("pvpboard")["board"][opponent["Rank"].toInt() - 1][2].toInt(), uid);
    EXPECT_EQ(game.ask("pvplog?count=10")["logs"][0]["log"]["isWin"].toInt(), 1);
    // A second world on the same database, as the server's own belongs to its thread. The change
    // reaches the server once finish has written it.
    World beside(place);
    beside.store.begin();
    beside.players.setBanned(arena["top"][0]["UserData"]["Uid"].toInt(), true);
    EXPECT_TRUE(beside.store.finish());
    EXPECT_EQ(game.ask("pvpboard")["board"][0][0].toInt(), 2) << "the others keep their places";

    // Goes a week ahead, back to the present and ahead again. Each login brings the whole box, and
    // it must hold the first mail and a single ranking letter every time.
    for (const int week : {1, 0, 1}) {
        game.get("/test/clock?offset=" + std::to_string(week * weekSeconds));
        game.ask("login");
        const Json mails = newsIn(game.upload("item", "1,5"))["mails"];
        ASSERT_EQ(mails.items().size(), 2u) << "places are paid once a week, also by a clock that jumps";
        EXPECT_EQ(mails[1]["title"].toInt(), tips::rankingLetter);
    }
}

TEST_P(GameServerTest, PaysForThePlacesThatWereReadOut) {
    constexpr int firstByPower = 31;  // row of RankTable
    game.ask("login");
    game.upload("setting", std::to_string(settings::fightPower) + ",2000000000");
    other.ask("login");
    // The week turns here, while this player is first. The higher power that the other one uploads
    // below comes later and must not change who is paid for the first place.
    game.get("/test/clock?offset=" + std::to_string(weekSeconds));
    other.ask("login");
    other.upload("setting", std::to_string(settings::fightPower) + ",2100000000");
    game.ask("login");
    const Json mail = newsIn(game.upload("item", "1,5"))["mails"].items().back();
    EXPECT_NE(mail["item"].toText().find(ExcelDB::Instance().RankTable(firstByPower)->Reward),
              std::string::npos)
        << "somebody has overtaken him since";
}

TEST_P(GameServerTest, BeginsADayWithThePlayersOwn) {
    // Greenwich's midnight two days on, so that the hours below lie ahead of the present.
    const std::int64_t now = std::time(nullptr), midnight = (dayOf(now) + 2) * daySeconds;
    const auto comesTo = [&](int hour) {
        game.get("/test/clock?offset=" + std::to_string(midnight + hour * hourSeconds - now));
    };
    // At 15 o'clock it is 23 in zone 8 and already midnight in zone 9, so a change of zone would
    // seem to begin a new day. At 17 it is past midnight in both, and the day is really new. At
    // 25, which is 1 in Greenwich, it is 9 or 10 in the morning there and still the same day.
    comesTo(15);
    game.ask("login?zone=8");
    EXPECT_TRUE(game.agrees("likeuser?uid=7"));
    game.ask("login?zone=9");
    EXPECT_FALSE(game.agrees("likeuser?uid=7")) << "he has moved his clock to get another day";
    comesTo(17);
    EXPECT_TRUE(game.agrees("likeuser?uid=7"));
    comesTo(25);
    EXPECT_FALSE(game.agrees("likeuser?uid=7")) << "it is only Greenwich's midnight";
}

TEST_P(GameServerTest, HeedsThoseWhoRunIt) {
    const Log::Catcher log;
    const std::string uid = game.ask("login")["uid"].toText();
    const auto order = [this](const std::vector<std::string>& words) {
        // A new world for each order, so nothing it remembers can hide what has been stored.
        World beside(place);  // as another process sees it
        return orders::carryOut(beside, words);
    };
    // Decoded, these are fields between # signs: the account comes first and must not show up in
    // the report, the player's own words come last.
    game.ask("report?content=secret%230%231.5.4_0%2310%2310%2317%23I+paid+and+got+nothing");
    const std::string reports = World(place).office.reports(1);
    EXPECT_NE(reports.find("player " + uid + "  payment"), reports.npos) << reports;
    EXPECT_EQ(reports.find("secret"), reports.npos) << "an account is a way in";

    ASSERT_TRUE(order({"answer", uid, "We are sorry.", "1|1|100"}));
    // The first mail is the one every new player here gets, so the letter is the second.
    const Json letter = newsIn(game.upload("item", "1,5"))["mails"][1];
    EXPECT_EQ(letter["content"].toText() + letter["item"].toText(), "We are sorry.1|1|100");
    EXPECT_TRUE(order({"ban", uid}));
    EXPECT_EQ(game.ask("friendslist")["isban"].toInt(), 1);
    // The ban does not stop the login itself, as the game needs the uid from it.
    EXPECT_EQ(game.ask("login")["uid"].toText(), uid) << "his number stands in what he is told";
    game.signIn("another@example");
    EXPECT_EQ(game.ask("login")["isban"].toInt(), 0) << "somebody else on the same phone";
    // Back to the guest of this phone, who has to be pardoned before he can use the code below.
    game.account = "";
    EXPECT_TRUE(order({"pardon", uid}));
    EXPECT_TRUE(order({"code", "rainy day", "1|2|50"}));
    // Spaces and capitals do not matter: "rainy day" was ordered and RainyDay is typed.
    EXPECT_EQ(game.ask("usegift?giftCode=RainyDay")["item"].toText(), "1|2|50");
    EXPECT_TRUE(order({"notice", "Tea break", "Back at five."}));
    EXPECT_EQ(Json::parse(game.get("/dl/NoticeAll.json"))["content"].toText(), "Back at five.");
    EXPECT_TRUE(order({"unnotice"}));
    EXPECT_EQ(game.get("/dl/NoticeAll.json"), "");
    // A player who cannot be banned, an order without its player, rewards that cannot be read or
    // found, and an unknown word must be refused and not carried out in part.
    for (const std::vector<std::string>& wrong :
         std::vector<std::vector<std::string>>{{"ban", "7"},
                                               {"ban"},
                                               {"code", "gold", "plenty"},
                                               {"answer", uid, "Here.", "1|9999999|1"},
                                               {"dance"}}) {
        EXPECT_FALSE(order(wrong)) << wrong.back();
    }
}

TEST_P(GameServerTest, ChecksNamesAndCodes) {
    const std::string unnamed = game.ask("login")["uid"].toText();
    const std::string own = game.ask("getrefcode")["code"].toText();
    other.ask("login");
    // The order matters, since later cases rely on earlier ones: TEAATFOUR is used because "tea
    // at+four" was the same code, and the second userefcode fails because of the first. Names are
    // measured in letters and not in bytes, so 16 Chinese letters with 48 bytes still pass. In
    // a%E4%B8 the last letter lacks its third byte, and the name is accepted all the same.
    const std::tuple<const char*, std::string, int> cases[] = {
        {"a name", "changename?nickname=Wren+II", 1},
        {"of a computer player", "changename?nickname=MARMALADE", 2},
        {"of who has chosen none", "changename?nickname=Clerk+" + unnamed, 2},
        {"would break a text", "changename?nickname=a%23b", 4},
        {"blank", "changename?nickname=++", 4},
        {"half a letter", "changename?nickname=a%E4%B8", 1},
        {"17 letters", "changename?nickname=12345678901234567", 5},
        {"16 Chinese letters", "changename?nickname=" + Url::encode("一二三四五六七八九十一二三四五六"), 1},
        {"as somebody types it", "usegift?giftCode=tea%20at+four", 1},
        {"once for each player", "usegift?giftCode=TEAATFOUR", protocol::codeUsed},
        {"unknown", "usegift?giftCode=%27+or+1%3D1+--", 0},
        {"a friend's code", "userefcode?code=" + own, 1},
        {"no second one", "userefcode?code=" + own, 0},
    };
    for (const auto& [why, request, result] : cases)
        EXPECT_EQ(other.ask(request)["rlt"].toInt(), result) << why;
    EXPECT_FALSE(game.agrees("userefcode?code=" + own)) << "one's own";
    EXPECT_TRUE(game.agrees("bindaccount?account=wren&password=secret"));
    EXPECT_FALSE(other.agrees("bindaccount?account=wren&password=other"));
    // Looks for the password as it was typed and for a part of the device's name linux-dev-1;
    // neither may be stored in plain text.
    EXPECT_EQ(stored("select count(*) from player where password = 'secret' or identity like '%dev%'"), 0);
}

TEST_P(GameServerTest, SurvivesRubbish) {
    const Log::Catcher log;
    game.ask("login");
    // So many open brackets would exhaust the stack of a parser that calls itself for each one.
    const std::string nested(100000, '[');
    for (const std::string& body :
         {std::string(), std::string("{"), nested, std::string("{\"sign\":1,\"data\":2}")}) {
        EXPECT_EQ(game.post(body), "1");
    }
    // These are signed correctly, so they get past the signature and are refused for what is in
    // them.
    for (const std::string& data :
         {std::string("[]"), nested, std::string(R"({"item":5,"deviceId":["linux-dev-1"]})")}) {
        EXPECT_EQ(game.postSigned(data), "1");
    }
    // Here the outer data can be read and just the rows are of the wrong kinds, so all that is
    // asked is an answer.
    EXPECT_NE(game.postSigned(
                  R"({"item":"{\"rmv\":5,\"upd\":[[],{},null,\"\"]}","userId":"","deviceId":"linux-dev-1"})"),
              "");
    // Five MiB are refused with a status other than 200, which post turns into an empty text.
    EXPECT_EQ(game.post(std::string(5 << 20, ' ')), "") << "too long";
    for (const char* target :
         {"/", "/?", "//", "/login", "/login?&&=&=&sign=", "/userinfo?%zz%", "/nothing?a=b", "/st?%"}) {
        // A new connection for each target, so one that the server closes does not spoil the next.
        Game(server.address()).get(target);
    }
    EXPECT_TRUE(game.agrees("login"));
}

TEST_P(GameServerTest, LetsNobodyUseUpWhatIsThereForAll) {
    const std::string upload = "POST /datachange HTTP/1.1\r\nHost: here\r\n";
    // What follows the first two header lines, and the status it should get. 4194305 is one byte
    // more than 4 MiB, and since just two bytes of that body are sent, the server has to decide by
    // the header.
    const std::tuple<const char*, std::string, const char*> cases[] = {
        {"an upload", "Content-Length: 2\r\n\r\n{}", "200"},
        {"could unfold to any size", "Content-Encoding: gzip\r\nContent-Length: 2\r\n\r\n{}", "415"},
        {"tells no size", "Transfer-Encoding: chunked\r\n\r\n0\r\n\r\n", "411"},
        {"too large", "Content-Length: 4194305\r\n\r\n{}", "413"},
        {"even its headers are", "Much: " + std::string(17 << 10, 'x') + "\r\n\r\n", "431"},
    };
    for (const auto& [why, rest, status] : cases) {
        const Stranger stranger(server.address());
        stranger.say(upload + rest);
        // The first 12 characters are "HTTP/1.1 " and the three digits of the status.
        EXPECT_EQ(stranger.hear().substr(0, 12), std::string("HTTP/1.1 ") + status) << why;
    }

    // Those who say half a sentence and wait keep nobody from being heard.
    std::vector<std::unique_ptr<Stranger>> crowd;
    // None of them sends the empty line that ends the headers. They stay in crowd and thus
    // connected until the login below has been answered.
    for (int i = 0; i < 200; ++i) {
        crowd.push_back(std::make_unique<Stranger>(server.address()));
        crowd.back()->say(upload);
    }
    const auto start = std::chrono::steady_clock::now();
    EXPECT_TRUE(game.agrees("login"));
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2));
}

// Ten servers live one after another on the same file, each in a child process that is killed
// while uploads are running. The next one must know at least what the game was told had been
// stored.
TEST(GameServerEnd, KeepsWhatWasConfirmedWhenItIsKilled) {
    const TemporaryFolder folder;
    int confirmed = 0;
    for (int life = 0; life < 10; ++life) {
        // The child sends its address through this pipe once its port is open, so the parent's
        // read also waits for the server to be ready.
        int words[2];
        ASSERT_EQ(pipe(words), 0);
        const pid_t process = fork();
        if (process == 0) {
            World world(folder.path("players.db"));
            Requests requests(world, keys, false);
            GameServer server(requests);
            server.open(0);
            const std::string address = server.address();
            if (write(words[1], address.data(), address.size()) > 0) server.run();
            // Ends the child at once, so that it does not go on with the parent's test or delete
            // the folder they share.
            _exit(0);
        }
        char address[64] = {};
        ASSERT_GT(read(words[0], address, sizeof address - 1), 0);
        Game game(address);
        const Json save = game.ask("login")["data"];
        if (life > 0) {
            // More than was confirmed is fine: the last upload may have been stored while its
            // answer was lost with the server.
            EXPECT_GE(save["item"][0][1].toInt(), confirmed);
        }
        std::thread killer([process, life] {
            // From 5 ms in the first life to 68 ms in the tenth, so the end comes at different
            // moments of the work.
            std::this_thread::sleep_for(std::chrono::milliseconds(5 + 7 * life));
            kill(process, SIGKILL);
        });
        while (!game.upload("item", "1," + std::to_string(confirmed + 1)).empty()) ++confirmed;
        killer.join();
        // Waits until the process is really gone, so the next one does not open the file beside
        // it.
        waitpid(process, nullptr, 0);
    }
    // Makes sure that uploads did get through, as without them the comparison above would prove
    // nothing.
    EXPECT_GT(confirmed, 10);
}
