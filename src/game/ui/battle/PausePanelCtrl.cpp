#include <array>

#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/template/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "game/battle/hero/BattlePet.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/night/TowerModeGameCtrl.h"
#include "game/battle/stage/GuideGameCtrl.h"
#include "game/configdb/itemTables.h"
#include "game/configdb/stageTables.h"
#include "game/configdb/towerModeTables.h"
#include "game/configdb/towerTables.h"
#include "game/core/EventRecord.h"
#include "game/core/LoadScene.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/pets.h"
#include "game/core/names/settings/petsInBattle.h"
#include "game/core/names/tips/account.h"
#include "game/core/names/tips/endOfBattle.h"
#include "game/core/names/tips/phrases.h"
#include "game/core/panels/PanelMng.h"
#include "game/net/SdkMng.h"
#include "game/player/SettingMng.h"
#include "game/player/rewards.h"
#include "game/rules/GameMng.h"
#include "game/ui/battle/PauseTowerSkillItemCtrl.h"
#include "game/ui/battle/cards/SkillItem.h"
#include "game/ui/battle/end/SettlementCtrl.h"

// Play stands. Shows what hero and towers have learned, and offers the switches and the way out.
class PausePanelCtrl : public SceneBase {
public:
    FIELDS(stageName, played, btnRole, btnTower, rolePage, towerPage, trans, habits, skillItem, towers,
           TmpClickItem, toggles, idText, btnStatistics, btnGoOn, btnQuit)

private:
    void onCreated() override;
    void onStarted() override;
    void showSkills(const std::vector<int>& skills, Object& row);
    void showTowers();
    void bindAutomatics();
    static void bindAutomatic(Toggle& toggle, bool Choices::* picks, const char* key, int pet);
    void show(bool isRolePanel);

    void GoOn();
    void Quit();
    void leaveBattle();

    Text* stageName = nullptr;
    Text* played = nullptr;  // the time until now
    Toggle* btnRole = nullptr;
    Toggle* btnTower = nullptr;
    Object* rolePage = nullptr;
    Object* towerPage = nullptr;
    std::array<Object*, 2> trans{};  // active skills, passive ones
    Object* habits = nullptr;        // the heading of the latter
    const Template* skillItem = nullptr;
    Object* towers = nullptr;
    const Template* TmpClickItem = nullptr;
    std::array<Toggle*, 2> toggles{};  // cards that pick themselves: the hero's, the towers'
    Text* idText = nullptr;
    Button* btnStatistics = nullptr;
    Button* btnGoOn = nullptr;
    Button* btnQuit = nullptr;
};
COMPONENT(PausePanelCtrl);

void PausePanelCtrl::onCreated() {
    btnRole->onChange([this](bool isOn) { show(isOn); });
    btnGoOn->onClick([this] { GoOn(); });
    btnQuit->onClick([this] { Quit(); });
    btnStatistics->onClick(&SettlementCtrl::DamageStatistics);
}

void PausePanelCtrl::onStarted() {
    if (const BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) {
        stageName->setText(battle->GetStageName());
        played->setText(Util::TimeString(static_cast<int>(battle->gameTime), false));
    }
    if (const playerCtrl* const hero = playerCtrl::Instance) {
        showSkills(hero->skillList, *trans[0]);
        showSkills(hero->passiveSkillList, *trans[1]);
        habits->setActive(!hero->passiveSkillList.empty());
    } else {
        btnTower->setOn(true);  // while the other one is there to be switched off
        btnRole->object().setActive(false);
    }
    show(btnRole->isOn());
    showTowers();
    bindAutomatics();
    // Many pause before they leave the game for good: what they switch here counts all the same.
    SdkMng::uploadWithSave(*this);
    idText->setText(LocalLanguage::GetTipsFormat(tips::userId, *ServerMng::Uid));
    ShowVersionTxt();
}

void PausePanelCtrl::show(bool isRolePanel) {
    rolePage->setActive(isRolePanel);
    towerPage->setActive(!isRolePanel);
}

void PausePanelCtrl::showSkills(const std::vector<int>& skills, Object& row) {
    for (const int skill : skills) skillItem->create(&row).findInChildren<SkillItem>()->init(skill);
}

void PausePanelCtrl::showTowers() {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    OrderedMap<int, PauseTowerSkillItemCtrl::Taken> cards;  // by tower
    for (const auto& [card, times] : battle->side().dic_towerSkillTimes) {
        if (const TowerSkillTable* const row = ExcelDB::Instance().TowerSkillTable(card))
            cards[row->AdditionId].emplace_back(card, times);
    }
    for (const auto& [tower, taken] : cards)
        TmpClickItem->create(towers).find<PauseTowerSkillItemCtrl>()->Init(tower, taken);
}

