#pragma once

// Nine presents for those who stay: each can be taken some time after the one before. GameMng grants them.
class OnlineGiftMng {
public:
    static void InitData();         // at the login: the time of a new player's first one begins
    static bool isShowBox();        // there are presents left
    static bool IsShowCountDown();  // the next one is not due yet
    static int GetCounDown();  // seconds until it is; below 0 when it is due, 0 while the time is unknown
    static int Index();        // of the next one, from 0
    static bool UpdateMissionIdx();  // it was taken; whether there is another one
};
