/*
 * Keeps the player's mails and the server's notices, and answers for their red dots. DoReqActMails
 * picks the mails that an action fits and asks the server; once it agrees, act moves their state
 * on or erases them and tells the rest of the game. Claims take another way: ids and rewards are
 * noted with the request, and the "domail" booking grants them, also after a restart. Until then
 * isBeingClaimed keeps such mails out of further requests. Notices count as news when their digest
 * differs from the stored one.
 */
#include "game/net/MailMng.h"

#include <algorithm>

#include "engine/storage/Hash.h"
#include "engine/storage/KeyValueStore.h"
#include "game/core/RedDot.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/people.h"
#include "game/core/names/events/redDots.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/redDots/presents.h"
#include "game/core/names/settings/firstDay.h"
#include "game/core/names/tips/letters.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/OnceRequests.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/storedTimes.h"

COMPONENT(MailMng);

namespace {
constexpr std::string_view readLast = "toldNotices";  // a digest of what he has read

// Hashes the texts in the order of the list, so another order counts as a change too. Without any
// text the digest is empty, which ReqNoticelist doesn't take for news.
std::string digestOf(const std::vector<NoticeItemData>& notices) {
    std::string words;
    for (const NoticeItemData& notice : notices) words += notice.title + notice.content;
    return words.empty() ? "" : Hash::md5Hex(words);
}

void tellChange() {
    fire(events::mailsChanged);
    fire(events::redDotChanged, redDots::mail);
    redrawSoon();
}

void showMailTrouble(const std::string& reason) {
    ServerMng::ShowNotice(reason.empty() ? LocalLanguage::GetTips(tips::mailFailed)
                                         : "ReqDoMailReward: " + reason);
}

// A claim goes again by itself.
void tellOfSilence(MailMng::State state) {
    ServerMng::ShowNotice(
        LocalLanguage::GetTips(state == MailMng::Claimed ? tips::mailLate : tips::mailFailed));
}

// Its answer is still to come, maybe since the last start.
bool isBeingClaimed(int id) {
    return std::ranges::any_of(OnceRequests::notes("domail"), [id](const Json& claimed) {
        return std::ranges::find(claimed["mails"].items(), Json(id)) != claimed["mails"].items().end();
    });
}
}  // namespace

RED_DOT(redDots::mail) { return MailMng::Instance().CanGetRewards(); }
RED_DOT(redDots::notices) { return MailMng::Instance().hasNews(); }

std::vector<MailItemData> MailMng::GetMailList() const {
    std::vector<MailItemData> list;
    for (const auto& [id, mail] : *mailDict) list.push_back(mail);
    std::sort(list.begin(), list.end(), [](const MailItemData& one, const MailItemData& other) {
        // Mails of the same createtime are ordered by seq, so the list doesn't change from one
        // call to the next.
        return std::pair(one.createtime, one.seq) < std::pair(other.createtime, other.seq);
    });
    return list;
}

int MailMng::countFor(State action) const {
    return static_cast<int>(std::ranges::count_if(
        *mailDict, [action](const auto& entry) { return isFor(entry.second, action); }));
}

void MailMng::AddMails(const std::vector<MailItemData>& mails) {
    // A mail whose seq is known is replaced, state included.
    for (const MailItemData& mail : mails) (*mailDict)[mail.seq] = mail;
    tellChange();
}

bool MailMng::isFor(const MailItemData& mail, State action) {
    switch (action) {
        case Deleted:  // nothing that was not read, or still holds something
            // With an item it takes Claimed (2), without one Read (1) is enough: a mail that was
            // read but still holds its item has 1 >= 2, and stays.
            return mail.state >= (mail.item.empty() ? Read : Claimed);
        case Claimed:
            return !mail.item.empty() && mail.state < Claimed;
        default:
            return mail.state == New;
    }
}

