/*
 * Makes one toggle per title and reports the chosen index through the callback. Calling show()
 * again starts over at the first page. A single title hides the tabs, yet its page is still
 * opened.
 */
#include "game/ui/letters/PageTabs.h"

#include "engine/object/Object.h"
#include "engine/template/Template.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/ui/parts/copies.h"

COMPONENT(PageTabs);

void PageTabs::show(const std::vector<std::string>& titles, std::function<void(int page)> open) {
    object().findOrAdd<ToggleGroup>();
    showCopies<Toggle>(object(), *tab, titles, [](Toggle& toggle, const std::string& title) {
        // Drops the handler of a reused toggle, so that setOn() below cannot call an old callback;
        // the first page is opened once, by open(0).
        toggle.onChange({});
        toggle.object().findInChildren<Text>()->setText(title);
    });
    object().setActive(titles.size() > 1);
    if (titles.empty()) return;
    object().child(0)->find<Toggle>()->setOn(true);
    for (int page = 0; page < static_cast<int>(titles.size()); ++page) {
        object().child(page)->find<Toggle>()->onChange([page, open](bool isOn) {
            if (isOn) open(page);
        });
    }
    open(0);
}
