#include "game/ui/guide/GuideMng.h"

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/names/events/city.h"
#include "game/core/names/events/cityPages.h"
#include "game/core/names/events/guide.h"
#include "game/core/names/events/panels.h"
#include "game/core/names/panels/guide.h"
#include "game/core/names/settings/guides.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/settings/progress.h"
#include "game/player/SettingMng.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/guideSteps.h"

COMPONENT(GuideMng);

namespace {
constexpr double patience = 10.0;       // seconds for which it waits for a control
constexpr double openingSeconds = 0.5;  // of whatever a touch has asked for
constexpr double gainSeconds = 1.0;     // to see what the last touch of a guide has brought

// Guides of the road, and those of Wren's level.
struct Chain {
    int progress, last;  // settings; beyond `last` nobody is a newcomer
    int done;            // all up to this one
    int first;
};
constexpr Chain road{settings::highestStageOrder, 22, settings::stageGuide, 1};
constexpr Chain levels{settings::playerLevel, 15, settings::levelGuide, 17};
constexpr const Chain& chainOf(bool isByLevel) { return isByLevel ? levels : road; }

// They come when something happens, and may come again.
constexpr bool isOccasional(int guide) { return guide == 18 || guide == 19; }

// Nobody is led to a door that is not there.
bool canLead(int guide) {
    for (const GuidingTable& step : ExcelDB::Instance().GuidingTable()) {
        if (step.Id == guide && !isKnownControl(step.FocusUi)) return false;
    }
    return true;
}

int guideAfter(int guide) {
    const GuidingTable* const row = ExcelDB::Instance().GuidingTable(guide, 1);
    return row ? row->NextId : 0;
}

bool isReached(int guide) {
    return std::ranges::any_of(ExcelDB::Instance().UnlockFuncTable(), [=](const UnlockFuncTable& feature) {
        return feature.GuideId == guide && feature.UnlockLevel <= SettingMng::Get(road.progress) &&
               feature.Unlockrolelv <= SettingMng::Get(levels.progress);
    });
}

bool isDue(int guide) { return isReached(guide) && GuideMng::isWanted(guide); }

// The first one of a chain that is due and fits; 0 for none. One that can't come yet holds up nobody.
template <class Fits>
int dueGuide(bool isByLevel, Fits fits) {
    const Chain& chain = chainOf(isByLevel);
    if (SettingMng::Get(chain.progress) > chain.last) return 0;
    const int done = SettingMng::Get(chain.done);
    int next = done > 0 ? guideAfter(done) : chain.first;
    std::size_t untried = ExcelDB::Instance().GuidingTable().size();  // a damaged table may go in circles
    for (; next > 0 && untried > 0; --untried, next = guideAfter(next)) {
        const GuidingTable* const start = ExcelDB::Instance().GuidingTable(next, 1);
        if (start && fits(*start) && isDue(next)) return next;
    }
    return 0;
}

// Nobody is dragged to the others: they wait on the page that they are about.
bool comesByItself(const GuidingTable& start) { return start.Force > 0; }

// It only leads on. What the first step says, the news have said.
bool isDoor(const GuidingTable& step) { return step.Seq == 1 || step.Tip.empty(); }

bool isOnOpenPage(const GuidingTable& start) {
    const Object* const tab = comesByItself(start) ? nullptr : findControl(start.FocusUi);
    return tab && isLeftOut(*tab);
}

bool isAnyPanelOpen() { return GameMng::GetPanel(""); }

// Errands, worse days and nights open the list from which he has set out.
bool returnsToList() {
    const Fight::Kind from = BaseGameCtrl::LastFightEntry;
    return from != Fight::Road && from != Fight::Debate;
}
}  // namespace

void GuideMng::onInstance() {
    listen(Scenes::loaded, [this](const std::string& name) {
        if (name == "GameScene") explainCardPet();
    });
    listen(events::pageChanged, [this](int) {
        if (!IsGuiding && !returnsToList()) begin(false, isOnOpenPage) || begin(true, isOnOpenPage);
    });
}

void GuideMng::explainCardPet() {
    constexpr int madam = 5, herGuide = 19;
    if (SettingMng::Get(settings::battlePet) != madam || SettingMng::Get(settings::cardPetExplained) > 0)
        return;
    SettingMng::Set(settings::cardPetExplained, 1);
    StartGuide(herGuide);
}

bool GuideMng::CheckGuide(bool isByRoleLV) { return begin(isByRoleLV, comesByItself); }

bool GuideMng::begin(bool isByRoleLV, bool (*fits)(const GuidingTable& start)) {
    const int next = quietIn && fits == comesByItself ? 0 : dueGuide(isByRoleLV, fits);
    if (next > 0) StartGuide(next);
    return next > 0;
}

bool GuideMng::isWanted(int guide) {
    return guide > 0 && !SettingMng::GetFlag(settings::guidesDone, guide) && canLead(guide) &&
           !guideSteps::isUnnecessary(std::to_string(guide) + "|1");
}

void GuideMng::StartGuide(int guideId) {
    if (!canLead(guideId)) return;
    Log::info("StartGuide:" + std::to_string(guideId));
    m_GuideId = guideId;
    m_GuideSeq = 1;
    opensDoors = false;
    scene = &sceneRoot();
    fire(events::doorsUnfold);
    StartStep();
}

