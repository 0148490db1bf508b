#include "game/ui/guide/PanelGuideCtrl.h"

#include <cmath>

#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/touch/Pointers.h"
#include "game/configdb/ExcelDB.h"
#include "game/configdb/guideTables.h"
#include "game/core/names/events/battle.h"
#include "game/core/names/panels/guide.h"
#include "game/rules/GameMng.h"
#include "game/ui/guide/GuideMng.h"
#include "game/ui/guide/findControl.h"
#include "game/ui/guide/guideSteps.h"
#include "game/ui/parts/CostView.h"

COMPONENT(PanelGuideCtrl);
PANEL(panels::guide, &PanelGuideCtrl::Init);

namespace {
constexpr float around = 8.0f;          // is lit with the control
constexpr float priceAbove = 60.0f;     // at most so far
constexpr float towardsCorner = 0.75f;  // points the finger, since words stand in the middle

// ---- so near to an edge of the screen the hand comes from the other side ----
constexpr float low = 150.0f, high = 60.0f, farRight = 150.0f;
constexpr float handSize = 160.0f;

// ---- the bubble: its words, and beside them Wren's face ----
constexpr float edge = 12.0f;  // of the screen, stays free
constexpr float widestBubble = 420.0f, besideWords = 150.0f, aboveWords = 76.0f;
constexpr float near = 30.0f, beyondHand = 145.0f, ribbon = 40.0f;

void cover(UiRect& part, const Rect& area) {
    part.setSize({std::max(area.width(), 0.0f), std::max(area.height(), 0.0f)});
    part.object().setLocalPosition(area.centre());
}

// What it costs, right above it: nobody shall pay without having seen that.
Rect withPrice(const UiRect& control) {
    const Rect bounds = control.bounds();
    Rect whole = bounds;
    const Canvas* const panel = control.object().findInParents<Canvas>();
    if (!panel) return whole;
    for (const CostView* cost : panel->object().findAllInChildren<CostView>()) {
        const Rect price = cost->find<UiRect>()->bounds();
        const bool isAbove = price.min.y > bounds.max.y && price.min.y < bounds.max.y + priceAbove;
        if (isAbove) whole = whole.with(price.min).with(price.max);
    }
    return whole;
}

// Of the dialog that it stands in, with its ribbon; else of itself.
float upperEdge(const Object& control, const Rect& bounds) {
    for (const Object* part = control.parent(); part; part = part->parent()) {
        if (part->name() == "frame") return part->find<UiRect>()->bounds().max.y + ribbon;
    }
    return bounds.max.y;
}

// With its price, and the words below a round button or the sign at a house.
Rect wholeOf(const UiRect& control) {
    Rect whole = withPrice(control);
    for (const Object* part : control.object().children()) {
        Text* const words = part->isActive() ? part->findInChildren<Text>() : nullptr;
        if (!words) continue;
        const bool isSign = &words->object() != part;
        const Vec2 size =
            isSign ? part->find<UiRect>()->size() : words->preferredSize(words->rect().size().x);
        const Rect said = Rect::around(words->rect().centre(), size);
        whole = whole.with(said.min).with(said.max);
    }
    return whole;
}
}  // namespace

void PanelGuideCtrl::onCreated() {
    fire(events::pauseBattle);  // nobody can read and steer
    touch->onClick([this] { DoTouched(); });
    btnSkip->onClick([this] {
        close();
        GuideMng::Instance().stepAside();
    });
}

void PanelGuideCtrl::Init(const std::string& control, int guideId, int seq) {
    m_key = std::to_string(guideId) + "|" + std::to_string(seq);
    if (const Object* const found = findControl(control)) target = found->find<UiRect>();
    const GuidingTable* const row = ExcelDB::Instance().GuidingTable(guideId, seq);
    const bool isForced = row && row->Force > 0;
    bg->setActive(isForced);
    btnSkip->object().setActive(isForced);  // else whoever does something else has sent it away
    tip->setText(row ? std::string(row->Tip) : "");
    follow();
}

void PanelGuideCtrl::onDestroyed() { fire(events::resumeBattle); }
void PanelGuideCtrl::onLateFrame(float) { follow(); }

