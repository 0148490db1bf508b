#pragma once
#include <array>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/object/Object.h"

class Sprite;
struct Picture;

// The ground of a battle has no end: one painting lies again and again wherever the camera looks. That of a
// region is made of sixteen square pieces, that of a place on the road of one.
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
    int subMapAt(int column, int row) const;

    static constexpr int subMaps = 16;
    std::array<std::vector<Sprite*>, subMaps> m_MapObjects;  // idle ones, by number
    std::vector<std::pair<int, Sprite*>> m_Maps;             // those that lie somewhere
    float CD = 0.0f;                                         // seconds until the next look
    std::string land;
    int side = 1;             // pieces in a row of the painting
    Sprite* court = nullptr;  // around the dragon
};
