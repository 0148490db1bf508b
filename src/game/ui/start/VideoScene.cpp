#include <algorithm>
#include <array>
#include <utility>

#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"
#include "engine/object/World.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "game/core/LoadScene.h"
#include "game/core/SoundManager.h"
#include "game/core/names/sounds/music.h"
#include "game/core/tour/Tour.h"

namespace {
constexpr std::array textActTime{1.5f, 3.0f, 7.5f, 11.3f, 18.0f, 22.0f};  // seconds of the film
constexpr float fadeSeconds = 1.0f;
constexpr int dragonLine = 4, officeLine = 5;  // both stand alone, and not for long
}  // namespace

// How the ink began to march: a film whose captions come by its clock. The start scene comes after it, also
// for those who skip it.
class VideoScene : public SceneBase {
public:
    FIELDS(btnSkip, vp, texts)

private:
    void onStarted() override;
    void onFrame(float) override;
    void startText(int index);
    void hideAfter(int index, float seconds);
    void Finish();

    Button* btnSkip = nullptr;
    Animator* vp = nullptr;  // the film: one clip moves all that is seen
    std::vector<Text*> texts;
    std::array<bool, textActTime.size()> textAct{};  // has begun
    double beginning = 0.0;                          // real time, as for the music
    float filmSeconds = 0.0f;
    bool isOver = false;
};
COMPONENT(VideoScene);

void VideoScene::onStarted() {
    btnSkip->onClick([this] { Finish(); });
    SoundManager::Instance().PauseMusic(sounds::startMusic);
    SoundManager::Instance().PlayMusic(sounds::openingMusic);
    vp->play("film");
    beginning = World::current().realSeconds();
}

void VideoScene::onFrame(float) {
    const float now = static_cast<float>(World::current().realSeconds() - beginning);
    // The music has gone on while the device was busy.
    if (now - filmSeconds > World::mostSeconds) vp->play("film", std::min(now / vp->stateSeconds(), 1.0f));
    filmSeconds = now;
    if (filmSeconds >= vp->stateSeconds()) return Finish();
    for (int i = 0; i < static_cast<int>(textActTime.size()); ++i) {
        if (!textAct[i] && filmSeconds >= textActTime[i]) startText(i);
    }
}

// The first one has stood there from the beginning and goes; all others come.
void VideoScene::startText(int index) {
    textAct[index] = true;
    texts[index]->object().setActive(true);
    tween(*texts[index]).fadeTo(index == 0 ? 0.0f : 1.0f, fadeSeconds);
    if (index == dragonLine) {
        for (int earlier = 1; earlier < dragonLine; ++earlier) texts[earlier]->object().setActive(false);
        hideAfter(index, 3.5f);
    }
    if (index == officeLine) hideAfter(index, 2.5f);
}

void VideoScene::hideAfter(int index, float seconds) {
    after(seconds, [this, index] { texts[index]->object().setActive(false); });
}

void VideoScene::Finish() {
    if (std::exchange(isOver, true)) return;  // asked again, the next scene would begin to load anew
    SoundManager::Instance().StopMusic(sounds::openingMusic);
    SoundManager::Instance().ResumeMusic(sounds::startMusic);
    LoadScene::Load("StartScene");
}

// Its pictures, one after the other while it plays.
TOUR_STOP("opening-country", 70, 2.6f) { LoadScene::Load("VideoScene"); }
TOUR_STOP("opening-queue", 71, 3.2f) {}
TOUR_STOP("opening-rain", 72, 4.4f) {}
TOUR_STOP("opening-boots", 73, 3.4f) {}
TOUR_STOP("opening-march", 74, 3.6f) {}
TOUR_STOP("opening-cover", 75, 1.9f) {}
TOUR_STOP("opening-nest", 76, 2.0f) {}
TOUR_STOP("opening-office", 77, 2.4f) {}
TOUR_STOP("opening-title", 78, 2.2f) {}
