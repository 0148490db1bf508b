#pragma once
#include "engine/animation/LookAccess.h"
#include "engine/animation/Machine.h"
#include "engine/object/Object.h"

// Moves its object and the parts below it with the machine that its template names. What others change
// meanwhile is kept: it is how the part stands by itself from then on. Switched on, also for the first time,
// it begins with the parameters that it was given; a new pooled life begins without any.
class Animator final : public Component {
public:
    FIELDS(machine, speed, phase)
    void setMachine(Name name);

    bool hasParameter(Name parameter, Machine::Kind kind) const;
    // Setting counts as news, also when the value stays the same. Unknown parameters are logged once.
    void setInt(Name parameter, int value) { set(parameter, Machine::Kind::Int, value); }
    void setBool(Name parameter, bool value) { set(parameter, Machine::Kind::Bool, value); }
    void trigger(Name parameter) { set(parameter, Machine::Kind::Trigger, 1); }
    void resetTrigger(Name parameter) { set(parameter, Machine::Kind::Trigger, 0); }
    void dropTriggers();  // those that nothing has answered yet

    // From a share of its clip, and seen at once. Marks up to there are passed over.
    void play(Name state, float share = 0.0f);
    Name state() const { return current ? current->name : Name(); }
    float stateSeconds() const;                    // how long its clip takes at this speed
    void setSpeed(float value) { speed = value; }  // 0 while frozen
    // For whoever is only looked at: a breath, and a rest, since what stands still costs nothing.
    void setCalm(bool value) { isCalm = value; }

private:
    // Something that the machine changes.
    struct Channel {
        Ref<Object> part;
        Ref<Component> look;  // what has an alpha or a picture there
        const LookAccess* access = nullptr;
        Vec2 rest, shown;
        const Picture* restPicture = nullptr;
    };
    struct Value {
        int number = 0;
        bool isNews = false;
    };

    void onCreated() override { bind(); }
    void onEnabled() override;
    void onDisabled() override { mustRestart = !object().isActive(); }
    void onLateFrame(float seconds) override;

    void bind();
    Channel bound(const Machine::Channel& channel) const;
    void restart();
    void set(Name parameter, Machine::Kind kind, int value);
    void forgetLastLife();

    void followNews();
    void followChanges();
    bool holds(const Machine::Conditions& conditions, bool needsNews) const;
    void useTriggers(const Machine::Conditions& conditions);
    void enter(const Machine::State& state, float share);

    bool rests(float seconds);
    bool isDue() const;
    void pose();
    void show(std::size_t place, Vec2 value);
    void rest(std::size_t place);
    static Vec2 valueOf(const Channel& channel, Property property);
    void callMarks(double from, double to);
    void callMark(const Clip::Mark& mark);

    Name machine;
    float speed = 1.0f;
    float phase = 0.0f;  // where clips that loop begin, as a share: for figures in a row
    const Machine* family = nullptr;
    const Machine::State* current = nullptr;
    double time = 0.0;     // since the state began
    unsigned entries = 0;  // how many states were entered
    bool hasNews = false;
    bool mustRestart = true;
    bool isCalm = false;
    float calmSeconds = 0.0f;  // since it began to breathe
    int life = 0;              // the one that the values belong to
    std::vector<Channel> channels;
    std::vector<Value> values;
};
