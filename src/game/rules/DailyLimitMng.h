#pragma once

// Once a day some presents can be taken and bought for two hours. Who buys on several days in a row also
// opens three chests; those that were left closed come with the mail.
class DailyLimitMng {
public:
    static void CheckReset(int now);  // with each new day, and when the two hours are over
    static void OpenLimit();          // begins two new hours
    static int NextLimit();           // when the next ones begin, in Unix seconds
    static void TakeFree();           // the one present that costs nothing
    static void SetBuySucc();         // something was bought today
    static bool HasFreeOrAvailableGets();

    // ---- its pop-up, shown once a day ----
    static bool IsShowDaily();
    static void SetHasShow();
};
