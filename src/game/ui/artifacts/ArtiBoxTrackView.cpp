/*
 * Shows one of the two tracks of artifact boxes and opens them. show reads everything anew from
 * ArtiManager and the settings and keeps the track, which the buttons use later. Either the boxes
 * or an offer is visible, never both.
 */
#include "game/ui/artifacts/ArtiBoxTrackView.h"

#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/AssetMng.h"
#include "game/core/Config.h"
#include "game/core/Util.h"
#include "game/core/language/LocalLanguage.h"
#include "game/core/names/boxes.h"
#include "game/core/names/panels/artifacts.h"
#include "game/core/names/settings/artifacts.h"
#include "game/core/names/tips/artifacts.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/ui/artifacts/artifactWords.h"
#include "game/ui/parts/Countdown.h"

COMPONENT(ArtiBoxTrackView);

namespace {
constexpr int many = 10;
}

void ArtiBoxTrackView::onCreated() {
    btnOnce->onClick([this] { openBoxes(1); });
    btnTen->onClick([this] { openBoxes(many); });
    btnSuits->onClick([this] { chooseSuits(); });
}

void ArtiBoxTrackView::show(ArtiManager::BoxTrack of) {
    track = of;
    const int boxes = ArtiManager::boxesLeft(track);
    // Points run on over many boxes; the rest is the way to the next one. If a box cost 100, 250
    // points would show as 50/100 and half a bar.
    const int points = SettingMng::Get(settings::artifactPoints) % Config::eachArtiGiftCost;
    const int seconds = ArtiManager::CheckArtiGiftTimes();
    const bool isBought = track == ArtiManager::Level5 && seconds > 0;
    // The first track is open at all times, the second while its time runs or boxes of it are
    // still waiting.
    const bool isOpen = track == ArtiManager::Level4 || isBought || boxes > 0;
    const int item = track == ArtiManager::Level4 ? items::artifactBox4 : items::artifactBox5;
    icon->setPicture(AssetMng::LoadItemIcon(item));
    title->setText(nameOfItem(item));
    left->setText(LocalLanguage::GetTipsFormat(tips::boxesLeft, std::max(boxes, 0)));
    progress->object().setActive(track == ArtiManager::Level4 || isBought);
    progress->setValue(static_cast<float>(points) / static_cast<float>(Config::eachArtiGiftCost));
    counted->setText(std::to_string(points) + "/" + std::to_string(Config::eachArtiGiftCost));
    suitNames->setText(wordsOfSuits(suits()));
    btnOnce->setGrey(boxes <= 0);
    btnTen->object().setActive(boxes > 1);
    // With 7 boxes the button speaks of all, though it still asks for ten; with a single box it is
    // hidden.
    tenText->setText(LocalLanguage::GetTips(boxes < many ? tips::openAll : tips::openTen));
    filling->setActive(isOpen);
    offer->setActive(!isOpen);
    ends->object().setActive(isBought);
    // When the time is up the view draws itself again, and turns to the offer unless boxes remain.
    if (isBought) ends->until(TimeMng::Now() + seconds, [this] { show(track); });
}

void ArtiBoxTrackView::openBoxes(int count) {
    const std::vector<std::string> found = ArtiManager::OpenArtiGift(track, count);
    // A grey button may still lead here, so an empty result is answered with a tip instead of an
    // empty panel.
    if (found.empty()) return Util::ShowTip(tips::noBoxes);
    open(panels::artifactBoxOpens, track == ArtiManager::Level4, found);
}

void ArtiBoxTrackView::chooseSuits() {
    open(panels::artifactSuits, suits(), {this, [this](unsigned chosen) {
                                              // Each track keeps its choice in a setting of its
                                              // own.
                                              SettingMng::Set(settings::artifactSuits(track),
                                                              static_cast<int>(chosen));
                                          }});
}

unsigned ArtiBoxTrackView::suits() const {
    // A setting of 0 or less, as when nothing was chosen, counts as 1.
    return static_cast<unsigned>(std::max(SettingMng::Get(settings::artifactSuits(track)), 1));
}