void GuideMng::openWhatIsNew(int guideId) {
    StartGuide(guideId);
    opensDoors = true;
}

std::string GuideMng::CurrentGuide() const {
    return std::to_string(*m_GuideId) + "|" + std::to_string(*m_GuideSeq);
}

bool GuideMng::pointsAt(std::string_view control) {
    const GuidingTable* const step = IsGuiding ? Instance().row(m_GuideSeq) : nullptr;
    return step && step->FocusUi == control;
}

const GuidingTable* GuideMng::row(int seq) const { return ExcelDB::Instance().GuidingTable(m_GuideId, seq); }

void GuideMng::StartStep() {
    stop(leading);
    const GuidingTable* const step = row(m_GuideSeq);
    if (!step || guideSteps::isUnnecessary(CurrentGuide())) return FinishGuide(m_GuideId);
    IsGuiding = true;
    EventRecord::TrackEvent("guide_step", "step", CurrentGuide());
    if (m_GuideSeq == 1 && Config::isCanBackPanel && comesByItself(*step)) {
        GameMng::GoBackAllPanel();
        const Object* const page = findControl(step->FocusUi);
        if (!page || !isLeftOut(*page)) fire(events::guideToMap);  // he may be there already
    }
    guideSteps::prepare(CurrentGuide());
    leading = start(lead(step->FocusUi, step->Force > 0));
}

void GuideMng::FinishStep(int toSeq) {
    Log::info(toSeq > 0 ? "Jump to Step:" + std::to_string(toSeq)
                        : "FinishStep:" + std::to_string(*m_GuideSeq));
    m_GuideSeq = toSeq > 0 ? toSeq : m_GuideSeq + 1;
    StartStep();
}

void GuideMng::FinishGuide(int guideId) {
    stop(leading);
    EventRecord::TrackEvent("guide_finish", "id", std::to_string(guideId));
    quietIn = &sceneRoot();
    IsGuiding = false;
    if (guideId <= 0) return;  // a step that is shown by itself belongs to none
    if (!isOccasional(guideId)) SettingMng::SetFlag(settings::guidesDone, guideId, true);
    fire(events::panelsClosed);
}

// Looks after one step until it is done: also when its control goes away again, or something lies above it.
Routine GuideMng::lead(std::string control, bool isForced) {
    co_await nextFrame();  // whoever has started us must be able to stop us
    double latest = World::current().realSeconds() + patience;
    while (scene) {
        Object* const target = findControl(control);
        if (target && isLeftOut(*target)) {
            FinishStep();
            co_return;
        }
        // Whoever reads a panel that lies above it may take his time.
        if (isForced && target && target->isActive() && isAnyPanelOpen())
            latest = World::current().realSeconds() + patience;
        if (World::current().realSeconds() > latest) {
            giveUp(control, isForced);
            co_return;
        }
        if (opensDoors && isDoor(*row(m_GuideSeq)) && target && bringIntoView(*target)) {
            press(*target);
            guideSteps::goOnAfter(CurrentGuide());
            co_return;
        }
        if (!GameMng::GetPanel(panels::guide) && target && bringIntoView(*target)) {
            opensDoors = false;
            open(panels::guide, control, m_GuideId, m_GuideSeq);
            co_await nextFrame();
        }
        co_await nextFrame();
    }
    IsGuiding = false;
}

// Its control does not come. Whoever has gone elsewhere is led again: on the page that it is about, or at his
// next visit.
void GuideMng::giveUp(const std::string& control, bool isForced) {
    GameMng::GoBack(panels::guide);
    const GuidingTable* const start = row(1);
    const bool waitsOnPage = start && !comesByItself(*start);
    if (waitsOnPage ? isOnOpenPage(*start) : isPanelThere(control)) {
        // Hidden with all around it, it has nothing to offer there: somebody else's gear can't be raised.
        const Object* const target = findControl(control);
        if (isForced && (!target || target->isActive()))
            Log::error("guide " + CurrentGuide() + ": there is no " + control);
        return FinishGuide(m_GuideId);
    }
    IsGuiding = false;
    if (waitsOnPage) return;
    quietIn = &sceneRoot();
    fire(events::panelsClosed);
}

void GuideMng::waitForNext() {
    stop(leading);
    leading = start(followUp());
}

Routine GuideMng::followUp() {
    const GuidingTable* const next = row(m_GuideSeq + 1);
    co_await waitRealSeconds(next ? openingSeconds : gainSeconds);
    double latest = World::current().realSeconds() + patience;
    while (scene) {
        const Object* const target = next ? findControl(next->FocusUi) : nullptr;
        if (next ? target && isFree(*target) : !isAnyPanelOpen()) {
            FinishStep();
            co_return;
        }
        if (isAnyPanelOpen()) latest = World::current().realSeconds() + patience;
        if (World::current().realSeconds() > latest) {
            FinishGuide(m_GuideId);
            co_return;
        }
        co_await nextFrame();
    }
    IsGuiding = false;
}

void GuideMng::ShowGuideInsideSpec(int gIdx, OwnedCall<bool> cb, bool isInside) {
    if (const GuideTable* const page = ExcelDB::Instance().GuideTable(gIdx))
        return GameMng::ShowGuideInsidePanel(*page, isInside, std::move(cb));
    cb(true);
}
