#include "game/battle/DamageSource.h"

#include "engine/object/Layers.h"
#include "game/battle/BaseGameCtrl.h"
#include "game/battle/playerCtrl.h"
#include "game/battle/sides.h"
#include "game/core/PoolMng.h"

void DamageSource::arm(bool isOurs, float damage, int damageSource) {
    inTeam1 = isOurs;
    m_Damage = damage;
    m_DamageType = damageSource;
    object().setLayer(Layers::number(layers::bullets(isOurs)));
}

playerCtrl* DamageSource::hero() const {
    const BaseGameCtrl* const battle = PoolMng::GetGameCtrl();
    return battle ? battle->GetPlayerCtrl(inTeam1) : nullptr;
}

float DamageSource::heroAttr(int attribute) const { return hero() ? hero()->Attr(attribute) : 0.0f; }
