/*
 * Runs a wheel of prizes that is turned by watching an advert. A tap on the play button starts the
 * advert, and its end draws the slice through advertWheel, so the turning only shows a result that
 * is already settled. The state goes from None to Start to End and back, driven by onFrame.
 * OnFinish is the single way back to None and opens the rewards, whether the wheel came to rest,
 * was hurried, was skipped or was left early.
 */
#include <cmath>
#include <numbers>

#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/core/Util.h"
#include "game/core/names/adverts.h"
#include "game/core/names/panels/rewards.h"
#include "game/core/names/settings/adverts.h"
#include "game/core/names/tips/draws.h"
#include "game/player/ItemMng.h"
#include "game/player/SettingMng.h"
#include "game/player/TimeMng.h"
#include "game/player/redrawWithSave.h"
#include "game/player/storedTimes.h"
#include "game/rules/GameMng.h"
#include "game/rules/offers/advertWheel.h"
#include "game/rules/parts/AwardItemView.h"
#include "game/ui/parts/ChestTrack.h"
#include "game/ui/parts/PriceButton.h"

// The Cake Wheel. What it will bring is the player's before it turns.
class GuanYingBaoZangCtrl : public Component {
public:
    FIELDS(Node, light, prizes, track, btnPlay, skipToggle, hurry)

private:
    // At rest, then gathering and holding speed for a fixed time, then gliding to the slice in
    // won.
    enum class State { None, Start, End };

    void onCreated() override;
    void onStarted() override { redrawWithSave(*this, &GuanYingBaoZangCtrl::RefeshUI); }
    void onFrame(float seconds) override;
    void onDisabled() override {
        if (state != State::None) OnFinish();  // who leaves early still hears what he has won
    }
    void RefeshUI();
    void OnRandomClick();
    void turnTo(advertWheel::Turn turn);
    void showAngle(float degrees);
    void OnFinish();

    State state = State::None;
    float time = 0.0f;   // since it began to turn
    float angle = 0.0f;  // degrees; it turns with the clock, so they fall
    advertWheel::Turn won;

    Object* Node = nullptr;   // all that turns
    Object* light = nullptr;  // on the slice below the cake server
    std::vector<AwardItemView*> prizes;
    ChestTrack* track = nullptr;
    PriceButton* btnPlay = nullptr;
    Toggle* skipToggle = nullptr;
    Button* hurry = nullptr;  // over everything while it turns: a tap ends that
};
COMPONENT(GuanYingBaoZangCtrl);

namespace {
constexpr std::string_view storedSkip = "skipAni";
constexpr float degreesOfSlice = 360.0f / advertWheel::slices;

bool skipsTurning() { return KeyValueStore::instance().number(storedSkip) > 0; }
}  // namespace

void GuanYingBaoZangCtrl::onCreated() {
    constexpr float reach = 196.0f;
    for (int i = 0; i < static_cast<int>(prizes.size()); ++i) {
        // Slice i lies i slices round from slice 0, so turning the wheel by minus i slices brings
        // it to where slice 0 began.
        const float turned = static_cast<float>(i) * degreesOfSlice * std::numbers::pi_v<float> / 180.0f;
        prizes[i]->object().setLocalPosition({-reach * std::sin(turned), reach * std::cos(turned)});
        prizes[i]->InitWithString(advertWheel::slice(i));
    }
    skipToggle->setOnQuietly(skipsTurning());
    skipToggle->onChange([](bool isOn) { KeyValueStore::instance().set(storedSkip, isOn ? 1 : 0); });
    hurry->onClick([this] { OnFinish(); });
    btnPlay->onRefused([] { Util::ShowTip(tips::wheelTired); });
}

