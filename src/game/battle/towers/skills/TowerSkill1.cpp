/*
 * Shoots arrows and answers their reports with further ones. valueRefresh turns attributes into
 * damages and counts, shoot puts these on the main arrow and asks it for the reports that are
 * needed, and OnSubBullet picks the answer that belongs to a report. Burn damage above 0 makes the
 * arrows hot: effect, source and fire all go by dmg_burn and so stay in step.
 */
#include "game/battle/towers/skills/TowerSkill1.h"

#include "engine/base/numbers.h"
#include "engine/render/Sprite.h"
#include "game/battle/aim.h"
#include "game/battle/enemies/enemyCtrl.h"
#include "game/core/PoolMng.h"
#include "game/core/Util.h"
#include "game/core/names/attributes/hero.h"
#include "game/core/names/attributes/towers.h"

COMPONENT(TowerSkill1);

namespace {
// Attributes that only this tower has; shares are of its attack.
constexpr int burstOfFurther = 86;
constexpr int paralysingShots = 140, freezingShots = 141;  // shares of all shots
constexpr int furtherAtBorder = 142, damageAtBorder = 143;
constexpr int damageAfterKill = 144;
constexpr int furtherAfterKill = 2;  // arrows

constexpr int arrow = 1, hotArrow = 88;  // effects
constexpr int arrowSource = 9911, hotArrowSource = 9914;
constexpr float arrowSize = 1.5f;
constexpr float burnInterval = 0.5f;
}  // namespace

void TowerSkill1::onCreated() {
    TowerSkillBase::onCreated();
    listen(subBullet, [this](const SubBullet& told) { OnSubBullet(told); });
}

void TowerSkill1::valueRefresh() {
    TowerSkillBase::valueRefresh();
    dmg_Explode = m_BaseAttack * Attr(attributes::burstDamage);
    child_Explode = m_BaseAttack * Attr(burstOfFurther);
    m_ExplodeRange = Attr(attributes::size) * (1.0f + Attr(attributes::burstRadiusRate));
    dmg_burn = m_BaseAttack * Attr(attributes::burnDamage);
    // Two ticks a second, to match burnInterval: 3.7 seconds are rounded down to 3 and give 6
    // ticks.
    burnTicks = 2 * roundDown(Attr(attributes::burnSeconds));
    afterHit = {roundDown(Attr(attributes::furtherShots)), m_BaseAttack * Attr(attributes::furtherDamage)};
    atBorder = {roundDown(Attr(furtherAtBorder)), m_BaseAttack * Attr(damageAtBorder)};
    // The count is fixed here, so the damage alone tells whether kills are answered; shoot checks
    // it for that reason.
    afterKill = {furtherAfterKill, m_BaseAttack * Attr(damageAfterKill)};
}

void TowerSkill1::shoot(Vec2 targetPos) {
    bulletCtrl* const shot = SpawnSkill<bulletCtrl>(effect(), shootStartPos, 0.0f, arrowSize);
    if (!shot) return;
    Strike hit{.damage = GetDamage(), .source = source(), .suit = GetArti4(), .burn = fire()};
    // Both effects are drawn on their own, so one arrow can have the two of them.
    if (happens(paralysingShots)) hit.paralysis = Attr(attributes::paralysisSeconds);
    if (happens(freezingShots)) hit.freeze = Attr(attributes::freezeSeconds);
    shot->init(InTeam1(), targetPos - shootStartPos, hit, bulletSpeed, m_penetrate,
               dmg_Explode > 0.0f ? burst : plainHit);
    if (m_ExplodeRange > 0.0f) shot->SetExplode(m_ExplodeRange, {1.0f, 1.0f}, dmg_Explode);
    // Each kind of report is asked for only if there is an answer to it.
    if (afterHit.count > 0) shot->SetCreateSub();
    if (afterKill.damage > 0.0f) shot->SetGemKillSub();
    // The border is told half the width of the arrow at its scale: a picture 2 units wide gives
    // 0.5 * 1.5 * 2 = 1.5. The Sprite is looked up only if the border has an answer.
    if (const Sprite* const looks = atBorder.count > 0 ? shot->find<Sprite>() : nullptr) {
        shot->SetViewRectSub(0.5f * arrowSize * looks->area().width());
    }
}

int TowerSkill1::effect() const { return dmg_burn > 0.0f ? hotArrow : arrow; }
int TowerSkill1::source() const { return dmg_burn > 0.0f ? hotArrowSource : arrowSource; }

Strike::Fire TowerSkill1::fire() const {
    if (dmg_burn <= 0.0f) return {};
    return {.damage = dmg_burn, .interval = burnInterval, .times = burnTicks};
}

// ---- further arrows ----

void TowerSkill1::shootFor(Vec2 targetPos) {
    // Base damage without a suit, and none of the reports that shoot asks for.
    const Strike hit{.damage = BaseDamage(), .source = source(), .burn = fire()};
    if (bulletCtrl* const shot = SpawnSkill<bulletCtrl>(effect(), shootStartPos))
        shot->init(InTeam1(), targetPos - shootStartPos, hit, bulletSpeed, 1, plainHit);
}

void TowerSkill1::OnSubBullet(const SubBullet& told) {
    // Whatever is neither a kill nor the border counts as a hit.
    const Answer& further = told.subType == SubBullet::Kill         ? afterKill
                            : told.subType == SubBullet::ViewBorder ? atBorder
                                                                    : afterHit;
    if (!isWorking() || told.inTeam1 != InTeam1() || further.count <= 0) return;
    // The range takes in both sources, so arrows that left before the tower's fire began or ended
    // are still answered.
    if (told.type < arrowSource || told.type > hotArrowSource) return;
    // An answer without damage of its own takes that of the arrows after a hit.
    const float damage = further.damage > 0.0f ? further.damage : afterHit.damage;
    // Bursts of further arrows have the plain size; burstRadiusRate widens only those of the main
    // arrow.
    answer(further.count, told.place,
           {.effect = effect(),
            .strike = {.damage = damage, .source = source(), .burn = fire()},
            .hitPrefab = child_Explode > 0.0f ? burst : plainHit,
            .except = told.excepEmemyInsId,
            .burst = child_Explode,
            .burstSize = Attr(attributes::size)});
}
