/*
 * Fills one row of the mail list from a MailItemData. Init() asks MailMng::isFor whether the mail
 * can still be read or claimed, and the two answers decide the row's look, its envelope, the title
 * style and the dot. The times and the rewards are then worked out by a helper each.
 */
#include "game/ui/letters/MailItemCtrl.h"

#include <algorithm>

#include "engine/base/lists.h"
#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/tips/letters.h"
#include "game/net/MailMng.h"
#include "game/player/TimeMng.h"
#include "game/ui/parts/RewardRow.h"
#include "game/ui/parts/rowLooks.h"

COMPONENT(MailItemCtrl);

namespace {
constexpr int shownRewards = 2;
constexpr float titleSize = 26.0f;

std::string envelopeOf(const MailItemData& mail) {
    const bool isEmpty = mail.item.empty();
    const bool isSealed = MailMng::isFor(mail, isEmpty ? MailMng::Read : MailMng::Claimed);
    // Sealed mails with rewards get 1 and opened ones 2, those without rewards 3 and 4. An unread
    // mail without rewards gives 1 + 2 + 0 = 3.
    const int number = 1 + (isEmpty ? 2 : 0) + (isSealed ? 0 : 1);
    return "Ui/Sprites/UI/MailUI/youjian_yuanjian_0" + std::to_string(number);
}
}  // namespace

void MailItemCtrl::Init(const MailItemData& mail) {
    // Keeps the number rather than the reference, which need not outlive this call.
    btn->onClick([id = mail.seq] { open(panels::mail, id); });
    const bool isUnread = MailMng::isFor(mail, MailMng::Read),
               isFull = MailMng::isFor(mail, MailMng::Claimed);
    setLook(btn->image(), isFull ? RowLook::ready : isUnread ? RowLook::plain : RowLook::done);
    sign->setPicture(Assets::get<Picture>(envelopeOf(mail)));
    sign->setNativeSize();
    title->setText(LocalLanguage::GetTipsFromString(mail.title));
    title->setStyle(isUnread || isFull ? "reached" : "flat");
    title->setAlign(Align::Left);
    title->setSize(titleSize);
    // A mail with rewards to claim shows no dot, even when it is unread.
    dot->setActive(isUnread && !isFull);
    showTimes(mail);
    showRewards(mail.item, !isFull);
}

void MailItemCtrl::showTimes(const MailItemData& mail) {
    date->setText(TimeMng::ConvertStringToDateTime(std::to_string(mail.createtime)));
    const int now = TimeMng::Now(), left = mail.expiretime - now;
    expiry->setActive(now > 0 && left > 0);
    // Rounds up: one second left makes exactly daySeconds, one day, while a full day left stays a
    // second short of two.
    const int days = TimeMng::FormatGetDays(left + TimeMng::daySeconds - 1);  // the last one counts, too
    expiryText->setText(LocalLanguage::GetTipsFormat(tips::mailDaysLeft, days));
}

void MailItemCtrl::showRewards(std::string_view all, bool areTaken) {
    const std::vector<std::string_view> each = split(all, ',');
    const auto count = static_cast<int>(each.size());
    std::string first;
    for (int i = 0; i < std::min(count, shownRewards); ++i) first.append(i ? "," : "").append(each[i]);
    rewards->show(first, areTaken);
    more->object().setActive(count > shownRewards);
    // Four rewards show the first two and "+2"; with two or fewer the text is hidden, whatever it
    // says.
    more->setText("+" + std::to_string(count - shownRewards));
}
