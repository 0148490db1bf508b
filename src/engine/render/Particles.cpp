/*
 * Simulates and draws many small pictures whose look follows from their age. onFrame gathers time
 * until a step is due, then moves the living particles, lets new ones be born and checks whether
 * anything is left here or below; once nothing is, it stops running and calls whenStopped. restart
 * sets the clock that emit reads: below 0 it counts down the delay, from 0 on it measures the
 * round. bear draws the start values of a particle by luck, while draw works out size and colour
 * anew from its age and life.
 */
#include "engine/render/Particles.h"

#include <algorithm>
#include <utility>

#include "engine/render/Pictures.h"

COMPONENT(Particles);

namespace {
// The value at a share of life among values that are evenly spread over it.
template <class Value>
Value valueAt(const std::vector<Value>& values, float share, Value standard) {
    if (values.empty()) return standard;
    // Three values and a share of 0.75 give the place 1.5, halfway between the second and the
    // third.
    const float place = share * static_cast<float>(values.size() - 1);
    // At a share of 1 both indices stop at the last value instead of reading past the end.
    const std::size_t before = std::min(static_cast<std::size_t>(place), values.size() - 1);
    const std::size_t after = std::min(before + 1, values.size() - 1);
    return mix(values[before], values[after], place - static_cast<float>(before));
}

// Goes through the active children and what is below them, not through the object's own
// components. An inactive child is skipped together with all that is below it.
template <class Call>
void forAllBelow(const Object& object, const Call& call) {
    for (const Object* part : object.children()) {
        if (!part->isActive()) continue;
        for (Component* component : part->components()) {
            if (&component->type() == &typeOf<Particles>()) call(static_cast<Particles&>(*component));
        }
        forAllBelow(*part, call);
    }
}
}  // namespace

void Particles::onCreated() {
    // The same id gives the same luck again, until setLuck replaces it.
    random = Random(static_cast<std::uint64_t>(id()));
    particles.reserve(static_cast<std::size_t>(std::max(settings.most, 0)));
    if (!settings.picture) dot = &Pictures::current().softDot();
}

void Particles::onEnabled() {
    if (settings.playsAtOnce) restart();
}

void Particles::restart() {
    // With a delay of 2 the clock starts at -2, and emit brings the burst when it passes 0.
    // Without a delay it starts at 0, where emit sees no crossing, so the burst comes from here.
    // Particles that still live are kept.
    time = -settings.delay;
    owed = 0.0f;
    playing = isRunning = true;
    if (time >= 0.0f) bear(settings.burst);
}

void Particles::play() {
    restart();
    forAllBelow(object(), [](Particles& part) { part.restart(); });
}

void Particles::stop() {
    // isRunning stays on, so that onFrame takes the living ones to their end and then calls
    // whenStopped.
    playing = false;
    forAllBelow(object(), [](Particles& part) { part.playing = false; });
}

void Particles::clear() {
    particles.clear();
    // With isRunning off as well, onFrame returns at once and whenStopped is not called for this
    // end.
    playing = isRunning = false;
}

std::vector<Vec2> Particles::places() const {
    std::vector<Vec2> all;
    all.reserve(particles.size());
    for (const Particle& particle : particles)
        all.push_back(settings.staysInWorld ? particle.place : object().matrix() * particle.place);
    return all;
}

void Particles::setLife(float seconds) {
    settings.life = {seconds, seconds};
    std::erase_if(particles, [seconds](const Particle& particle) { return particle.age >= seconds; });
    // A life is cut shorter but not made longer: a particle with 0.5 seconds keeps them when the
    // new life is 2.
    for (Particle& particle : particles) particle.life = std::min(particle.life, seconds);
}

bool Particles::isStill() const {
    bool isStill = !playing && particles.empty();
    if (isStill) {
        forAllBelow(object(), [&isStill](const Particles& part) {
            isStill = isStill && !part.playing && part.particles.empty();
        });
    }
    return isStill;
}

// ---- their life ----

void Particles::onFrame(float seconds) {
    if (!isRunning) return;
    waited += seconds;
    // Between beats only waited grows, so the next step covers all the time since the last one.
    if (settings.pace > 0.0f && !World::current().isBeat(settings.pace)) return;
    const float passed = std::exchange(waited, 0.0f);
    // Moving comes first, so that particles born in this step start at age 0 where they were born.
    move(passed);
    if (playing) emit(passed);
    if (!isStill()) return;
    // Has to come before the call, or a restart from within whenStopped would be undone.
    isRunning = false;
    if (whenStopped) whenStopped();
}

void Particles::move(float seconds) {
    // Held at 0: a drag of 2 over a step of 0.6 seconds would give -0.2 and send the particles
    // backwards.
    const float kept = std::max(1.0f - settings.drag * seconds, 0.0f);
    for (Particle& particle : particles) {
        particle.age += seconds;
        particle.speed = (particle.speed + settings.gravity * seconds) * kept;
        particle.place += particle.speed * seconds;
        particle.rotation += particle.spin * seconds;
    }
    std::erase_if(particles, [](const Particle& particle) { return particle.age >= particle.life; });
}

