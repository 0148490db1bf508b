#pragma once

// Once a day some presents can be taken and bought for two hours. Whoever buys on several days in a row also
// opens three chests; those that were left closed come with the mail.
namespace DailyLimitMng {
void CheckReset(int now);  // with each new day, and when the two hours are over
void OpenLimit();          // begins two new hours
bool isOpenNow();
int NextLimit();    // when the next ones begin, in Unix seconds
void TakeFree();    // the one present that costs nothing
void SetBuySucc();  // something was bought today
bool HasFreeOrAvailableGets();

// ---- its pop-up, shown once a day ----
bool IsShowDaily();
void SetHasShow();
}  // namespace DailyLimitMng
