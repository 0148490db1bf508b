/*
 * Draws one socket in one of three states: free, holding a gem, or waiting for a gem that would
 * come there. Init sets the whole look anew, expect builds on it and then changes what differs,
 * and mark adds the rim. As Init hides the rim, mark has to be called after it.
 */
#include "game/ui/gems/GemDescItemCtrl.h"

#include "engine/object/Object.h"
#include "engine/template/Assets.h"
#include "engine/template/Theme.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/configdb/saveTables.h"
#include "game/core/AssetMng.h"
#include "game/core/names/icons.h"
#include "game/rules/parts/AwardItemView.h"

COMPONENT(GemDescItemCtrl);

namespace {
const Picture* socketPicture(int quality) {
    // Picture 0 is the free socket, so a gem of quality 2 takes "socket-3".
    return Assets::get<Picture>("Ui/Sprites/UI/RolePanelUI/socket-" + std::to_string(quality));
}

Color lightOf(int quality) { return Theme::color("pure" + std::to_string(quality + 1)).value_or(Color()); }
}  // namespace

void GemDescItemCtrl::Init(const SaveGemTable* gem) {
    dots->setActive(false);
    rim->setActive(false);
    for (Object* part : {&thread->object(), &shine->object(), &icon->object(), &deed->object()})
        part->setActive(gem);
    lockIcon->setActive(gem && gem->LockSelf == 1);
    btn->image().setPicture(socketPicture(gem ? gem->Quality + 1 : 0));
    // A free socket lets touches through. Handlers on the button may therefore count on a gem
    // being there.
    btn->image().setCatchesTouches(gem);
    if (!gem) return;
    thread->setColor(lightOf(gem->Quality).withAlpha(0.75f));
    shine->setColor(lightOf(gem->Quality).withAlpha(0.5f));
    icon->setPicture(AssetMng::LoadIcon("0" + std::to_string(gem->Quality + 1), icons::gem));
    icon->setAlpha(1.0f);
    deed->setPicture(AwardItemView::deedOf(gem->Entry));
    deed->setAlpha(1.0f);
}

void GemDescItemCtrl::mark() { rim->setActive(true); }

void GemDescItemCtrl::expect(const SaveGemTable& gem) {
    // Init goes first, because it would undo the dots, the rim and the paler pictures set below.
    Init(&gem);
    thread->object().setActive(false);
    lockIcon->setActive(false);
    dots->setActive(true);
    rim->setActive(true);
    // The socket itself still looks free and takes no touches, since the gem is not in it yet.
    btn->image().setPicture(socketPicture(0));
    btn->image().setCatchesTouches(false);
    icon->setAlpha(0.4f);
    deed->setAlpha(0.4f);
    shine->setColor(Theme::color("honey").value_or(Color()));
}
