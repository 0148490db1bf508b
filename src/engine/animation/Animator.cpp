/*
 * Plays the states of a shared machine on one object and its parts. Binding looks up the part
 * behind each channel and remembers how it stands by itself. Setting a parameter only stores a
 * value and marks it as news; the next late frame answers news, then takes a change that is due,
 * then moves time on, poses the parts and calls the marks that were passed. Channels and values
 * stand in the same order as the machine's own lists, so an index read from a clip or condition
 * fits both.
 */
#include "engine/animation/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/object/World.h"
#include "engine/render/Pictures.h"

COMPONENT(Animator);

namespace {
constexpr double beforeAll = -1.0;  // so that a mark at 0 is passed, too
constexpr double lateness = 0.001;  // frames add up to a little less than was asked for
constexpr float breathSeconds = 1.2f, restSeconds = 3.0f, calmPace = 8.0f;

constexpr bool isFactor(Property property) {
    return property == Property::Scale || property == Property::Alpha;
}

// Somebody else has set a new value, or has only turned it round.
void follow(float now, float shown, float& rest) {
    // A value that still reads as it was last shown was touched by nobody else, so the rest stays.
    if (now == shown) return;
    // With rest 1 and shown 1.2, a part found at -1.2 was only mirrored and gets rest -1. Found at
    // 3, it gets rest 3.
    rest = now == -shown ? -rest : now;
}
}  // namespace

// ---- what it moves ----

void Animator::setMachine(Name name) {
    if (name == machine && family) return;
    machine = name;
    bind();
    restart();
}

// The old channels go back to rest first, while family is still the old machine, because rest()
// looks up their properties there.
void Animator::bind() {
    for (std::size_t i = 0; i < channels.size(); ++i) rest(i);
    channels.clear();
    current = nullptr;
    const Machine* const found = machine.empty() ? nullptr : World::current().part<Machines>().find(machine);
    const bool isNew = std::exchange(family, found) != found;
    if (!family) return;
    for (const Machine::Channel& channel : family->channels) channels.push_back(bound(channel));
    // Values outlive binding to the same machine again. set() may have bound early and stored some
    // before onCreated() binds, and those must not be lost.
    if (isNew) values.assign(family->parameters.size(), {});
}

Animator::Channel Animator::bound(const Machine::Channel& channel) const {
    Channel made;
    Object* const part = channel.part.empty() ? &object() : object().child(channel.part.text());
    const auto complain = [&channel, this](const std::string& what) {
        if (!channel.source.empty()) Log::errorOnce(channel.source + ": " + name() + " has no " + what);
    };
    // A channel without its part is still returned and keeps its place, or the later ones would no
    // longer match the machine's. show() and rest() pass over it.
    if (!part) return complain("part '" + channel.part.text() + "'"), made;
    made.part = part;
    const bool isPicture = channel.property == Property::Picture;
    if (isPicture || channel.property == Property::Alpha) {
        made.access = LookAccess::of(*part, isPicture);
        if (!made.access) return complain("look to change in '" + part->name() + "'"), Channel();
        made.look = made.access->find(*part);
        if (isPicture) made.restPicture = made.access->picture(*made.look);
    }
    made.rest = made.shown = valueOf(made, channel.property);
    return made;
}

// The old life's values must be gone before restart() turns stored values into news. Switching off
// only this component leaves mustRestart false, so it then goes on where it stopped.
void Animator::onEnabled() {
    forgetLastLife();
    if (std::exchange(mustRestart, false)) restart();
}

// The first state is only the fallback: values other than 0 count as news again, so with State set
// to 2 beforehand, a state entered on "State = 2" takes over at once.
void Animator::restart() {
    if (!family || family->states.empty()) return;
    enter(family->states.front(), 0.0f);
    for (Value& value : values) value.isNews = value.number != 0;
    hasNews = true;
    followNews();
}

// ---- parameters ----

bool Animator::hasParameter(Name parameter, Machine::Kind kind) const {
    const int place = family ? family->parameter(parameter) : -1;
    return place >= 0 && family->parameters[place].kind == kind;
}

void Animator::set(Name parameter, Machine::Kind kind, int value) {
    if (!family) bind();  // it was never switched on yet
    if (!family) return;
    forgetLastLife();
    if (!hasParameter(parameter, kind)) {
        Log::errorOnce("the machine '" + machine.text() + "' has no parameter '" + parameter.text() +
                       "' of that kind");
        return;
    }
    // Ints and bools are news even at 0. A trigger set to 0 is a reset and must not make a state
    // begin.
    values[family->parameter(parameter)] = {value, kind != Machine::Kind::Trigger || value != 0};
    hasNews = true;
}

void Animator::dropTriggers() {
    for (std::size_t i = 0; i < values.size(); ++i) {
        if (family->parameters[i].kind == Machine::Kind::Trigger) values[i] = {};
    }
}

void Animator::forgetLastLife() {
    // Both set() and onEnabled() come through here. Whichever is first in a new life clears the
    // values, so parameters given before switching on survive the second call.
    const int now = Living::tagOf(this).life;
    if (std::exchange(life, now) != now) values.assign(values.size(), {});
}