void MailMng::DoReqActMails(int mailId, State state, OwnedCall<> done) {
    std::vector<int> ids;
    std::string text, rewards;
    for (const auto& [id, mail] : *mailDict) {
        // A mail whose claim is unanswered is left out whatever the action, so it can't be deleted
        // before its reward is booked. Mails 3 and 5 give the text "3|5".
        if ((mailId != 0 && id != mailId) || !isFor(mail, state) || isBeingClaimed(id)) continue;
        ids.push_back(id);
        text += (text.empty() ? "" : "|") + std::to_string(id);
        rewards += (rewards.empty() ? "" : ",") + mail.item;
    }
    // The mails of a late claim were left out above, so a new tap would otherwise end without a
    // word.
    if (ids.empty() && state == Claimed && OnceRequests::isLate("domail")) tellOfSilence(state);
    if (ids.empty()) return;
    // Whoever takes out at once what is in a mail may get there before the news that he has read it.
    const auto isStillNew = [](int id) {
        // A mail that is gone, read meanwhile or being claimed needs no news of a failed reading;
        // if that holds for all ids, take stays silent.
        const MailItemData* const mail = mailDict->find(id);
        return mail && isFor(*mail, Read) && !isBeingClaimed(id);
    };
    const auto take = [=](const JsonCommonData& reply) {
        if (!reply.isFine() && state == Read && std::ranges::none_of(ids, isStillNew)) return;
        if (!reply.isFine()) return showMailTrouble(reply.err);
        // Claimed mails are left to the booking, which also runs when nobody waits for the answer
        // any more.
        if (state != Claimed) act(ids, state);
        done();
    };
    const Json claimed = state == Claimed ? Json().set("mails", ids).set("rewards", rewards) : Json();
    ServerMng::Instance().ReqDoMailReward(text, state, claimed, {this, take},
                                          {this, [state] { tellOfSilence(state); }});
}

void MailMng::act(const std::vector<int>& ids, State state) {
    for (const int id : ids) {
        MailItemData* const mail = mailDict->find(id);
        if (!mail) continue;  // after a restart they come later, as the server has them
        // A mail at Claimed (2) that hears of Read (1) stays at 2; otherwise its item could be
        // claimed again.
        mail->state = std::max(mail->state, static_cast<int>(state));  // answers may overtake each other
        if (state == Deleted) mailDict->erase(id);
    }
    tellChange();
}

BOOKING("domail", const Json& claimed, const Json&) {
    std::vector<int> ids;
    JsonFieldReader::read(claimed["mails"], ids);
    // The rewards come from the note, as the mails themselves may not be in mailDict yet after a
    // restart.
    MailMng::showRewards(claimed["rewards"].toText());
    MailMng::act(ids, MailMng::Claimed);
    for (const int id : ids) fire(events::mailClaimed, id);
}

void MailMng::ReqNoticelist() {
    // Set before the answer is there, so a second call meanwhile sends nothing. A failure takes it
    // back, and the next call asks again.
    if (std::exchange(isNoticeInit, true)) return;
    const auto take = [this](const JsonNoticelist& reply) {
        noticelst = reply.list;
        // On the first day there is enough that is new.
        const bool isFirstDay = TimeMng::Now() < TimeMng::NextDay(storedTimes::get(settings::firstEntry));
        const std::string digest = digestOf(noticelst);
        // On the first day this stays false and openNotices stores no digest, so the same notices
        // can still be news on a later day.
        isUnread = !isFirstDay && !digest.empty() && KeyValueStore::instance().text(readLast) != digest;
        fire(events::redDotChanged, redDots::notices);
    };
    ServerMng::Instance().ReqNoticelist({this, take}, {this, [this] { isNoticeInit = false; }});
}

void MailMng::openNotices() {
    // The flag is up before the panel is, so a second call in between does nothing; the call given
    // to openOr takes it back.
    if (std::exchange(isShowNotice, true)) return;
    openOr({noOwner, [] { isShowNotice = false; }}, panels::notices);
    if (!std::exchange(Instance().isUnread, false)) return;
    KeyValueStore::instance().set(readLast, digestOf(Instance().noticelst));
    fire(events::redDotChanged, redDots::notices);
}
