/*
 * Readies a dragon for one user's battle and runs his looks, his bars and the over-drive that he
 * sends to his towers. init reads health, jewels and skills once, and from then on the other
 * methods work on those values. An attack frame has dragonSkill2 shoot, each shot comes back
 * through AddOver, and a full bar leads to dropOverdrive one delay later. Changes of health are
 * worked out in DragonCtrl_health.cpp, which calls showHealth, showBars and protect here.
 */
#include "game/battle/dragon/DragonCtrl.h"

#include "engine/animation/Animator.h"
#include "engine/base/numbers.h"
#include "engine/render/Particles.h"
#include "engine/render/Sprite.h"
#include "engine/ui/Slider.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/dragon/DragonAttr.h"
#include "game/battle/dragon/dragonSkill2.h"
#include "game/battle/layers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/dragonTables.h"
#include "game/configdb/itemTables.h"
#include "game/core/PoolMng.h"
#include "game/core/SoundManager.h"
#include "game/core/names/attributes/gifts.h"
#include "game/core/names/attributes/hits.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/events/battleScreen.h"
#include "game/core/names/pickups.h"
#include "game/core/names/settings/levels.h"
#include "game/core/names/settings/progress.h"
#include "game/core/names/sounds/battle.h"
#include "game/core/panels/PanelMng.h"
#include "game/core/parts/limbs.h"
#include "game/player/SettingMng.h"
#include "game/player/Trimmings.h"

COMPONENT(DragonCtrl);

namespace {
constexpr float lineHeight = 4.0f;  // above his feet
constexpr float percent = 0.01f;

// Attributes of his jewels.
constexpr int standsUpAgain = 118;
// The first is an amount of health as it stands; the other two are multiplied by maxHp when they
// heal.
constexpr int healthAfterHundred = 124, shareAfterLeader = 125, shareEachMinute = 126;
constexpr int towersWhileWeak = 127;

// A levelTime of 60 makes a bar of 600, which 24 shots fill.
constexpr float overPerShot = 25.0f, overPerSecond = 10.0f;  // the bar is full after so many shots a battle
constexpr float overDelay = 1.0f;

constexpr Color calm{0.0f, 0.545f, 1.0f}, glowing{1.0f, 0.37f, 0.0f};
}  // namespace

float DragonCtrl::Attr(int attribute) const {
    return DragonAttr::Instance().Attr(attribute, Values::All, uid);
}

// uid and inTeam1 come first, because the layer, the trimmings and each attribute below are looked
// up by them. totalOver goes back to 0 before learnSkills, which alone can raise it, and showBars
// follows both, since it hides the lower bar at 0.
void DragonCtrl::init(int levelTime, bool islv1, int ofUser) {
    uid = ofUser;
    inTeam1 = uid == 0;
    object().setLayer(Layers::number(layers::buildingsOf(inTeam1)));
    limbs::showRims(object(), inTeam1);
    Trimmings::showOf(uid, object());
    curHp = maxHp = static_cast<float>(DragonAttr::Instance().GetDragonAtkHp(0, uid).health);
    TargetLineY = position().y + lineHeight;
    readAttributes();
    protect(0.0f);
    isHasBeenInvincib = isInLow30Dmg = false;
    totalOver = 0.0f;
    if (!islv1 && SettingMng::Get(settings::highestStage, uid) > 0) learnSkills(levelTime);
    InitDragonLoseHp();
    showBars(true);
    towerModeEffect->setActive(PoolMng::battle.is(Fight::Night));
}

void DragonCtrl::readAttributes() {
    ReviveAtkTimes = cutToZero(Attr(standsUpAgain));
    m_GemKillEnemyReduc = Attr(healthAfterHundred);
    m_GemKillSpecialEnemyReduc = Attr(shareAfterLeader);
    m_GemTimeGoneReduc = Attr(shareEachMinute);
    m_GemLow30Dmg = Attr(towersWhileWeak);
    const float patience = PlayerAttr::Instance().Attr(attributes::dragonPatience, Values::All, uid);
    // Each of the two is cut by itself before they are added. EnterAddHp takes the sum off every
    // hit as plain health, not as a share.
    m_DmgReduc = static_cast<float>(cutToZero(Attr(attributes::thickSkin)) + cutToZero(patience));
}

// Some skills act by themselves, the others are values of his own or of his towers.
void DragonCtrl::learnSkills(int levelTime) {
    // The numbers are the ids of the table's rows. Those up to Bond also have a component of their
    // own; Shield and Boil only leave values behind.
    enum { Heal = 1, Shoot, Bond, Shield, Boil };
    const int level = SettingMng::Get(settings::dragonLevel, uid);
    for (const DragonSkillInfoTable& skill : ExcelDB::Instance().DragonSkillInfoTable()) {
        // No row at the level that this user has reached means that the skill is passed over.
        // DragonSkillBase::init looks up the same rows without a check and relies on this.
        const DragonSkillTable* const row =
            ExcelDB::Instance().DragonSkillTable(skill.Id, SettingMng::Get(skill.LevelSet, uid));
        if (!row || level < skill.UnlockLevel) continue;
        if (skill.Id <= Bond) addSkill(skill.Id);
        if (skill.Id == Bond) skill3per = row->Damage * percent;
        // A Damage of 20 leaves 0.8 of a shot.
        if (skill.Id == Shield) skill4per = (100.0f - row->Damage) * percent;
        if (skill.Id != Boil) continue;
        PoolMng::GetGameCtrl()->SetTowerDragonSkill5Data(row->Damage * percent, row->MoveSpeed * percent,
                                                         row->Duration, inTeam1);
        totalOver = overPerSecond * static_cast<float>(levelTime);
    }
}

