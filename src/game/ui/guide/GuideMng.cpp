#include "game/ui/guide/GuideMng.h"

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/template/Scenes.h"
#include "game/configdb/ExcelDB.h"
#include "game/core/Config.h"
#include "game/core/EventRecord.h"
#include "game/core/names/events.h"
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
    int done;
    int first;
};
constexpr Chain road{settings::highestStageOrder, 22, settings::stageGuide, 1};
constexpr Chain levels{settings::playerLevel, 15, settings::levelGuide, 17};
constexpr const Chain& chainOf(bool isByLevel) { return isByLevel ? levels : road; }

// They come when something happens, and may come again.
constexpr bool isOccasional(int guide) { return guide == 18 || guide == 19; }
constexpr bool endsInBattle(int guide) { return guide == 2 || guide == 3; }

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

// The one after the last that was done; 0 for none. Those that can't lead yet hold up nobody.
int nextGuide(const Chain& chain) {
    const int done = SettingMng::Get(chain.done);
    int next = done > 0 ? guideAfter(done) : chain.first;
    std::size_t untried = ExcelDB::Instance().GuidingTable().size();  // a damaged table may go in circles
    while (next > 0 && !canLead(next)) next = untried-- > 0 ? guideAfter(next) : 0;
    return next;
}

bool isAnyPanelOpen() { return GameMng::GetPanel(""); }
}  // namespace

void GuideMng::onInstance() {
    listen(Scenes::loaded, [this](const std::string& name) {
        if (name == "GameScene") explainCardPet();
    });
}

void GuideMng::explainCardPet() {
    constexpr int madam = 5, herGuide = 19;
    if (SettingMng::Get(settings::battlePet) != madam || SettingMng::Get(settings::cardPetExplained) > 0)
        return;
    SettingMng::Set(settings::cardPetExplained, 1);
    StartGuide(herGuide);
}

bool GuideMng::CheckGuide(bool isByRoleLV) {
    m_isByRoleLv = isByRoleLV;
    const Chain& chain = chainOf(isByRoleLV);
    const int progress = SettingMng::Get(chain.progress);
    const int next = quietIn || progress > chain.last ? 0 : nextGuide(chain);
    if (next <= 0) return false;
    for (const UnlockFuncTable& feature : ExcelDB::Instance().UnlockFuncTable()) {
        if (feature.GuideId != next) continue;
        if ((isByRoleLV ? feature.Unlockrolelv : feature.UnlockLevel) > progress) return false;
        StartGuide(next);
        return true;
    }
    return false;
}

void GuideMng::StartGuide(int guideId) {
    if (!canLead(guideId)) return;
    Log::info("StartGuide:" + std::to_string(guideId));
    m_GuideId = guideId;
    m_GuideSeq = 1;
    scene = &sceneRoot();
    StartStep();
}

std::string GuideMng::CurrentGuide() const {
    return std::to_string(*m_GuideId) + "|" + std::to_string(*m_GuideSeq);
}

const GuidingTable* GuideMng::row(int seq) const { return ExcelDB::Instance().GuidingTable(m_GuideId, seq); }

void GuideMng::StartStep() {
    stop(leading);
    const GuidingTable* const step = row(m_GuideSeq);
    if (!step || guideSteps::isUnnecessary(CurrentGuide())) return FinishGuide(m_GuideId);
    IsGuiding = true;
    EventRecord::TrackEvent("guide_step", "step", CurrentGuide());
    if (m_GuideSeq == 1 && Config::isCanBackPanel) {
        GameMng::GoBackAllPanel();
        const Object* const page = findControl(step->FocusUi);
        if (!page || !isLeftOut(*page)) fire(events::guideToMap);  // he may be there already
    }
    guideSteps::prepare(CurrentGuide());
    leading = start(lead(step->FocusUi));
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
    remember(guideId);
    if (!isOccasional(guideId) && CheckGuide(m_isByRoleLv)) return;
    IsGuiding = false;
    if (!isOccasional(guideId) && !endsInBattle(guideId)) fire(events::panelsClosed);
}

void GuideMng::remember(int guideId) const {
    if (!isOccasional(guideId)) SettingMng::Set(chainOf(m_isByRoleLv).done, guideId);
}

void GuideMng::stepAside() {
    quietIn = &sceneRoot();
    FinishGuide(m_GuideId);
}

// Looks after one step until it is done: also when its control goes away again, or something lies above it.
Routine GuideMng::lead(std::string control) {
    co_await nextFrame();  // whoever has started us must be able to stop us
    double latest = World::current().realSeconds() + patience;
    while (scene) {
        Object* const target = findControl(control);
        if (target && isLeftOut(*target)) {
            FinishStep();
            co_return;
        }
        // Whoever reads a panel that lies above it may take his time.
        if (target && target->isActive() && isAnyPanelOpen())
            latest = World::current().realSeconds() + patience;
        if (World::current().realSeconds() > latest) {
            Log::error("guide " + CurrentGuide() + ": there is no " + control);
            stepAside();
            co_return;
        }
        if (!GameMng::GetPanel(panels::guide) && target && bringIntoView(*target)) {
            open(panels::guide, control, m_GuideId, m_GuideSeq);
            co_await nextFrame();
        }
        co_await nextFrame();
    }
    IsGuiding = false;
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
            stepAside();
            co_return;
        }
        co_await nextFrame();
    }
    IsGuiding = false;
}

void GuideMng::ShowGuideInsideSpec(int gIdx, OwnedCall<> cb, bool isInside) {
    if (const GuideTable* const page = ExcelDB::Instance().GuideTable(gIdx))
        return GameMng::ShowGuideInsidePanel(*page, isInside, std::move(cb));
    cb();
}
