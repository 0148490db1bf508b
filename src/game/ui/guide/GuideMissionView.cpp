#include <unicode/uchar.h>
#include <unicode/utf8.h>

#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/configdb/stageTables.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/tips/buttons.h"
#include "game/player/SettingMng.h"
#include "game/player/StatMng.h"
#include "game/player/redrawWithSave.h"
#include "game/rules/GameMng.h"
#include "game/rules/stages.h"
#include "game/ui/guide/GuideMissionMng.h"
#include "game/ui/guide/wayTo.h"

// The mission that leads through the game, beside the map. A tap shows the way there, or takes the gold.
class GuideMissionView : public Component {
public:
    FIELDS(txt_Mission, progress, effect_Com)

private:
    void onStarted() override;
    void RefreshGMission();
    void OnMission();
    static void showWay(const GuidedTasksTable& mission);
    static void pointAtNextStage();

    Text* txt_Mission = nullptr;
    Text* progress = nullptr;
    Object* effect_Com = nullptr;  // it is done
};
COMPONENT(GuideMissionView);

namespace {
bool isSmallLetterAt(const std::string& text, std::size_t place) {
    UChar32 letter = 0;
    U8_NEXT(text.data(), place, text.size(), letter);
    return u_islower(letter);
}

// The first sentence says what to do. The others are heard by those who ask.
std::string task(const std::string& text) {
    for (const std::string_view stop : {". ", "。"}) {
        for (std::size_t end = text.find(stop); end != text.npos; end = text.find(stop, end)) {
            end += stop.size();
            if (!isSmallLetterAt(text, end)) return text.substr(0, end);  // "Nyerd meg az 1. pályát" goes on
        }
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

// The one that has to be won may lie far ahead, where nobody can see it yet.
void GuideMissionView::pointAtNextStage() {
    const StageTable* const next = stages::next();
    if (next) fire(events::pointAtStage, next->Id);
}

void GuideMissionView::showWay(const GuidedTasksTable& mission) {
    Util::ShowTip(mission.Des);
    if (mission.SetId == settings::highestStage) return pointAtNextStage();
    showWayTo(mission.StatId, mission.SetId);
}
