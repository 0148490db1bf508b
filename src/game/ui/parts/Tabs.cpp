/*
 * Turns the changes of single toggles into one call with the index of the tab that came on.
 * Opening from code also goes through the toggle, so taps and open take the same path to the
 * stored call.
 */
#include "game/ui/parts/Tabs.h"

#include <algorithm>

#include "engine/object/Object.h"
#include "engine/ui/Toggle.h"

COMPONENT(Tabs);

void Tabs::onCreated() {
    object().findOrAdd<ToggleGroup>();
    for (int i = 0; i < static_cast<int>(tabs.size()); ++i) {
        tabs[i]->onChange([this, i](bool isOn) {
            // The tab that goes off reports a change too, and is passed over here.
            if (isOn && opened) opened(i);
        });
    }
}

void Tabs::onOpen(std::function<void(int index)> call) {
    opened = std::move(call);
    // Runs at once, so the call must not be empty. A later onOpen or turnPages replaces it.
    opened(current());
}

void Tabs::turnPages(std::vector<Object*> pages, std::function<void(int index)> call) {
    onOpen([pages = std::move(pages), call = std::move(call)](int wanted) {
        for (int page = 0; page < static_cast<int>(pages.size()); ++page)
            pages[page]->setActive(page == wanted);
        if (call) call(wanted);
    });
}

void Tabs::open(int index) { tabs.at(index)->setOn(true); }

int Tabs::current() const {
    const auto open = std::ranges::find_if(tabs, [](const Toggle* tab) { return tab->isOn(); });
    // With no tab on, the first one counts as open.
    return open == tabs.end() ? 0 : static_cast<int>(open - tabs.begin());
}