void Particles::emit(float seconds) {
    const float before = time;
    time += seconds;
    if (time < 0.0f) return;
    if (before < 0.0f) bear(settings.burst);
    const float duration = std::max(settings.duration, 0.01f);
    // Only the part of the step that lies within the round counts. From -0.1 to 0.2 that is 0.2
    // seconds; from 0.9 to 1.1 with a duration of 1 it is 0.1.
    owed += settings.rate * std::max(std::min(time, duration) - std::max(before, 0.0f), 0.0f);
    // At 10 a second a step of 0.16 seconds owes 1.6: one is born and 0.6 waits. The small
    // addition lets a sum that rounding left just short of a whole number count as whole.
    const float due = std::floor(owed + 1e-4f);
    owed -= due;
    // Limited while it is still a float, as a huge number would not fit into an int.
    bear(static_cast<int>(std::min(due, static_cast<float>(settings.most))));
    if (time < duration) return;
    if (!settings.loops) {
        playing = false;
        return;
    }
    time = std::fmod(time, duration);
    bear(settings.burst);
}

void Particles::bear(int count) {
    const Matrix& toWorld = object().matrix();
    const auto between = [this](Vec2 range) { return random.between(range.x, range.y); };
    // Falls below 0 when most has been lowered under the number alive; the loop then does not run.
    const int room = settings.most - static_cast<int>(particles.size());
    for (count = std::min(count, room); count > 0; --count) {
        const Vec2 ahead = ::direction(settings.direction + settings.spread * (random.share() - 0.5f));
        // The root spreads births evenly: a quarter of them fall within half the radius, which
        // holds a quarter of the surface. The factor 0.5 makes area the full width and height, not
        // the radius.
        const Vec2 offset = ::direction(random.between(0.0f, 360.0f)) * (0.5f * std::sqrt(random.share()));
        Particle particle{};
        particle.place = offset * settings.area;
        particle.speed = ahead * between(settings.speed);
        // Kept above 0, since draw divides by it.
        particle.life = std::max(between(settings.life), 0.01f);
        particle.size = between(settings.size);
        particle.rotation = between(settings.rotation);
        particle.spin = between(settings.spin);
        // Those that stay in the world take on the object's place, turn and scale once, at birth;
        // draw then leaves the object's matrix out.
        if (settings.staysInWorld) {
            particle.place = toWorld * particle.place;
            particle.speed = toWorld.turn(particle.speed);
            particle.size *= toWorld.up.length();
            particle.rotation += toWorld.rotation();
        }
        particles.push_back(particle);
    }
}

// ---- how they look ----

void Particles::draw(DrawList& list, const Look& look, float depth) {
    const Picture* const picture = settings.picture ? settings.picture : dot;
    // onCreated fetches the dot only if there was no picture at that time, so both can be null
    // here.
    if (!picture) return;
    const Matrix space = settings.staysInWorld ? Matrix() : object().matrix();
    // The size is the height: a picture of 200 by 100 pixels comes out twice as wide as high
    // before stretch.
    const Vec2 shape = settings.stretch * Vec2{picture->size.x / picture->size.y, 1.0f};
    for (const Particle& particle : particles) {
        const float share = particle.age / particle.life;
        const float size = particle.size * valueAt(settings.sizes, share, 1.0f);
        const float along =
            settings.turnsAlong ? degrees(std::atan2(particle.speed.y, particle.speed.x)) : 0.0f;
        Look shown = look;
        shown.tint = look.tint * valueAt(settings.colors, share, Color());
        shown.glow = std::max(look.glow, settings.glow);
        const Matrix own = Matrix::of(particle.place, particle.rotation + along, shape * size);
        list.add(*picture, space * own, {-picture->pivot, Vec2{1.0f, 1.0f} - picture->pivot}, shown, depth);
    }
}

// Only the settings pass through here, not the living particles or the clock. A new setting must
// be added to this list for a visitor to see it.
void Particles::visitFields(FieldVisitor& visitor) {
    Visual::visitFields(visitor);
    Settings& s = settings;
    visitor.value("picture", s.picture);
    visitor.value("duration", s.duration);
    visitor.value("loops", s.loops);
    visitor.value("playsAtOnce", s.playsAtOnce);
    visitor.value("most", s.most);
    visitor.value("delay", s.delay);
    visitor.value("rate", s.rate);
    visitor.value("pace", s.pace);
    visitor.value("burst", s.burst);
    visitor.value("life", s.life);
    visitor.value("speed", s.speed);
    visitor.value("direction", s.direction);
    visitor.value("spread", s.spread);
    visitor.value("area", s.area);
    visitor.value("gravity", s.gravity);
    visitor.value("drag", s.drag);
    visitor.value("size", s.size);
    visitor.value("stretch", s.stretch);
    visitor.value("sizes", s.sizes);
    visitor.value("colors", s.colors);
    visitor.value("rotation", s.rotation);
    visitor.value("spin", s.spin);
    visitor.value("turnsAlong", s.turnsAlong);
    visitor.value("glow", s.glow);
    visitor.value("staysInWorld", s.staysInWorld);
}