// One row is enough, but within it every condition must be met. With needsNews, at least one value
// in that row must also have just been set. Without any rows the answer is no, so callers treat
// "always" themselves.
bool Animator::holds(const Machine::Conditions& conditions, bool needsNews) const {
    return std::ranges::any_of(conditions, [this, needsNews](const std::vector<Machine::Condition>& row) {
        bool isNews = !needsNews;
        for (const Machine::Condition& condition : row) {
            const Value& value = values[condition.parameter];
            isNews |= value.isNews;
            const int order = value.number - condition.value;
            const bool isMet = condition.comparison == '='   ? order == 0
                               : condition.comparison == '!' ? order != 0
                               : condition.comparison == '<' ? order < 0
                                                             : order > 0;
            if (!isMet) return false;
        }
        return isNews;
    });
}

// Triggers in all rows are used up, also in rows that did not hold.
void Animator::useTriggers(const Machine::Conditions& conditions) {
    for (const std::vector<Machine::Condition>& row : conditions) {
        for (const Machine::Condition& condition : row) {
            const Machine::Kind kind = family->parameters[condition.parameter].kind;
            if (kind == Machine::Kind::Trigger) values[condition.parameter] = {};
        }
    }
}

// ---- states ----

void Animator::followNews() {
    // The first state in the machine's order whose conditions hold wins. News of ints and bools
    // lasts for this one look, answered or not. An unanswered trigger stays news, and is looked at
    // again when something else is set.
    if (!std::exchange(hasNews, false)) return;
    const auto isMeant = [this](const Machine::State& state) { return holds(state.enteredWhen, true); };
    const auto next = std::ranges::find_if(family->states, isMeant);
    for (std::size_t i = 0; i < values.size(); ++i) {
        values[i].isNews = values[i].isNews && family->parameters[i].kind == Machine::Kind::Trigger;
    }
    if (next == family->states.end()) return;
    useTriggers(next->enteredWhen);
    // A loop that is meant again just runs on, so setting the same value in every frame does not
    // throw it back to its start. A clip that does not loop begins anew.
    const bool goesOn = &*next == current && current->clip && current->clip->loops;
    if (!goesOn) enter(*next, 0.0f);
}

void Animator::followChanges() {
    // Time is not wrapped in loops, so "after" 2 means two rounds. A clip of 0.5 seconds with
    // "after" 1 is left from 0.499 on; a state without a clip counts as length 0.
    const double length = current->clip ? current->clip->seconds : 0.0;
    for (const Machine::Change& change : current->changes) {
        if (time < length * change.after - lateness || (!change.when.empty() && !holds(change.when, false)))
            continue;
        useTriggers(change.when);
        // The target exists, since the reader drops changes to unknown states. Returning here
        // allows one change a frame.
        return enter(*family->state(change.to), 0.0f);
    }
}

void Animator::enter(const Machine::State& state, float share) {
    current = &state;
    // Lets callMarks() notice that an operation has begun another state, even if it is the same
    // one again.
    ++entries;
    time = 0.0;
    calmSeconds = 0.0f;
    for (std::size_t i = 0; i < channels.size(); ++i) {
        // What the last clip moved and this one does not would otherwise stay where it was left.
        if (!state.clip || !state.clip->changes(static_cast<int>(i))) rest(i);
    }
    if (const Clip* const clip = state.clip) {
        // Steps of the golden ratio spread any number of neighbours evenly.
        if (clip->isSpread && share == 0.0f)
            share = static_cast<float>(std::fmod(object().id() * 0.618034, 1.0));
        // The phase counts only if neither the caller nor the spreading gave a share. Ids 1, 2 and
        // 3 spread to about 0.62, 0.24 and 0.85.
        if (clip->loops && share == 0.0f) share = phase;
        time = clip->seconds * share;
    }
    pose();
}

void Animator::play(Name name, float share) {
    const Machine::State* const state = family ? family->state(name) : nullptr;
    if (state) return enter(*state, share);
    Log::errorOnce("the machine '" + machine.text() + "' has no state '" + name.text() + "'");
}

// A clip of 1.2 seconds at speed 2, in a state of speed 1.5, takes 0.4 seconds. Without a clip, or
// frozen, it is 0.
float Animator::stateSeconds() const {
    const float pace = current ? speed * current->speed : 0.0f;
    return current && current->clip && pace > 0.0f ? current->clip->seconds / pace : 0.0f;
}

// ---- time ----

void Animator::onLateFrame(float seconds) {
    // News goes before changes, and the clip is read after both, since either can enter another
    // state. Time moves on even in frames where no pose is due, so a low pace does not slow the
    // clip or delay its marks.
    if (!current) return;
    if (hasNews) followNews();
    if (!current->changes.empty()) followChanges();
    const Clip* const clip = current->clip;
    if (!clip || (time >= clip->seconds && !clip->loops)) return;
    if (family->isReal) seconds = World::current().realFrameSeconds();
    if (isCalm && clip->loops && rests(seconds)) return;
    const double before = time;
    time += seconds * speed * current->speed;
    if (time == before) return;
    if (isDue()) pose();
    if (!clip->marks.empty()) callMarks(before == 0.0 ? beforeAll : before, time);
}