// Lists scroll, dialogs pop up: what is lit moves along. Lists are also made anew, and other panels come to
// lie over it: the guide looks for the control again.
void PanelGuideCtrl::follow() {
    if (!target || !isFree(target->object(), &object())) return close();
    const Rect bounds = target->bounds();
    if (bounds == shown) return;
    shown = bounds;
    const Rect whole = wholeOf(*target);
    const Vec2 margin{around, around};
    lightUp({whole.min - margin, whole.max + margin});
    cover(touch->rect(), whole);
    PlaceHand(bounds);
    PlaceTip(whole);
    makeRoom(whole);
}

void PanelGuideCtrl::lightUp(const Rect& hole) {
    const Rect screen = Input::current().screen().canvas();
    cover(*shade[0], {screen.min, {hole.min.x, screen.max.y}});
    cover(*shade[1], {{hole.max.x, screen.min.y}, screen.max});
    cover(*shade[2], {{hole.min.x, screen.min.y}, {hole.max.x, hole.min.y}});
    cover(*shade[3], {{hole.min.x, hole.max.y}, {hole.max.x, screen.max.y}});
    cover(*rim, hole);
}

// Many panels have their way out in the upper right corner, where ours is, too; and there may be our words or
// the hand.
void PanelGuideCtrl::makeRoom(const Rect& control) {
    const Vec2 place = btnSkip->object().localPosition();
    const Rect usual = Rect::around({std::abs(place.x), place.y}, btnSkip->rect().size());
    const Rect pointing = Rect::around(hand->localPosition(), {handSize, handSize});
    const bool isTaken = control.overlaps(usual) || pointing.overlaps(usual) ||
                         (tipBg->object().isActive() && tipBg->rect().bounds().overlaps(usual));
    btnSkip->object().setLocalPosition({isTaken ? -std::abs(place.x) : std::abs(place.x), place.y});
}

// Its picture points to the upper left. It comes from where there is room.
void PanelGuideCtrl::PlaceHand(const Rect& control) {
    const Vec2 place = control.centre();
    Vec2 corner = control.size() / 2.0f * towardsCorner;
    const Rect screen = Input::current().screen().canvas();
    float turn = 0.0f;
    if (place.y - screen.min.y < low) {
        corner.x = 0.0f;  // tabs stand close together
        turn = 135.0f;
    } else if (screen.max.y - place.y < high) {
        turn = place.x > 0.0f ? -90.0f : 0.0f;
    } else if (screen.max.x - place.x - corner.x < farRight) {
        turn = place.y > 0.0f ? -90.0f : 180.0f;
    }
    isHandAbove = turn >= 90.0f;
    const Vec2 from = direction(turn - 45.0f);
    hand->setPosition(place + Vec2{std::copysign(corner.x, from.x), std::copysign(corner.y, from.y)});
    hand->setRotation(turn);
}

// Below the control, or at the bottom of the screen above it and all that its dialog says; clear of the hand.
void PanelGuideCtrl::PlaceTip(const Rect& control) {
    tipBg->object().setActive(!tip->text().empty());
    const Vec2 words = tip->preferredSize(widestBubble - besideWords);
    tip->rect().setSize(words);
    const Vec2 size{words.x + besideWords, words.y + aboveWords};
    tipBg->rect().setSize(size);

    const Rect screen = Input::current().screen().canvas();
    const float below = isHandAbove ? near : beyondHand, above = isHandAbove ? beyondHand : near;
    const bool hasRoom = control.min.y - below - size.y - edge > screen.min.y;
    const float y = hasRoom ? control.min.y - below - size.y / 2.0f
                            : upperEdge(target->object(), control) + above + size.y / 2.0f;
    const Vec2 inside = size / 2.0f + Vec2{edge, edge};
    const Rect free{screen.min + inside, screen.max - inside};
    tipBg->object().setPosition(free.clamp({control.centre().x, y}));
}

// Leaves first: what the control opens or closes is meant for the panel below.
void PanelGuideCtrl::DoTouched() {
    close();
    if (target && !guideSteps::isPresent(m_key)) press(target->object());
    guideSteps::goOnAfter(m_key);
}

void PanelGuideCtrl::close() {
    GameMng::GoBack(panels::guide, false);
    object().setActive(false);
    destroy(&object());
}
