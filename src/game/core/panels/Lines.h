#pragma once
#include <functional>
#include <list>

#include "engine/object/Object.h"
#include "game/core/parts/Urgency.h"

// Banners and speech bubbles take turns, the most urgent first: nobody reads two things at once, and only
// chatter stands beside a banner. What a page covers, or something more urgent, comes again unless it has
// been read.
class Lines {
public:
    enum class Kind { Hint, Speech };
    using Show = std::function<Object*()>;

    void add(Kind kind, Urgency urgency, Show show);
    bool has(Kind kind) const;
    void end(Kind kind);
    void clear() { lines.clear(); }  // their scene takes what is shown along
    void takeTurns(float realSeconds, bool isCovered);

private:
    struct Line {
        Kind kind;
        Urgency urgency;
        Show show;
        float seen = 0.0f;  // seconds
        bool isOver = false;
        LifeRef<Object> shown;

        void takeBack();
    };
    static bool areBesideEachOther(const Line& one, const Line& other);
    bool makeRoomFor(const Line& line);

    std::list<Line> lines;  // the most urgent first
    float silence = 0.0f;   // seconds that are left of it
};
