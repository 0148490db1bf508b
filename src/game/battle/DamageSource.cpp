#include "game/battle/DamageSource.h"

#include "engine/object/Layers.h"
#include "game/battle/sides.h"

void DamageSource::arm(bool isOurs, float damage, int damageSource) {
    inTeam1 = isOurs;
    m_Damage = damage;
    m_DamageType = damageSource;
    object().setLayer(Layers::number(layers::bullets(isOurs)));
}