void GuanYingBaoZangCtrl::RefeshUI() {
    std::vector<ChestTrack::Chest> chests;
    for (int i = 0; i < static_cast<int>(advertWheel::chests.size()); ++i)
        chests.push_back({advertWheel::chests[i], advertWheel::chest(i), advertWheel::isOpened(i)});
    track->show(advertWheel::turns(), chests, &advertWheel::mark);
    const int left = advertWheel::turnsLeft();
    const bool isEaten = advertWheel::turns() >= advertWheel::chests.back();
    btnPlay->offer(Price::advert(), [this] { OnRandomClick(); });
    // With no turns left the limit still stays at 1, and the closing time shuts the button
    // instead: until the wheel ends once the last chest has been reached, otherwise until the next
    // day.
    btnPlay->limit(std::max(left, 1));
    btnPlay->closeUntil(left > 0 ? 0 : isEaten ? storedTimes::get(settings::wheelEnd) : TimeMng::NextDay());
}

// Whoever has watched it gets his slice, wherever he is by then.
void GuanYingBaoZangCtrl::OnRandomClick() {
    // The Ref is empty once the page has gone. The turn is taken either way, and without a page
    // the rewards open directly.
    const auto take = [page = Ref<GuanYingBaoZangCtrl>(this)] {
        std::optional<advertWheel::Turn> turn = advertWheel::turn(ItemMng::chance);
        if (!turn) return;
        if (page) return page->turnTo(std::move(*turn));
        open(panels::rewards, std::move(turn->things), {}, {});
    };
    GameMng::WatchAds({noOwner, take}, adverts::wheel, false, true);
}

void GuanYingBaoZangCtrl::turnTo(advertWheel::Turn turn) {
    // Finishing first shows the earlier prize before won is overwritten.
    if (state != State::None) OnFinish();  // another advert has ended meanwhile
    won = std::move(turn);
    if (skipsTurning()) return OnFinish();
    state = State::Start;
    time = 0.0f;
    hurry->object().setActive(true);
}

void GuanYingBaoZangCtrl::onFrame(float seconds) {
    constexpr float fullSpeed = 1500.0f, secondsToFullSpeed = 1.0f, leastSeconds = 3.0f;
    if (state == State::None) return;
    time += seconds;
    if (state == State::Start) {
        // The speed climbs evenly during the first second, which covers about 750 degrees; two
        // more seconds at 1500 bring it to roughly 3750.
        showAngle(angle - seconds * std::min(time / secondsToFullSpeed, 1.0f) * fullSpeed);
        if (time <= leastSeconds) return;
        state = State::End;
        // fmod keeps the sign, so the angle is now above -360 and at most 0. The target below is
        // -720 or less, which leaves at least one full turn to slow down in.
        angle = std::fmod(angle, 360.0f);
        return;
    }
    const float end = -720.0f - static_cast<float>(won.slice) * degreesOfSlice;
    // A frame covers twice its seconds as a share of the way left: 0.02 seconds cover 4 percent.
    // The cap keeps a frame longer than half a second from overshooting.
    showAngle(angle + (end - angle) * std::min(2.0f * seconds, 1.0f));
    // The steps shrink with the distance, so the last degree is left to OnFinish, which sets the
    // exact angle.
    if (std::abs(end - angle) <= 1.0f) OnFinish();
}

// The prizes stay upright.
void GuanYingBaoZangCtrl::showAngle(float degrees) {
    angle = degrees;
    Node->setRotation(degrees);
    for (AwardItemView* prize : prizes) prize->object().setRotation(-degrees);
    // Rounded to whole slices, so it jumps from one to the next: at -2.4 slices it is turned by 2,
    // at -2.6 by 3.
    light->setRotation(std::round(-degrees / degreesOfSlice) * degreesOfSlice);
    light->setActive(true);
}

void GuanYingBaoZangCtrl::OnFinish() {
    // Cleared before the rewards open, so that onDisabled does not finish the same turn again.
    state = State::None;
    hurry->object().setActive(false);
    showAngle(-static_cast<float>(won.slice) * degreesOfSlice);
    open(panels::rewards, won.things, {}, {});
}
