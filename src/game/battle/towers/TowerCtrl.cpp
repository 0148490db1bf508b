/*
 * Runs a tower's life in a battle up to the moment it breaks. init ties it to its table row,
 * attributes and behaviour, and begins a life at full health, at a given health or already broken.
 * Touching enemies go through touchedBy to addHp, which weakens the hit, moves the bars and calls
 * die at zero. die and init share fall, which starts the repair, and healthToKeep packs the state
 * into one number that init can read again.
 */
#include "game/battle/towers/TowerCtrl.h"

#include "engine/base/Log.h"
#include "engine/base/numbers.h"
#include "engine/object/Layers.h"
#include "engine/physics/Body.h"
#include "engine/template/Assets.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/CheatSwitches.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/battle/hero/playerCtrl.h"
#include "game/battle/layers.h"
#include "game/battle/towers/TowerMng.h"
#include "game/battle/towers/TowerUICtrl.h"
#include "game/battle/towers/skills/TowerSkillBase.h"
#include "game/battle/zones/DebuffCtrl.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/towerTables.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/attributes.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/attributes/towers.h"
#include "game/core/names/events/towers.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/names/suits.h"
#include "game/core/names/tips/battle.h"
#include "game/player/Trimmings.h"

COMPONENT(TowerCtrl);

namespace {
constexpr float remarkSeconds = 3.0f;
}  // namespace

void TowerCtrl::onCreated() {
    CollideObject::onCreated();
    rig = &object().findOrAdd<Body>();
}

// inTeam1 has to be set before this is asked. Without a battle or an opponent the answer is 0, as
// for ours.
int TowerCtrl::uid() const {
    const BaseGameCtrl* const battle = inTeam1 ? nullptr : PoolMng::GetGameCtrl();
    const playerCtrl* const opponent = battle ? battle->GetPlayerCtrl(false) : nullptr;
    return opponent ? opponent->uid : 0;
}

void TowerCtrl::init(bool isInTeam1, int towerId, int towerIndex, int initHp) {
    inTeam1 = isInTeam1;
    m_TowerId = towerId;
    m_TowerIndex = towerIndex;
    towerInfo = ExcelDB::Instance().TowerInfoTable(towerId);
    if (!towerInfo) return Log::errorOnce("There is no tower " + std::to_string(towerId));
    object().setLayer(Layers::number(layers::buildingsOf(inTeam1)));
    // Just our own save is raised; an opponent's level is left alone.
    if (uid() == 0 && TowerMng::GetLevel(towerId) < towerInfo->BaseLevel) {
        TowerMng::SetLevel(towerId, towerInfo->BaseLevel);
    }
    Trimmings::showOf(uid(), object());
    attr = &TowerMng::GetTowerAttr(towerId, uid());
    if (!skill)
        skill = dynamic_cast<TowerSkillBase*>(object().add(Name("TowerSkill" + std::to_string(towerId))));
    if (skill) skill->init(towerId, uid());
    // The order counts: showBars draws curHp / maxHp, and fall needs the bars and totalRepairCd
    // and sets the repair time that beginLife clears.
    beginLife();
    maxHp = attr->Attr(attributes::health);
    // 0 means full health. With -7, curHp becomes 0 and fall gets 7 seconds of repair.
    curHp = initHp != 0 ? std::max(static_cast<float>(initHp), 0.0f) : maxHp;
    showBars();
    if (initHp < 0) return fall(static_cast<float>(-initHp));
    SoundManager::Instance().PlaySound(sounds::towerBuilt);
}

void TowerCtrl::beginLife() {
    m_DmgReduc = static_cast<float>(cutToZero(attr->Attr(attributes::towerWalls)));
    totalRepairCd = attr->Attr(attributes::repairSeconds);
    if (skill && skill->GetArti4().attrId == suits::quickRepair) {
        // The artifact takes its share of the table's time, not of the attribute's value: 0.2 of
        // 30 seconds takes off 6.
        totalRepairCd -= skill->GetArti4().attrV1 * static_cast<float>(towerInfo->RebuildCD);
    }
    if (DebuffCtrl* const aura = subObject1 ? subObject1->find<DebuffCtrl>() : nullptr) {
        aura->init(inTeam1, BuffType::AdditionDamage, attr->Attr(attributes::attack));
        subObject1->setActive(true);
    }
    repairCd = passOvertimes = 0.0f;
    over = Over::None;
    GemOverCount = 0;
    rig->setSimulated(true);
}

void TowerCtrl::showBars() {
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!battle) return;
    Object* const made = PoolMng::Instance().Spawn(Assets::get<Template>("prefabs/UIPrefabs/TowerUI"), {},
                                                   0.0f, battle->worldCanvas);
    uiCtrl = made ? made->find<TowerUICtrl>() : nullptr;
    if (!uiCtrl) return;
    uiCtrl->standOver(position(), towerInfo->Height);
    uiCtrl->SetState(false, false);
    uiCtrl->SetIndex(m_TowerIndex);
    uiCtrl->RefreshHp(curHp / maxHp);
    showLevel();
    if (skill) skill->RefreshCdUi();
    battle->ChangeTowersSiblingIdx();
}