// A skill that is already on the object is set up again instead of being added twice, so init can
// run more than once on the same dragon.
void DragonCtrl::addSkill(int skillId) {
    const Name kind("dragonSkill" + std::to_string(skillId));
    const ComponentType* const type = ComponentType::find(kind);
    Component* const known = type ? object().find(*type) : nullptr;
    Component* const skill = known ? known : object().add(kind);
    if (DragonSkillBase* const made = dynamic_cast<DragonSkillBase*>(skill)) made->init(skillId, uid);
}

// ---- looks ----

void DragonCtrl::SetTrigger(Name movement) {
    // Keeps a late end of an attack from making him run after his death.
    if (!IsDead) show(movement);
}

// His bars stay as they are.
void DragonCtrl::face(bool isToLeft) {
    ToLeft(isToLeft);
    bars->setScale({isToLeft ? 1.0f : -1.0f, 1.0f});
}

void DragonCtrl::showBars(bool isOn) {
    hpSlider->object().setActive(isOn);
    showHealth();
    overSlider->object().setActive(isOn && totalOver > 0.0f);
    showOver();
}

// maxHp divides here, so init has to set it before any bar is shown. The event is for our dragon
// alone; the opponent's moves just his own bar.
void DragonCtrl::showHealth() {
    hpSlider->setValue(curHp / maxHp);
    if (uid == 0) fire(events::dragonHealthChanged, curHp / maxHp);
}

void DragonCtrl::showOver() {
    // Without the skill totalOver is 0, and the test avoids dividing by it.
    const float share = totalOver > 0.0f ? curAtkOver / totalOver : 0.0f;
    overSlider->setValue(share);
    // The square keeps him cool for long: a bar half full shows a quarter of the heat.
    if (heat) heat->setAlpha(share * share);
}

// The seconds replace what was left of an earlier protection and are not added to it; 0 ends it at
// once.
void DragonCtrl::protect(float seconds) {
    InvincibleTimes = seconds;
    const Color& color = seconds > 0.0f ? glowing : calm;
    for (Particles* part : wudiParticle->object().findAllInChildren<Particles>(true)) part->setColor(color);
    wudiObj->setActive(seconds > 0.0f);
}

// The shot leaves with this frame of the movement, while its aim was taken when dragonSkill2::act
// began it.
void DragonCtrl::OnAnimatorAttackFrame() {
    if (dragonSkill2* const shots = find<dragonSkill2>()) shots->shootEnemy();
}

// The battle ends only when the movement of his death is over, not in die. The event carries 0
// when ours has fallen, 1 when the other has.
void DragonCtrl::OnAnimatorDeadEnd() { fire(events::battleEnds, inTeam1 ? 0 : 1); }

// ---- the over-drive of his towers ----

void DragonCtrl::AddOver() {
    if (totalOver <= 0.0f) return;
    curAtkOver = std::min(curAtkOver + overPerShot, totalOver);
    showOver();
    // overFull also marks that a drop is on its way. Without that test every shot during the delay
    // would start another one.
    if (curAtkOver < totalOver || overFull->isSelfActive()) return;
    overFull->setActive(true);
    if (feeling) feeling->trigger("boil");
    SoundManager::Instance().PlaySound(sounds::dragonBoils);
    const ItemTable* const whistle = ExcelDB::Instance().ItemTable(items::towerOverdrive);
    if (inTeam1 && whistle) PanelMng::ShowHintOnce("kettleBoils", std::string(whistle->Des));
    after(overDelay, [this] { dropOverdrive(); });
}

void DragonCtrl::dropOverdrive() {
    // This has to come before the return below: while overFull is active, AddOver stops early and
    // no later shot could start a drop.
    overFull->setActive(false);
    if (!BaseGameCtrl::isPlaying()) return;  // the next shot fills it again
    curAtkOver = 0.0f;
    showOver();
    BaseGameCtrl& battle = *PoolMng::GetGameCtrl();
    // At Night and in a Debate the towers get the over-drive directly. Elsewhere it falls as an
    // item, one to three units to the right of him and as far above.
    const bool isFetched = !PoolMng::battle.is(Fight::Night) && !PoolMng::battle.is(Fight::Debate);
    if (!isFetched) return battle.OverTower(getCenterPos(), inTeam1);
    Random& chance = BaseGameCtrl::chance();
    const Vec2 beside{chance.between(1.0f, 3.0f), chance.between(1.0f, 3.0f)};
    battle.DropItem(items::towerOverdrive, getCenterPos() + beside, 1, {.isScattered = true});
}
