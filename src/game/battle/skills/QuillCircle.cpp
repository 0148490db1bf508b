/*
 * Turns a ring of quills around its centre and lets the one that suits a shot best vanish and grow
 * again. onFrame places, turns, scales and sorts them from one shared angle, while send picks a
 * quill and sets its share of growth to 0. Both walk quills and grown side by side, so the two
 * lists must keep the same length.
 */
#include "game/battle/skills/QuillCircle.h"

#include <algorithm>

#include "engine/render/Sprite.h"

COMPONENT(QuillCircle);

namespace {
constexpr Vec2 reach{1.12f, 0.74f};  // seen from above and from the front
constexpr float degreesASecond = 70.0f;
constexpr float growSeconds = 0.6f;
constexpr float lean = 50.0f;  // degrees off their way
constexpr int behind = -3, before = 3;
}  // namespace

void QuillCircle::onStarted() { grown.assign(quills.size(), 1.0f); }

float QuillCircle::degreesOf(std::size_t place) const {
    return turned + 360.0f * static_cast<float>(place) / static_cast<float>(quills.size());
}

void QuillCircle::onFrame(float seconds) {
    turned = std::fmod(turned + degreesASecond * seconds, 360.0f);
    for (std::size_t i = 0; i < quills.size(); ++i) {
        // A quill that was sent is back at full size after 0.6 seconds.
        grown[i] = std::min(grown[i] + seconds / growSeconds, 1.0f);
        Object& quill = quills[i]->object();
        const Vec2 way = direction(degreesOf(i));
        quill.setLocalPosition(way * reach);
        quill.setRotation(degreesOf(i) + lean);
        quill.setScale(grown[i]);
        // The upper half of the ring is the far one, so its quills are drawn behind.
        quills[i]->setOrder(way.y > 0.0f ? behind : before);
    }
}

void QuillCircle::send(Vec2 way, const Sprite& shot) {
    std::size_t nearest = 0;
    // Below the lowest possible score of -1, so the first quill is taken in any case.
    float most = -2.0f;
    for (std::size_t i = 0; i < grown.size(); ++i) {
        quills[i]->setPicture(shot.picture());
        // Growth weighs in: a half-grown quill right in the way scores 0.5 and loses to a full one
        // 45 degrees off with about 0.71.
        const float fits = way.normalised().dot(direction(degreesOf(i))) * grown[i];
        if (fits > most) most = fits, nearest = i;
    }
    if (!grown.empty()) grown[nearest] = 0.0f;
}