void TowerCtrl::showLevel() {
    if (!uiCtrl) return;
    if (PoolMng::battle.is(Fight::Debate)) return uiCtrl->hideLevel();
    // Counts the upgrades of this tower on its side of the battle, not the saved level.
    uiCtrl->SetLevel(PoolMng::GetGameCtrl()->side(inTeam1).GetUpgradeTowerTimes(m_TowerId));
}

void TowerCtrl::TowerAddSkill(int skillId) { TowerAddSkillMuti({skillId}); }

void TowerCtrl::TowerAddSkillMuti(const std::vector<int>& skillIds) {
    if (!skill) return;
    // The last one is told by its address, not its value, so with {5, 5} just the second counts as
    // last. The loop variable must stay a reference for that.
    for (const int& id : skillIds) skill->refresh(id, &id == &skillIds.back());
    showLevel();
}

void TowerCtrl::SetSiblingIndex(int index) {
    if (uiCtrl) uiCtrl->object().setSiblingIndex(index);
}

Vec2 TowerCtrl::getCenterPos() const {
    return position() + Vec2{0.0f, towerInfo ? 0.5f * towerInfo->Height : 0.0f};
}

void TowerCtrl::showCooldown(float share) {
    if (uiCtrl) uiCtrl->RefreshCd(share);
}

void TowerCtrl::aimAt(Vec2 target) { aim->setScale({target.x < position().x ? -1.0f : 1.0f, 1.0f}); }

// ---- hits ----

void TowerCtrl::touchedBy(const Collider& other) {
    enemyCtrl* const enemy = other.findOwner<enemyCtrl>();
    // onCollisionStay leads here too, so the enemy's own readiness decides whether a lasting touch
    // hits again.
    if (!enemy || !enemy->CanAttack()) return;
    addHp(-enemy->Atk);
    enemy->ResetAttack();
    enemy->StopDrag();
}

void TowerCtrl::addHp(float hp, int, bool, int) {
    // A broken tower takes neither hits nor healing, so a further hit can't call die again and
    // healing can't stand it up before its repair.
    if (curHp <= 0.0f || hp == 0.0f || CheatSwitches::isOn(CheatSwitches::lockTowerHp)) return;
    const bool isHit = hp < 0.0f;
    // Armour first, then the flat part: a hit of 50 with armour 0.2 and 5 taken off costs 0.8 * 50
    // - 5 = 35. The cap at 0 keeps a small hit from healing.
    if (isHit) hp = std::min((1.0f - attr->Attr(attributes::armour)) * hp + m_DmgReduc, 0.0f);
    const int shown = isHit ? roundDown(hp) : gainToTell(hp);
    if (BaseGameCtrl* const battle = PoolMng::GetGameCtrl(); battle && shown != 0) {
        battle->ShowHitLabel(static_cast<float>(shown), getCenterPos(), false, inTeam1);
    }
    // Asked anew, while maxHp stays as it was at init.
    const float most = attr->Attr(attributes::health);
    curHp = std::clamp(curHp + hp, 0.0f, most);
    if (uiCtrl) uiCtrl->RefreshHp(curHp / most);
    if (curHp <= 0.0f) return die();
    if (!isHit) return;
    flash();
    show("hurt");
}

int TowerCtrl::healthToKeep() const {
    // At least 1 while it stands, since init takes 0 as full health and 0.3 would round to 0.
    // Broken with 6.2 seconds left, it gives -7.
    return curHp > 0.0f ? std::max(roundHalfEven(curHp), 1) : -roundUp(repairCd);
}

void TowerCtrl::fall(float repairSeconds) {
    if (subObject1) subObject1->setActive(false);
    if (uiCtrl) {
        uiCtrl->SetState(true, false);
        uiCtrl->RefreshRepair(1.0f - repairSeconds / totalRepairCd);
        uiCtrl->RefreshCd(0.0f);
    }
    repairCd = repairSeconds;
    rig->setSimulated(false);
    // Ends an over-drive before the behaviour hears of the break, and tells whoever waits for its
    // end.
    endOver();
    if (skill) skill->OnBroken();
    show("break");
    if (!repairEffect)
        repairEffect = PoolMng::Instance().Spawn(Assets::get<Template>("Skill/ui/prefabs/ui_30"), position(),
                                                 0.0f, object().parent());
}

void TowerCtrl::die() {
    SoundManager::Instance().PlaySound(sounds::towerBroken);
    fall(totalRepairCd);
    BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    if (!inTeam1) return;
    // battle is tested first, so the one remark isn't used up without a battle to show it in.
    if (battle && !std::exchange(*showTowerAlert, true)) {
        battle->PlayerSpeak(LocalLanguage::GetTips(tips::towerBreaks), remarkSeconds);
    }
    fire(events::towerBroken, m_TowerId);
}
