#include "engine/object/Object.h"
#include "engine/template/Template.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/names/errands.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/stages.h"

// The bosses of the countries that have been won. They have come to the capital for tea.
class TownGuests : public Component {
public:
    FIELDS(guests)

private:
    void onStarted() override { redrawWithSave(*this, &TownGuests::redraw); }
    void redraw();

    std::vector<Object*> guests;  // in the order of the countries
};
COMPONENT(TownGuests);

void TownGuests::redraw() {
    const int won = SettingMng::Get(settings::highestStage);
    for (const StageTable& stage : ExcelDB::Instance().StageTable()) {
        const std::size_t country = static_cast<std::size_t>(stage.Map) - 1;
        if (stage.Id <= errands::lastMainStage && country < guests.size() && stages::isLastOfRegion(stage))
            guests[country]->setActive(stage.Id <= won);
    }
}
