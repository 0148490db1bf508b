/*
 * Sets up mails, notices and publisher events for the stops of a tour and opens the panels that
 * show them. The mail stops share one box: "mails" fills it, and the stops after it open single
 * mails by their numbers. The notice and event stops write straight into the lists and strings
 * that the panels read, so they prepare the data before opening. Some stops build on what an
 * earlier one has left.
 */
#include "engine/ui/Toggle.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/features/presents.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/panels/stages.h"
#include "game/core/names/tips/news.h"
#include "game/core/names/tips/serverLetters.h"
#include "game/core/tour/Tour.h"
#include "game/net/MailMng.h"
#include "game/player/TimeMng.h"
#include "game/rules/GameMng.h"

namespace {

// The title is the tip number given and the body the one after it, both as text. A mail sent 12
// days ago has 18 of its 30 days left.
MailItemData mail(int number, int letter, const char* item, int state, int daysAgo) {
    const int sent = TimeMng::Now() - daysAgo * TimeMng::daySeconds;
    return {number, std::to_string(letter),         std::to_string(letter + 1), item, state,
            sent,   sent + 30 * TimeMng::daySeconds};
}

void fillBox() {
    constexpr int first = 900'000;  // far from what the server has sent
    MailMng::Instance().AddMails({
        mail(first, 2920, "1|3|15", MailMng::Claimed, 12),
        mail(first + 1, 2924, "", MailMng::Read, 9),
        mail(first + 2, tips::rankingLetter, "1|1|150,1|25|2,1|26|1,1|2|5000", MailMng::New, 3),
        mail(first + 3, tips::regionCard(5), "1|1|50", MailMng::Read, 2),
        mail(first + 4, 2944, "", MailMng::New, 1),
        mail(first + 5, 2980, "1|26|1", MailMng::Read, 0),
    });
}

// What others would write comes from the game's own texts, so that a tour shows one language.
std::string teaTime() { return LocalLanguage::GetTips(tips::featureName(UnlockFuncIdx::DailyLimit)); }
std::string aboutTea() { return LocalLanguage::GetTips(tips::notice(3)); }

void openMail(int number) {
    GameMng::ClearPanels();
    open(panels::mail, number);
}
}  // namespace

TOUR_STOP("mails-none", 989) {
    std::vector<int> all;
    // The numbers are gathered first, so the list is not walked while mails are being deleted.
    for (const MailItemData& mail : MailMng::Instance().GetMailList()) all.push_back(mail.seq);
    MailMng::act(all, MailMng::Deleted);
    open(panels::mails);
}
TOUR_STOP("mails", 990) { fillBox(); }
// The fourth mail of fillBox(), whose title is the card of region 5, so that the postcard appears.
TOUR_STOP("mail-postcard", 991) { openMail(900'003); }
// The sixth mail: already read, but with a reward.
TOUR_STOP("mail-last", 992) { openMail(900'005); }
// The second mail: read, and without rewards.
TOUR_STOP("mail-read", 993) { openMail(900'001); }
TOUR_STOP("notices-kinds", 994) {
    GameMng::ClearPanels();
    std::vector<NoticeItem2Data>& pages = MailMng::Instance().GetNotice2lst();
    // Leaves exactly one page, whether the server has sent none or several.
    pages.resize(1);
    // Type 2 is TextPage in PanelNoticeCtrl, and the id must be a number to get a tab.
    pages[0].contentid = "1", pages[0].title = teaTime(), pages[0].type = 2;
    pages[0].content = aboutTea();
    open(panels::notices);
}
TOUR_STOP("notices-page", 995) {
    // Needs the notices panel from the stop before, with at least two toggles. Switching on the
    // second fires its handler as a tap would.
    GameMng::GetPanel(panels::notices)->findAllInChildren<Toggle>()[1]->setOn(true);
}
TOUR_STOP("publisher-events", 996) {
    GameMng::ClearPanels();
    MailMng::Instance().GetNotice2lst().clear();
    const std::string post = LocalLanguage::GetTips(tips::featureName(UnlockFuncIdx::Mail));
    Json events;
    events.add(
        Json().set("title", teaTime()).set("content", aboutTea()).set("jumpUrl", "https://example.com"));
    // Has no jumpUrl, unlike the first event, so the two pages differ in their jump button.
    events.add(Json().set("title", post).set("content", LocalLanguage::GetTips(tips::notice(6))));
    // Must be set before the panel opens, because FaxingHuodngCtrl asks for its events only once,
    // on start.
    GameMng::HuodongString = Json().set("list", events).compact();
    open(panels::publisherEvents);
}
TOUR_STOP("share", 997) {
    GameMng::ClearPanels();
    // Takes back the made-up events of the stop before.
    GameMng::HuodongString.clear();
    open(panels::share);
}
TOUR_STOP("last-page", 998, 16.0f) {
    GameMng::ClearPanels();
    open(panels::lastPage);
}
TOUR_STOP("errand-story", 999) {
    GameMng::ClearPanels();
    open(panels::stageInfo, 904);
}
