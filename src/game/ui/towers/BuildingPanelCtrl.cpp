/*
 * Turns between the three growth pages by tabs. It starts on the first page whose feature is open,
 * and goes to another when events::growthShown names its feature. Features and pages are matched
 * by their place alone.
 */
#include <algorithm>
#include <array>

#include "engine/object/Component.h"
#include "engine/object/Object.h"
#include "game/core/names/events/city.h"
#include "game/core/names/features/growth.h"
#include "game/rules/UnlockFuncMng.h"
#include "game/ui/parts/Tabs.h"

// The city's page where Kettle, the towers and the ideas for them grow.
class BuildingPanelCtrl : public Component {
public:
    FIELDS(tabs, pages)

private:
    void onStarted() override;

    Tabs* tabs = nullptr;
    std::vector<Object*> pages;
};
COMPONENT(BuildingPanelCtrl);

namespace {
// The order must be that of the tabs and pages, as the index here is used as the tab's number.
constexpr std::array ofPages{UnlockFuncIdx::DragonHome, UnlockFuncIdx::Tower, UnlockFuncIdx::TowerTech};

// The first one that is open.
int firstPage() {
    const auto open =
        std::ranges::find_if(ofPages, [](int feature) { return UnlockFuncMng::isOpen(feature); });
    // With none open it falls back to the first tab.
    return open == ofPages.end() ? 0 : static_cast<int>(open - ofPages.begin());
}
}  // namespace

void BuildingPanelCtrl::onStarted() {
    tabs->open(firstPage());
    tabs->turnPages(pages);
    listen(events::growthShown, [this](int feature) {
        // The feature must be one of ofPages, for its place there is the tab: TowerTech opens tab
        // 2.
        tabs->open(static_cast<int>(std::ranges::find(ofPages, feature) - ofPages.begin()));
    });
}
