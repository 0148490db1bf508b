/*
 * Lists outside events as tabs and lays out the chosen one. On start the events are fetched once
 * and their titles go to PageTabs, which calls back with an index into that same list. show()
 * keeps a copy of the event, and the jump button, wired up once, visits whichever copy is there
 * when it is tapped.
 */
#include "engine/object/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/rules/events/publisherEvents.h"
#include "game/ui/letters/PageTabs.h"
#include "game/ui/letters/WebPicture.h"

// What the publisher arranges outside the game, a page each.
class FaxingHuodngCtrl : public Component {
public:
    FIELDS(tabs, page, picture, headline, words, btnJump, nothing)

private:
    void onCreated() override;
    void onStarted() override;
    void show(const JsonHuodong& event);

    std::vector<JsonHuodong> events;
    JsonHuodong shown;
    PageTabs* tabs = nullptr;
    Object* page = nullptr;
    WebPicture* picture = nullptr;
    Text* headline = nullptr;
    Text* words = nullptr;
    Button* btnJump = nullptr;
    Object* nothing = nullptr;
};
COMPONENT(FaxingHuodngCtrl);

void FaxingHuodngCtrl::onCreated() {
    btnJump->onClick([this] { publisherEvents::visit(shown); });
}

void FaxingHuodngCtrl::onStarted() {
    events = publisherEvents::all();
    std::vector<std::string> titles;
    for (const JsonHuodong& event : events) titles.push_back(event.title);
    page->setActive(!events.empty());
    btnJump->object().setActive(!events.empty());
    nothing->setActive(events.empty());
    // With no events nothing calls show(), so the lines above must settle what an empty panel
    // looks like.
    tabs->show(titles, [this](int index) { show(events[index]); });
}

void FaxingHuodngCtrl::show(const JsonHuodong& event) {
    shown = event;
    // Hides the parent, so that whatever surrounds the picture goes with it.
    picture->object().parent()->setActive(!event.jpgUrl.empty());
    picture->show(event.jpgUrl);
    headline->setText(event.title);
    words->setText(event.content);
    btnJump->object().setActive(!event.jumpUrl.empty());
}
