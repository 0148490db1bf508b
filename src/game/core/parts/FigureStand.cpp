/*
 * Swaps the figure shown on a panel for a copy of another template and quiets that copy, so that
 * it is only looked at.
 */
#include "game/core/parts/FigureStand.h"

#include "engine/animation/Animator.h"
#include "engine/object/Object.h"
#include "engine/physics/Collider.h"
#include "engine/render/SortingGroup.h"
#include "engine/template/Template.h"
#include "game/core/AssetMng.h"

COMPONENT(FigureStand);

Object* FigureStand::show(std::string_view figure, float scale) {
    // Cleared before the lookup, so an unknown name leaves the stand empty.
    for (Object* former : feet->children()) destroy(former);
    const Template* const source = AssetMng::LoadMonsterAsset(figure);
    if (!source) return nullptr;
    Object& copy = source->create(feet);
    copy.setScale(scale);
    copy.findOrAdd<SortingGroup>().setSorting({},
                                              0);  // between the parts of the panel, as it lies in the tree
    for (Animator* animator : copy.findAllInChildren<Animator>()) animator->setCalm(true);
    // Otherwise the copy would still take part in physics as its template does.
    for (Collider* collider : copy.findAllInChildren<Collider>()) collider->setEnabled(false);
    return &copy;
}