bool Animator::rests(float seconds) {
    // A round lasts 4.2 seconds: time moves in the first 1.2 and stands in the other 3. From 1.1,
    // a frame of 0.2 gives 1.3 and rests; from 4.1 it gives 0.1 and breathes again.
    calmSeconds = std::fmod(calmSeconds + seconds, breathSeconds + restSeconds);
    return calmSeconds > breathSeconds;
}

bool Animator::isDue() const {
    const float pace = isCalm && current->clip->loops ? calmPace : family->pace;
    return pace <= 0.0f || World::current().isBeat(pace);
}

void Animator::pose() {
    const Clip* const clip = current->clip;
    if (!clip) return;
    double now = std::min<double>(time, clip->seconds);
    // At time 2.5 a loop of 1 second shows 0.5, while a clip that does not loop stays at its end.
    if (clip->loops && clip->seconds > 0.0f) now = time - std::floor(time / clip->seconds) * clip->seconds;
    for (const Clip::Track& track : clip->tracks) show(track.channel, track.at(static_cast<float>(now)));
}

void Animator::show(std::size_t place, Vec2 value) {
    Channel& channel = channels[place];
    Object* const part = channel.part;
    const Property property = family->channels[place].property;
    if (!part || (channel.access && !channel.look)) return;
    if (property == Property::Active) return part->setActive(value.x > 0.0f);
    if (property == Property::Picture) {
        // The track's number is a place in the machine's list of pictures.
        const Name path = family->pictures[value.x];
        return channel.access->setPicture(*channel.look, Pictures::current().use(path));
    }
    const Vec2 now = valueOf(channel, property);
    // Changes by others must be taken into the rest before shown is overwritten, as they can only
    // be told by comparing the two.
    follow(now.x, channel.shown.x, channel.rest.x);
    follow(now.y, channel.shown.y, channel.rest.y);
    // A rest position of (10, 0) and a clip value of (0, 4) show (10, 4). A mirrored scale of -1
    // times 1.2 stays mirrored at -1.2.
    channel.shown = isFactor(property) ? channel.rest * value : channel.rest + value;
    if (channel.shown == now) return;
    switch (property) {
        case Property::Position:
            return part->setLocalPosition(channel.shown);
        case Property::Rotation:
            return part->setRotation(channel.shown.x);
        case Property::Scale:
            return part->setScale(channel.shown);
        default:
            return channel.access->setAlpha(*channel.look, channel.shown.x);
    }
}

// As the part stands by itself.
void Animator::rest(std::size_t place) {
    const Channel& channel = channels[place];
    const Property property = family->channels[place].property;
    if (property == Property::Active) {
        if (channel.part) channel.part->setActive(channel.rest.x > 0.0f);
    } else if (property == Property::Picture) {
        if (channel.look) channel.access->setPicture(*channel.look, channel.restPicture);
    } else {
        // Going through show() with a neutral value keeps what others have changed meanwhile.
        // Pictures and switching on or off have no such value and return to what bind() found.
        show(place, isFactor(property) ? Vec2{1.0f, 1.0f} : Vec2{});
    }
}

Vec2 Animator::valueOf(const Channel& channel, Property property) {
    const Object& part = *channel.part.get();
    switch (property) {
        case Property::Position:
            return part.localPosition();
        case Property::Rotation:
            return {part.rotation(), 0.0f};
        case Property::Scale:
            return part.scale();
        case Property::Alpha:
            return {channel.access->alpha(*channel.look), 0.0f};
        case Property::Active:
            return {part.isSelfActive() ? 1.0f : 0.0f, 0.0f};
        default:
            return {};
    }
}

// ---- marks ----

void Animator::callMarks(double from, double to) {
    const Clip& clip = *current->clip;
    // An operation may call play() and so replace the current state; the remaining marks of the
    // old clip must then stay silent.
    const unsigned entry = entries;
    const bool loops = clip.loops && clip.seconds > 0.0f;
    double round = loops ? std::floor(std::max(from, 0.0) / clip.seconds) * clip.seconds : 0.0;
    do {
        for (const Clip::Mark& mark : clip.marks) {
            const double at = round + mark.time - lateness;
            // Marks after from and up to to are called, so one on the border of two frames sounds
            // once. In a loop of 1 second, going from 1.9 to 2.1 calls a mark at 0.95 in the old
            // round and one at 0.05 in the next.
            if (at <= from || at > to) continue;
            callMark(mark);
            if (entries != entry || !isWorking()) return;  // it has begun something else, or ended us
        }
        // The next round is looked at even if it starts up to 0.001 after to, because its mark at
        // 0 is already due by then.
        round += clip.seconds;
    } while (loops && round <= to + lateness);
}

void Animator::callMark(const Clip::Mark& mark) {
    for (Object* above = &object(); above; above = above->parent()) {
        for (Component* component : above->components()) {
            if (component->callOperation(mark.operation)) return;
        }
    }
    Log::errorOnce(mark.source + ": nobody above " + name() + " has an operation '" + mark.operation + "'");
}
