#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/animation/Ease.h"
#include "engine/base/Name.h"
#include "engine/base/Vec2.h"
#include "engine/object/World.h"

// What a clip can change of a part. Figures of every size and shape share their clips, so places and angles
// are added to those that the part has by itself, and scales and alphas are factors.
enum class Property { Position, Rotation, Scale, Alpha, Active, Picture };

struct Clip {
    struct Key {
        float time;
        Ease ease;   // of the way that leads here
        Vec2 value;  // plain numbers stand in x
    };
    struct Track {
        int channel;  // of the machine
        std::vector<Key> keys;
        Vec2 at(float time) const;
    };
    struct Mark {
        float time;
        std::string operation;  // called on the animator's object or the next one above that knows it
        std::string source;     // file and line
    };

    bool changes(int channel) const;

    Name name;
    float seconds = 0.0f;
    bool loops = false;
    bool isSpread = false;  // everybody begins somewhere else, so that a crowd does not hop in step
    std::vector<Track> tracks;
    std::vector<Mark> marks;  // by time
};

// What one family of figures does: clips and the states that play them. Written in
// "Assets/animations/NAME.xml", read once, and shared by all of them.
struct Machine {
    struct Channel {
        Property property;
        Name part;           // its path below the animator; none: the animator's own object
        std::string source;  // file and line; none: the figure may lack that part
    };
    enum class Kind { Int, Bool, Trigger };
    struct Parameter {
        Name name;
        Kind kind;
    };
    struct Condition {
        int parameter;
        char comparison;  // = ! < >
        int value;
    };
    using Conditions = std::vector<std::vector<Condition>>;  // one of these rows must hold
    struct Change {
        Name to;
        Conditions when;  // empty: always
        float after;      // how much of the state must have passed, as a share of its clip
    };
    struct State {
        Name name;
        const Clip* clip = nullptr;
        float speed = 1.0f;
        Conditions enteredWhen;  // from any state, when one of these parameters has just been set
        std::vector<Change> changes;
    };

    const Clip* clip(Name name) const;
    const State* state(Name name) const;
    int parameter(Name name) const;  // below 0: there is none

    std::vector<std::unique_ptr<Clip>> clips;
    std::vector<Channel> channels;
    std::vector<Name> pictures;  // tracks name them by their place
    std::vector<Parameter> parameters;
    std::vector<State> states;  // the first one is where it starts
    bool isReal = false;        // moves while the game is paused, too
    float pace = 0.0f;          // poses a second, the same for all that have one; 0: one in each frame
};

// All machines that are in use.
class Machines : public WorldPart {
public:
    const Machine* find(Name name);  // none when there is no such file, which is logged

private:
    std::unordered_map<Name, std::unique_ptr<Machine>> known;
};
