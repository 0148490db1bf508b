#pragma once
#include <array>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/object/Object.h"

class Sprite;
struct Picture;

// The ground of a battle has no end: sixteen square pieces make one painting, which lies again and again
// wherever the camera looks.
class InfiniteMap : public Component {
public:
    FIELDS(court)

    static inline Rect viewRect;  // what the camera saw at the last look, and `Range` around it
    static inline float MapSize;  // of a piece, in units

    void refreshMap();

private:
    void onStarted() override;
    void onFrame(float seconds) override;

    const Picture* picture(std::string_view name) const;
    Sprite& SpwanSubMap(int number, Vec2 lowerLeft);
    void DespawnSubMap(int number, Sprite& piece);

    static constexpr int subMaps = 16;
    std::array<std::vector<Sprite*>, subMaps> m_MapObjects;  // idle ones, by number
    std::vector<std::pair<int, Sprite*>> m_Maps;             // those that lie somewhere
    float CD = 0.0f;                                         // seconds until the next look
    int mapIdx = 1;
    Sprite* court = nullptr;  // around the dragon
};
