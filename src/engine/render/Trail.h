#pragma once
#include <array>

#include "engine/render/Visual.h"

// A band behind whatever moves, thin and faint towards its end.
class Trail final : public Visual {
public:
    void clear();  // for what jumps to a new place
    void setWidth(float units) { width = units; }

    void visitFields(FieldVisitor& visitor) override;

private:
    struct Point {
        Vec2 place;
        float age;
    };
    static constexpr int most = 32;

    void onEnabled() override { clear(); }
    void onLateFrame(float seconds) override;
    void draw(DrawList& list, const Look& look, float depth) override;
    const Point& point(int number) const { return points[(first + number) % most]; }  // 0 is the newest
    Vec2 sideAt(int number) const;
    int endOfStraight(int from) const;

    std::array<Point, most> points;
    int first = 0;
    int count = 0;
    float life = 0.3f;  // seconds
    float width = 0.3f;
};