// ---- switches ----

namespace {
// The stage may lend one. Until that comes along, there is none.
int petInBattle() {
    const BattlePet* const pet = findInScene<BattlePet>();
    if (!pet) return SettingMng::Get(settings::battlePet);
    return pet->runsAlong() ? pet->id() : 0;
}
}  // namespace

void PausePanelCtrl::bindAutomatics() {
    const int pet = petInBattle();
    toggles[0]->object().setActive(pets::picksCards(pet));
    toggles[1]->object().setActive(pets::picksPlans(pet));
    bindAutomatic(*toggles[0], &Choices::Skip_RoleSkill, "autoRoleSkill", pet);
    bindAutomatic(*toggles[1], &Choices::Skip_TowerSkill, "autoTowerSkill", pet);
}

// What he wants of his own pet holds for all battles.
void PausePanelCtrl::bindAutomatic(Toggle& toggle, bool Choices::* picks, const char* key, int pet) {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    toggle.setOnQuietly(battle->choices.*picks);
    toggle.onChange([battle, picks, key, isOwn = pet == SettingMng::Get(settings::battlePet)](bool isOn) {
        if (!isOwn) return static_cast<void>(battle->choices.*picks = isOn);
        KeyValueStore::instance().set(key, isOn);
        battle->choices.RefreshAutoState(0, false);
    });
}

// ---- ways out ----

void PausePanelCtrl::GoOn() {
    PanelMng::GoBack(*this);
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl()) battle->ResumeGame();
}

namespace {
void recordLeaving(const BaseGameCtrl& battle) {
    const auto record = [&battle](const char* event, int order) {
        EventRecord::TrackEvent(event, "order", std::to_string(order), "seconds",
                                std::to_string(static_cast<int>(battle.gameTime)));
    };
    if (PoolMng::battle.is(Fight::Night)) return record("tower_mode_quit", BaseGameCtrl::stage());
    const StageTable* const stage = ExcelDB::Instance().StageTable(BaseGameCtrl::stage());
    if (stage && GameCtrl::IsMainStage()) record("stage_quit", stage->Order);
}
}  // namespace

namespace {
// Nothing is paid for half a night: so he reads how near he is, and that he may go on later.
std::string askToLeave(const TowerModeGameCtrl& night) {
    std::string all = LocalLanguage::GetTipsFormat(tips::quitNight, NightSchedule::waves - night.wave() + 1);
    const TMStageTable* const row = ExcelDB::Instance().TMStageTable(BaseGameCtrl::stage());
    for (const rewards::Entry& entry : rewards::read(row ? row->Reward1 : "")) {
        const ItemTable* const item =
            entry.isItem() ? ExcelDB::Instance().ItemTable(entry.number(0)) : nullptr;
        if (item)
            all += "\n" +
                   LocalLanguage::GetTipsFormat(tips::valueOf, std::string(item->Name), entry.number(1, 1));
    }
    return all + "\n\n" + LocalLanguage::GetTips(tips::nightWaits);
}

std::string askToLeave() {
    if (const TowerModeGameCtrl* const night = TowerModeGameCtrl::Instance) return askToLeave(*night);
    const bool isFree = PoolMng::battle.is(Fight::Errand) || PoolMng::battle.is(Fight::BadDay);
    return LocalLanguage::GetTips(isFree ? tips::quitFreeBattle : tips::quitBattle);
}
}  // namespace

// The first battle has one way out only: whoever leaves it has won, and finds what the others have.
void PausePanelCtrl::Quit() {
    if (GuideGameCtrl* const first = findInScene<GuideGameCtrl>()) {
        GoOn();
        return first->askToSkip();
    }
    PanelMng::AskToEnd(askToLeave(), LocalLanguage::GetTips(tips::leave), {this, [this] { leaveBattle(); }});
}

// The result of the one before is no news any more: nobody who leaves is consoled, or sent on.
void PausePanelCtrl::leaveBattle() {
    GameMng::IsBackFromFail = GameMng::IsBackFromSucc = false;
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    killAllTweens();
    if (battle) {
        battle->phase = BaseGameCtrl::Phase::Over;  // until the city is there, nobody writes it down again
        battle->ClearGameData();
    }
    World::current().setTimeScale(1.0f);
    SoundManager::Instance().StopAllLoopSound();
    if (battle) recordLeaving(*battle);
    LoadScene::Load("MainCityScene");
}
