/*
 * Shows server notices in tabs: general ones together as a list of cards, and pages of their own
 * as text or as a picture with a link. showTabs() builds the tabs and remembers an id for each;
 * choosing one fires noticeTabTouched with that id, and the panel's own listener answers with
 * showPage(). A change of the notices builds the tabs again. Notices handed to InitContent()
 * before the start take the place of the general list.
 */
#include <algorithm>

#include "engine/base/lists.h"
#include "engine/base/numbers.h"
#include "engine/object/Object.h"
#include "engine/platform/Device.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/people.h"
#include "game/core/names/panels/letters.h"
#include "game/core/names/tips/letters.h"
#include "game/net/MailMng.h"
#include "game/ui/letters/PageTabs.h"
#include "game/ui/letters/WebPicture.h"
#include "game/ui/parts/copies.h"

// What the server has to say to everybody: the general notices on the first page, then those that have a page
// of their own.
class PanelNoticeCtrl : public Component {
public:
    FIELDS(tabs, content, notice, picture, link, linkTitle, nothing)
    void InitContent(const NoticeItemData& only) { notices = {only}; }

private:
    void onStarted() override;
    void onDestroyed() override { MailMng::isShowNotice = false; }
    void showTabs();
    void showPage(int id);
    void showTexts(const std::vector<NoticeItemData>& list);
    void showPicture(const NoticeItem2Data& page);
    bool placeLink(std::string_view description);

    PageTabs* tabs = nullptr;
    Object* content = nullptr;
    const Template* notice = nullptr;
    WebPicture* picture = nullptr;
    Button* link = nullptr;
    Text* linkTitle = nullptr;
    Object* nothing = nullptr;
    std::vector<NoticeItemData> notices;
};
COMPONENT(PanelNoticeCtrl);
PANEL(panels::notice, &PanelNoticeCtrl::InitContent);

namespace {
constexpr int generalPage = 0;
enum PageType { PicturePage = 1, TextPage = 2 };

// The server may be newer than the game.
std::string ownWords(int tip, const std::string& sent) {
    // A tip that this game's table lacks falls back to the text that came with the notice.
    return ExcelDB::Instance().TipsTable(tip) ? LocalLanguage::GetTips(tip) : sent;
}
}  // namespace

void PanelNoticeCtrl::onStarted() {
    if (notices.empty()) notices = MailMng::Instance().GetNoticelst();
    listen(events::noticesChanged, [this] { showTabs(); });
    // Both listeners must stand before showTabs(), because building the tabs opens the first page
    // at once through this event.
    listen(events::noticeTabTouched, [this](int id) { showPage(id); });
    showTabs();
}

void PanelNoticeCtrl::showTabs() {
    std::vector<int> ids;
    std::vector<std::string> titles;
    if (!notices.empty()) {
        ids.push_back(generalPage);
        titles.push_back(LocalLanguage::GetTips(tips::notices));
    }
    for (const NoticeItem2Data& page : MailMng::Instance().GetNotice2lst()) {
        const std::optional<int> id = parseInt(page.contentid);
        // A page whose id is no number gets no tab. Skipping it before both push_backs keeps ids
        // and titles in step.
        if (!id) continue;
        ids.push_back(*id);
        titles.push_back(page.title);
    }
    nothing->setActive(titles.empty());
    // Without titles the tabs open nothing, so the page is cleared here by hand.
    if (titles.empty()) showPage(generalPage);
    // The lambda owns a copy of ids, as the local list is gone by the time of a tap. With general
    // notices and a page "7" the ids are 0 and 7, and the second tab fires 7.
    tabs->show(titles, [ids](int tab) { fire(events::noticeTabTouched, ids[tab]); });
}

void PanelNoticeCtrl::showPage(int id) {
    // An empty list hides the cards, which clears the last page before a text or picture page is
    // laid out.
    showTexts(id == generalPage ? notices : std::vector<NoticeItemData>());
    picture->object().setActive(false);
    const std::vector<NoticeItem2Data>& pages = MailMng::Instance().GetNotice2lst();
    const auto page = std::ranges::find(pages, std::to_string(id), &NoticeItem2Data::contentid);
    // A page may have gone from the list since its tab was made; then the panel stays blank.
    if (id == generalPage || page == pages.end()) return;
    if (page->type == TextPage) showTexts({*page});
    if (page->type == PicturePage) showPicture(*page);
}

void PanelNoticeCtrl::showTexts(const std::vector<NoticeItemData>& list) {
    content->setActive(!list.empty());
    showCopies<Image>(*content, *notice, list, [](Image& card, const NoticeItemData& item) {
        // The order of texts in the template matters: the first takes the title, the last the
        // body. There must be at least one.
        const std::vector<Text*> texts = card.object().findAllInChildren<Text>();
        texts.front()->setText(ownWords(item.titleTip, item.title));
        texts.back()->setText(Util::WithLineBreaks(ownWords(item.contentTip, item.content)));
    });
}

void PanelNoticeCtrl::showPicture(const NoticeItem2Data& page) {
    picture->object().setActive(true);
    picture->show(page.imgurl);
    link->object().setActive(placeLink(page.content));
}

// "title|x|y|width|height|address". False when it is none.
bool PanelNoticeCtrl::placeLink(std::string_view description) {
    const std::vector<std::string_view> fields = split(description, '|');
    // A '|' inside the title or the address makes more than six fields, and the link is left out.
    if (fields.size() != 6) return false;
    const auto x = parseFloat(fields[1]), y = parseFloat(fields[2]), width = parseFloat(fields[3]),
               height = parseFloat(fields[4]);
    // The numbers are checked before anything is changed. "More|10|-20|200|60|address" puts a link
    // of 200 by 60 at (10, -20).
    if (!x || !y || !width || !height) return false;
    linkTitle->setText(fields[0]);
    UiRect& place = link->rect();
    place.setAnchoredPosition({*x, *y});
    place.setSize({*width, *height});
    // The fields only point into the description, so the address is copied for the later tap.
    link->onClick([address = std::string(fields[5])] { Device::openAddress(address); });
    return true;
}
