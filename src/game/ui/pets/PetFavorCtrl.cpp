/*
 * Runs the bubble in which a pet is stroked. Each opening puts the hand back, shows the present
 * favour and starts the time after which it closes. A tap books the stroke in Pasture at once and
 * then plays it as a routine, with the closing held off until the hand is home again. Closing goes
 * through the call given to onClosed, so the owner hides the bubble and can draw itself anew.
 */
#include "game/ui/pets/PetFavorCtrl.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/language/localNumbers.h"
#include "game/core/names/tips/common.h"
#include "game/core/names/tips/pets.h"
#include "game/growth/Pasture.h"
#include "game/player/TimeMng.h"
#include "game/ui/guide/GuideMng.h"

COMPONENT(PetFavorCtrl);

namespace {
constexpr float showTime = 3.0f, countSeconds = 0.5f;
constexpr float strokeSeconds = 0.22f;
constexpr Vec2 overItsHead{-80.0f, -70.0f}, strokeWay{50.0f, 0.0f};
}  // namespace

void PetFavorCtrl::onCreated() {
    // Kept before any stroke moves the hand; strokes start from it and return to it.
    home = btnHand->object().localPosition();
    btnHand->onClick([this] { StrokePet(); });
}

// It may have been closed in the middle of a stroke.
void PetFavorCtrl::onEnabled() {
    killMoves(btnHand->object());
    btnHand->object().setLocalPosition(home);
    isStroking = false;
    SetPetFavorState(Pasture::favour(m_petId));
    keepOnScreen();
    object().setScale(0.3f);
    tween(object()).scaleTo(1.0f, 0.15f).ease(Ease::OutBack);
    closeSoon();
}

// Over the pet's head, but for one that stands at the edge.
void PetFavorCtrl::keepOnScreen() {
    constexpr float mostAside = 250.0f;
    const float pet = object().parent()->localPosition().x;
    // The position counts from the pet, so its own x is taken off again: for a pet at 270 the
    // bubble moves by 250 - 270 = -20, for one at 100 by 0.
    object().setLocalPosition({std::clamp(pet, -mostAside, mostAside) - pet, object().localPosition().y});
}

void PetFavorCtrl::SetPetFavorState(int favour) {
    textFavorNum->setText(localNumbers::percent(std::to_string(favour)));
    imgHeart->setFillAmount(static_cast<float>(favour) / Pasture::fullFavour);
}

// Hearts rise from where its head is.
void PetFavorCtrl::showJoy() {
    constexpr int hearts = 5;
    for (int i = 0; i < hearts; ++i) {
        // The hearts hang on the bubble's parent, so they go on rising if the bubble closes. Each
        // removes itself at the end.
        Image& heart = Object::create("heart", object().parent()).add<Image>();
        heart.setPicture(imgHeart->picture());
        heart.setCatchesTouches(false);
        heart.rect().setSize({34.0f, 34.0f});
        // Five hearts stand at -60, -30, 0, 30 and 60.
        heart.object().setLocalPosition({30.0f * static_cast<float>(i - hearts / 2), 120.0f});
        heart.object().setScale(0.0f);
        tween(heart)
            .wait(0.08f * static_cast<float>(i))
            .scaleTo(1.0f, 0.2f)
            .ease(Ease::OutBack)
            .moveLocalBy({0.0f, 110.0f}, 0.8f)
            .ease(Ease::Out)
            .with()
            .fadeTo(0.0f, 0.8f)
            .then([&heart] { destroy(&heart.object()); });
    }
}

void PetFavorCtrl::closeSoon() {
    // Drops the earlier countdown, so a new tap gives the full time again. While a guide is
    // running none is started, and the bubble waits for the player.
    stop(cor);
    if (!GuideMng::IsGuiding) cor = after(showTime, [this] { close(); });
}

void PetFavorCtrl::StrokePet() {
    if (isStroking) return;
    if (!Pasture::canStroke(m_petId)) {
        closeSoon();
        return Util::ShowTip(TimeMng::Now() > 0 ? tips::strokedToday : tips::clockUnknown);
    }
    stop(cor);
    isStroking = true;
    // Read before Pasture changes it, so that the routine can count from the old value to the new
    // one.
    const int before = Pasture::favour(m_petId);
    Pasture::StrokePet(m_petId);
    start(stroke(before, Pasture::favour(m_petId)));
}

// Over its head and back, twice; then it likes the player more.
Routine PetFavorCtrl::stroke(int before, int after) {
    Object& hand = btnHand->object();
    co_await tween(hand).moveLocalTo(home + overItsHead, 0.2f).ease(Ease::Out);
    co_await tween(hand).moveLocalBy(strokeWay, strokeSeconds).ease(Ease::InOut).swing(2);
    // If the favour did not rise, there is nothing to count up, and the player is told of the
    // bonus instead.
    if (after > before) {
        co_await tween(*this).count(before, after, countSeconds, [this](int now) { SetPetFavorState(now); });
    } else {
        Util::ShowTip(LocalLanguage::GetTipsFormat(tips::strokeBonus, Pasture::strokeBonus(m_petId)));
    }
    showJoy();
    if (Animator* const pet = object().parent()->findInChildren<Animator>()) pet->trigger("trick");
    co_await tween(hand).moveLocalTo(home, 0.2f).ease(Ease::Out);
    // Only now does another tap count. If the bubble closes earlier, onEnabled clears this at the
    // next opening.
    isStroking = false;
    closeSoon();
}
