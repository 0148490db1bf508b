/*
 * Gives tests a running game that logs in to a TestServer, which each test or derived fixture
 * brings along. Time passes only inside playUntil, so requests, retries and panels move on just
 * while a test waits for something. The helpers that answer with a PlayerSave ask the server
 * directly and leave the game's own tables alone, so that both can be compared.
 */
#pragma once
#include <chrono>
#include <thread>

#include "TestServer.h"
#include "engine/storage/Hash.h"
#include "engine/template/Package.h"
#include "game/configdb/ExcelDB.h"
#include "game/net/SdkMng.h"
#include "game/player/TimeMng.h"
#include "game/player/UserData.h"

// A game without a window, its player and its server.
class PlayerTest : public PackageTest {
protected:
    PlayerTest() {
        Files::setDataFolder(data.path());
        Settings::put("phone.device", "this one");  // people give names to their phones
        Settings::put("server.patience", "1");
        ExcelDB::Instance().LoadExcelDB(TestServer::programFolder() + "/package/excel.ldb");
        // Just enough of the two panels for their controllers; a test that reads a message takes
        // the first Text, which is txtTip.
        write("Assets/prefabs/UIPanel/Panel_Loadingui.prefab",
              R"(<Panel controller="PanelLoadinguiCtrl"><Panel name="why"/><Panel name="noRoom"/></Panel>)");
        write("Assets/prefabs/UIPanel/Panel_MsgBox.prefab", R"(<Panel controller="PanelMsgBoxCtrl">
            <Button name="btnBack"/><Text name="txtTip"/>
            <Button name="btnCancel"><Text name="txtNo"/></Button>
            <Button name="btnConfirm"><Text name="txtYes"/></Button></Panel>)");
        // Stands in for the way back to the start: it counts and logs out but loads no scene, so a
        // test must fire or call whatever would follow. It holds this fixture, so the destructor
        // has to take it away.
        SdkMng::GoBackStart = [this] {
            ++timesThrownOut;
            SdkMng::Logout();
        };
    }
    ~PlayerTest() override { SdkMng::GoBackStart = nullptr; }

    // The game's time runs ten times as fast as that of the server.
    template <class Condition>
    bool playUntil(Condition isMet, double seconds = 20.0) {
        // The limit is in real time. Half a second is at most 100 rounds of 5 ms, or about 5
        // seconds for the game. A condition that already holds ends the wait before any time
        // passes.
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
        while (!isMet() && std::chrono::steady_clock::now() < end) {
            world.advance(0.05f);
            std::this_thread::sleep_for(std::chrono::milliseconds(5));
        }
        return isMet();
    }
    bool logIn(const std::string& account = "") {
        SdkMng::Instance().ReqServerLoginWithAccount(account, proofOf(account));
        // The account is compared as well, because IsLogin may still be true from somebody else's
        // login. The empty name is the guest.
        return playUntil([&] { return SdkMng::IsLogin && *ServerMng::UserId == account; });
    }
    static std::string proofOf(const std::string& account) {
        return Hash::hex(Hash::hmacSha256(Settings::text("secrets.account_key"), account));
    }
    bool playUntilSaved() {
        return playUntil([] { return SdkMng::Instance().IsSaved(); });
    }
    // The same player in another game, which ends ours. Answers with his save.
    PlayerSave logInBeside(TestServer& server, const std::string& account = "") {
        return saveIn(server,
                      NetMng::address(server.address(), "login",
                                      {{"serverId", "1"}, {"userId", account}, {"token", proofOf(account)}}));
    }
    PlayerSave savedBy(TestServer& server) {
        // Reads by uid without a login, so unlike logInBeside it does not end our game; somebody
        // must have logged in before, to have a uid.
        return saveIn(server, NetMng::address(server.address(), "downloaddata",
                                              {{"uid", std::to_string(*ServerMng::Uid)}}));
    }

    const TemporaryFolder data;
    int timesThrownOut = 0;

private:
    static PlayerSave saveIn(TestServer& server, const std::string& request) {
        const std::string url = NetMng::GetSignAndRandUrl(request, true);
        PlayerSave save;
        UserData::TransferData(Json::parse(server.get(url.substr(server.address().size())))["data"], save);
        return save;
    }
};
