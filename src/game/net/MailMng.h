#pragma once
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "game/net/ServerMng.h"

// The player's mails, which come with the answers to uploads, and the server's notices.
class MailMng : public MonoSingleton<MailMng> {
public:
    enum State { New, Read, Claimed, Deleted };

    const MailItemData* GetMail(int id) const { return mailDict->find(id); }
    std::vector<MailItemData> GetMailList() const;  // the oldest first
    bool HasMail() const { return !mailDict->empty(); }
    // Whether it makes sense to read, claim or delete it; then how many there are.
    static bool isFor(const MailItemData& mail, State action);
    int countFor(State action) const;
    bool CanGetRewards() const { return countFor(Claimed) > 0; }
    void AddMails(const std::vector<MailItemData>& mails);

    // Reads, claims or deletes a mail, or with 0 all for which that makes sense. `done` when the server
    // agrees.
    void DoReqActMails(int mailId, State state, OwnedCall<> done = {});

    static void act(const std::vector<int>& ids, State state);  // as the server has agreed to

    void ReqNoticelist();  // once a run
    bool hasNews() const { return isUnread; }
    static void openNotices();  // unless they are open
    const std::vector<NoticeItemData>& GetNoticelst() const { return noticelst; }
    // Those that have a page of their own. Whoever brings some fires events::noticesChanged.
    std::vector<NoticeItem2Data>& GetNotice2lst() { return notice2lst; }
    static inline bool isShowNotice = false;  // their panel is open; it says so itself when it closes

    // GameMng grants what was in the mails, and shows it.
    static inline Question<void(const std::string& rewards)> showRewards{"showRewards", isGiving};

private:
    static inline PlayerValue<OrderedMap<int, MailItemData>> mailDict;
    std::vector<NoticeItemData> noticelst;
    std::vector<NoticeItem2Data> notice2lst;
    bool isNoticeInit = false;
    bool isUnread = false;
};
