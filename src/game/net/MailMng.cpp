#include "game/net/MailMng.h"

#include <algorithm>

#include "game/core/LocalLanguage.h"
#include "game/core/PanelMng.h"
#include "game/core/RedDot.h"
#include "game/core/names/events.h"
#include "game/core/names/tips.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"

COMPONENT(MailMng);

namespace {
void tellChange() {
    fire(events::mailsChanged);
    fire(events::redDotChanged, redDots::mail);
}

void showMailTrouble(const std::string& reason) {
    ServerMng::ShowNotice(reason.empty() ? LocalLanguage::GetTips(tips::mailFailed)
                                         : "ReqDoMailReward: " + reason);
}
}  // namespace

RED_DOT(redDots::mail) { return MailMng::Instance().CanGetRewards(); }

std::vector<MailItemData> MailMng::GetMailList() const {
    std::vector<MailItemData> list;
    for (const auto& [id, mail] : *mailDict) list.push_back(mail);
    std::sort(list.begin(), list.end(), [](const MailItemData& one, const MailItemData& other) {
        return std::pair(one.createtime, one.seq) < std::pair(other.createtime, other.seq);
    });
    return list;
}

bool MailMng::CanGetRewards() const {
    return std::any_of(mailDict->begin(), mailDict->end(),
                       [](const auto& entry) { return isFor(entry.second, Claimed); });
}

void MailMng::AddMails(const std::vector<MailItemData>& mails) {
    for (const MailItemData& mail : mails) (*mailDict)[mail.seq] = mail;
    tellChange();
}

bool MailMng::isFor(const MailItemData& mail, State state) {
    switch (state) {
        case Deleted:  // nothing that was not read, or still holds something
            return mail.state >= (mail.item.empty() ? Read : Claimed);
        case Claimed:
            return !mail.item.empty() && mail.state < Claimed;
        default:
            return mail.state == New;
    }
}

void MailMng::DoReqActMails(int mailId, State state, OwnedCall<> done) {
    std::vector<int> ids;
    std::string text;
    for (const auto& [id, mail] : *mailDict) {
        if ((mailId != 0 && id != mailId) || !isFor(mail, state)) continue;
        ids.push_back(id);
        text += (text.empty() ? "" : "|") + std::to_string(id);
    }
    if (ids.empty()) return;
    const auto take = [=, this](const JsonCommonData& reply) {
        if (!reply.isFine()) return showMailTrouble(reply.err);
        act(ids, state);
        done();
    };
    ServerMng::Instance().ReqDoMailReward(text, state, {this, take}, {this, [] { showMailTrouble(""); }});
}

// Another answer may have come first: nothing is claimed twice.
void MailMng::act(const std::vector<int>& ids, State state) {
    std::string rewards;
    for (const int id : ids) {
        MailItemData* const mail = mailDict->find(id);
        if (!mail || !isFor(*mail, state)) continue;
        mail->state = state;
        if (state == Claimed) {
            rewards += (rewards.empty() ? "" : ",") + mail->item;
            fire(events::mailClaimed, id);
        }
        if (state == Deleted) mailDict->erase(id);
    }
    if (!rewards.empty()) {
        showRewards(rewards);
        SdkMng::Instance().ReqServerUploadData(false);  // the server counts them as given
    }
    tellChange();
}

void MailMng::ReqNoticelist() {
    if (std::exchange(isNoticeInit, true)) return;
    const auto take = [this](const JsonNoticelist& reply) {
        noticelst = reply.list;
        // On the first day there is enough that is new. They also stand in the settings.
        const bool isFirstDay = TimeMng::Now() < TimeMng::NextDay(SettingMng::Get(settings::firstEntry));
        if (noticelst.empty() || isFirstDay) return;
        if (!std::exchange(isShowNotice, true)) open(panels::notices);
    };
    ServerMng::Instance().ReqNoticelist({this, take}, {});
}
