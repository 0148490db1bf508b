#include "game/player/redrawWithSave.h"

#include <deque>

#include "engine/object/World.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/PlayerSave.h"
#include "game/core/names/stats.h"

namespace {
class Redraws : public WorldPart {
public:
    void add(Component& panel, std::function<void()> redraw) {
        look();
        redraw();
        all.push_back({&panel, std::move(redraw), changes});
    }

    void wake() { ++changes; }

    // After all that the frame has brought, so that nothing is drawn twice.
    int order() const override { return 90; }
    void onFrame(float, float) override {
        std::erase_if(all, [](const Drawn& one) { return !one.panel; });
        if (all.empty()) return;
        look();
        for (std::size_t i = 0; i < all.size(); ++i) {  // a redraw may add others
            Drawn& one = all[i];
            Component* const panel = one.panel;
            if (one.changes == changes || !panel || !panel->isWorking()) continue;
            one.changes = changes;
            guarded(*panel, "redraw", one.redraw);
        }
    }

private:
    struct Drawn {
        Ref<Component> panel;
        std::function<void()> redraw;
        int changes;  // seen by then
    };

    void look() {
        PlayerSave& save = ExcelDB::ownSave();
        save.saveStatTable.overlook(stats::secondsPlayed);  // it counts every second, and nobody watches it
        changes += save.hasChanged();
    }

    std::deque<Drawn> all;  // none of them moves while it is redrawn
    int changes = 0;        // frames that brought one
};
}  // namespace

void redrawWithSave(Component& panel, std::function<void()> redraw) {
    World::current().part<Redraws>().add(panel, std::move(redraw));
}

void redrawSoon() { World::current().part<Redraws>().wake(); }
