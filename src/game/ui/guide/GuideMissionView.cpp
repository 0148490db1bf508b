#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/LocalLanguage.h"
#include "game/core/Util.h"
#include "game/core/names/events.h"
#include "game/core/names/panels.h"
#include "game/core/names/stats.h"
#include "game/core/names/tips.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/redrawWithSave.h"
#include "game/ui/guide/GuideMissionMng.h"

// The mission that leads through the game, beside the map. A tap shows the way there, or takes the gold.
class GuideMissionView : public Component {
public:
    FIELDS(txt_Mission, progress, effect_Com)

private:
    void onStarted() override;
    void RefreshGMission();
    void OnMission();
    static void showWay(const GuidedTasksTable& mission);

    Text* txt_Mission = nullptr;
    Text* progress = nullptr;
    Object* effect_Com = nullptr;  // it is done
};
COMPONENT(GuideMissionView);

namespace {
enum Page { Buildings, City, Map, Role, Store };

// The first sentence says what to do. The others are heard by those who ask.
std::string task(const std::string& text) {
    for (const std::string_view stop : {". ", "。"}) {
        if (const std::size_t end = text.find(stop); end != text.npos)
            return text.substr(0, end + stop.size());
    }
    return text;
}
}  // namespace

void GuideMissionView::onStarted() {
    find<Button>()->onClick([this] { OnMission(); });
    redrawWithSave(*this, &GuideMissionView::RefreshGMission);
}

void GuideMissionView::RefreshGMission() {
    const GuidedTasksTable* const mission = GuideMissionMng::GetNowIdx();
    object().setActive(mission);
    if (!mission) return;
    const bool isDone = GuideMissionMng::HasCompledMission();
    effect_Com->setActive(isDone);
    txt_Mission->setText(task(mission->Des));
    progress->setText(isDone                ? LocalLanguage::GetTips(tips::claim)
                      : mission->StatId > 0 ? Util::FormatNum(StatMng::Get(mission->StatId, Total)) + "/" +
                                                  Util::FormatNum(mission->Value)
                                            : "");
    progress->object().setActive(!progress->text().empty());
}

void GuideMissionView::OnMission() {
    const GuidedTasksTable* const mission = GuideMissionMng::GetNowIdx();
    if (!mission) return;
    if (!GuideMissionMng::takeReward()) showWay(*mission);
}

void GuideMissionView::showWay(const GuidedTasksTable& mission) {
    if (mission.PageId != Map) Util::ShowTip(mission.Des);  // on the map it stands there already
    switch (mission.PageId) {
        case Buildings:
            return fire(events::showBuildings);
        case City:
            return fire(events::showChallenges);
        case Role:
            fire(events::showRole);
            if (mission.StatId == stats::equipMerged) open(panels::equipMerge);
            if (mission.StatId == stats::gemsMerged) open(panels::gemMerge);
            return;
        case Store:
            return fire(events::showStore);
        case Map:
            if (mission.SetId == settings::highestStage) fire(events::pointAtStage, mission.Value);
    }
}
