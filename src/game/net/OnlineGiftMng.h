#pragma once

// Nine presents for those who stay: each can be taken some time after the one before. GameMng grants them.
namespace OnlineGiftMng {
void InitData();          // at the login: the time of a new player's first one begins
bool isShowBox();         // there are presents left
bool IsShowCountDown();   // the next one is not due yet
int GetCounDown();        // seconds until it is; below 0 when it is due, 0 while the time is unknown
int Index();              // of the next one, from 0
bool UpdateMissionIdx();  // it was taken; whether there is another one
}  // namespace OnlineGiftMng
