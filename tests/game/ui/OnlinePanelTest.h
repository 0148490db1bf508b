/*
 * Adds a test server and a login to the panel fixture, and steps the world while real time passes
 * so that answers can come in.
 */
#pragma once
#include <chrono>
#include <thread>

#include "game/net/SdkMng.h"
#include "game/net/TestServer.h"
#include "game/ui/PanelTest.h"

// Panels that ask the server.
class OnlinePanelTest : public PanelTest {
protected:
    template <class Condition>
    bool playUntil(Condition isMet) {
        // Real seconds, not the world's: an answer that never comes ends the wait with false.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!isMet() && std::chrono::steady_clock::now() < end) {
            world.advance(0.02f);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return isMet();
    }
    bool logIn() {
        SdkMng::Instance().ReqServerLoginWithAccount("", "");
        return playUntil([] { return *SdkMng::IsLogin; });
    }

    TestServer server;
};
