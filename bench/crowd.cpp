// A crowd that pushes towards the middle while shots count their hits: our components against the same bodies
// in bare Box2D, step by step in turn. Prints lines "name value unit".
#include <box2d/box2d.h>
#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>

#include "allocations.h"
#include "engine/base/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/CircleCollider.h"
#include "engine/physics/Physics.h"
#include "times.h"

namespace {
constexpr int enemyCount = 1000;
constexpr int shotCount = 300;
// Counted as negative step numbers in main, so the crowd has already pressed together when
// measuring begins.
constexpr int warmSteps = 500;
constexpr int measuredSteps = 1000;
constexpr float enemyRadius = 0.3f, shotRadius = 0.15f;
constexpr float enemySpeed = 1.5f, shotSpeed = 8.0f;
constexpr float fieldRadius = 14.0f;

// A spiral: each enemy stands 137.5 degrees further round and 0.012 further out than the one
// before, from 2.0 for number 0 to about 13.99 for number 999, just inside fieldRadius. A larger
// enemyCount would place some beyond it. It depends on the number alone, so both worlds start
// alike.
Vec2 enemyStart(int number) {
    return direction(static_cast<float>(number) * 137.5f) * (2.0f + 0.012f * number);
}
// 300 shots at 1.2 degrees each close the ring exactly once; with another shotCount the spacing
// would leave a gap or overlap.
Vec2 shotStart(int number) { return direction(static_cast<float>(number) * 1.2f) * fieldRadius; }
Vec2 shotCourse(int number) { return direction(static_cast<float>(number) * 77.0f) * shotSpeed; }
Vec2 pushFrom(Vec2 position) { return -position.normalised() * enemySpeed; }
// Shots turn back at the edge of the field.
Vec2 courseAt(Vec2 position, Vec2 course) {
    // The dot product tells going out from coming in. Without it a shot that is still outside one
    // step after turning would be turned again, and could jitter at the edge instead of crossing
    // the field.
    const bool leaves = position.squaredLength() > fieldRadius * fieldRadius && position.dot(course) > 0.0f;
    return leaves ? -course : course;
}

// ---- ours ----

class Enemy : public Component {
    void onStarted() override { body = find<Body>(); }
    // Set anew in each step, because collisions change the velocity; so the crowd keeps pressing
    // inwards instead of coming to rest.
    void onPhysicsStep(float) override { body->setVelocity(pushFrom(position())); }
    Body* body = nullptr;
};

class Shot : public Component {
public:
    void init(Vec2 start) { course = start; }
    // Shared by all shots and never reset, so the total includes the warm steps. Bare::hits counts
    // over the same steps, which keeps the two comparable.
    static inline long hits = 0;

private:
    void onStarted() override { body = find<Body>(); }
    void onPhysicsStep(float) override {
        course = courseAt(position(), course);
        body->setVelocity(course);
    }
    void onTriggerEnter(Collider&) override { ++hits; }
    Body* body = nullptr;
    Vec2 course;
};

// Callers add their own component, and for a shot its course, before they call setActive(true), so
// that it is complete when it starts.
Object& addBall(const char* layer, Vec2 position, float radius, bool isTrigger) {
    Object& object = Object::create(layer, nullptr, false);
    object.setPosition(position);
    object.setLayer(Layers::number(layer));
    object.add<Body>();
    CircleCollider& collider = object.add<CircleCollider>();
    collider.setRadius(radius);
    collider.setTrigger(isTrigger);
    return object;
}

void fill(World& world) {
    // Shots are not paired with shots. The filter bits in Bare::add have to express the same
    // pairs, or the two worlds would do different work.
    const std::pair<Name, Name> meetings[] = {{"enemys", "enemys"}, {"enemys", "shots"}};
    world.part<Physics>().setMeetings(meetings);
    for (int i = 0; i < enemyCount; ++i) {
        Object& object = addBall("enemys", enemyStart(i), enemyRadius, false);
        object.add<Enemy>();
        object.setActive(true);
    }
    for (int i = 0; i < shotCount; ++i) {
        Object& object = addBall("shots", shotStart(i), shotRadius, true);
        object.add<Shot>().init(shotCourse(i));
        object.setActive(true);
    }
}

// ---- the same in bare Box2D ----

class Bare : public b2ContactListener {
public:
    Bare() {
        // Without sleeping, each body is simulated in each step, however still the crowd has
        // become; without continuous physics, Box2D leaves out its time-of-impact pass.
        world.SetAllowSleeping(false);
        world.SetContinuousPhysics(false);
        world.SetContactListener(this);
        for (int i = 0; i < enemyCount; ++i) enemies.push_back(add(enemyStart(i), enemyRadius, false));
        for (int i = 0; i < shotCount; ++i) {
            shots.push_back(add(shotStart(i), shotRadius, true));
            // Shares its index with shots: step() reads courses[i] for shots[i], so both have to
            // grow together.
            courses.push_back(shotCourse(i));
        }
    }

    void step() {
        // Velocities are set before the world steps, from the positions that the last step left,
        // with the same two functions that the components use.
        for (b2Body* body : enemies) body->SetLinearVelocity(boxed(pushFrom(placeOf(*body))));
        for (std::size_t i = 0; i < shots.size(); ++i) {
            courses[i] = courseAt(placeOf(*shots[i]), courses[i]);
            shots[i]->SetLinearVelocity(boxed(courses[i]));
        }
        world.Step(World::stepSeconds, 4, 2);
    }

    long hits = 0;

private:
    static b2Vec2 boxed(Vec2 vector) { return {vector.x, vector.y}; }
    static Vec2 placeOf(const b2Body& body) { return {body.GetPosition().x, body.GetPosition().y}; }
    void BeginContact(b2Contact* contact) override {
        // Enemies touching each other begin contacts too, but have no sensor. As the filter keeps
        // shots apart, a contact with a sensor is one shot meeting one enemy.
        if (contact->GetFixtureA()->IsSensor() || contact->GetFixtureB()->IsSensor()) ++hits;
    }
    b2Body* add(Vec2 position, float radius, bool isTrigger) {
        b2BodyDef wanted;
        wanted.type = b2_dynamicBody;
        wanted.fixedRotation = true;
        wanted.position = boxed(position);
        b2Body* const body = world.CreateBody(&wanted);
        b2CircleShape circle;
        circle.m_radius = radius;
        b2FixtureDef form;
        form.shape = &circle;
        form.friction = 0.0f;
        form.isSensor = isTrigger;
        // Box2D wants each side's mask to contain the other's category. Enemy and shot: 3 & 2 and
        // 1 & 1 are both set, so they meet. Shot and shot: 1 & 2 is 0, so they do not.
        form.filter.categoryBits = isTrigger ? 2 : 1;
        form.filter.maskBits = isTrigger ? 1 : 3;
        body->CreateFixture(&form);
        // The fixture keeps the default density of 0, which gives no mass, so it is set by hand: 1
        // for each body whatever its radius, with no rotational inertia, as rotation is fixed.
        const b2MassData weight{1.0f, b2Vec2_zero, 0.0f};
        body->SetMassData(&weight);
        return body;
    }

    b2World world{{0.0f, 0.0f}};
    // The world owns these bodies; the pointers hold as long as it does.
    std::vector<b2Body*> enemies, shots;
    std::vector<Vec2> courses;
};

template <class Call>
double millisecondsOf(Call call) {
    const auto start = std::chrono::steady_clock::now();
    call();
    return millisecondsSince(start);
}

// ---- questions and the pool, in the crowd as it stands ----

double microsecondsOfNearest() {
    constexpr int count = 1000;
    long found = 0;
    const double time = millisecondsOf([&found] {
        for (int i = 0; i < count; ++i)
            found += findNearest<Enemy>(shotStart(i) * 0.5f, 9.0f, "enemys") != nullptr;
    });
    // Milliseconds for all searches become microseconds for one: 2.5 ms over 1000 searches give
    // 2.5 us. Summing what was found keeps the searches from being optimised away, and 0 shows
    // that none found anybody.
    return found > 0 ? time * 1000.0 / count : 0.0;
}

double microsecondsOffAndOn() {
    const std::vector<Enemy*> enemies = sceneRoot().findAllInChildren<Enemy>();
    double time = 0.0;
    // Ten rounds with every tenth enemy make 10 * 100 = 1000 pairs of off and on, which is why the
    // total is divided by enemyCount.
    for (int round = 0; round < 10; ++round) {
        time += millisecondsOf([&enemies] {
            for (int i = 0; i < enemyCount; i += 10) {
                enemies[i]->object().setActive(false);
                enemies[i]->object().setActive(true);
            }
        });
        // Outside the timing: the world takes a step between rounds, so each round starts from a
        // world that has dealt with the last one.
        World::current().advance(World::stepSeconds);
    }
    return time * 1000.0 / enemyCount;
}
}  // namespace

int main() {
    World world;
    fill(world);
    Bare bare;
    std::vector<double> ourTimes, bareTimes;
    ourTimes.reserve(measuredSteps);
    bareTimes.reserve(measuredSteps);
    long warmAllocations = 0;
    // Steps -500 to -1 run in both worlds but are not recorded. Both advance in each round, so a
    // disturbance of the machine tends to touch both alike.
    for (int i = -warmSteps; i < measuredSteps; ++i) {
        const long before = allocations;
        const double ours = millisecondsOf([&] { world.advance(World::stepSeconds); });
        // Read before the bare step, so that what Box2D allocates there is not counted as ours.
        const long after = allocations;
        const double bareTime = millisecondsOf([&] { bare.step(); });
        if (i < 0) continue;
        warmAllocations += after - before;
        ourTimes.push_back(ours);
        bareTimes.push_back(bareTime);
    }
    const double ours = median(ourTimes), bareTime = median(bareTimes);
    fmt::print("step {:.3f} ms\nbare_step {:.3f} ms\nratio {:.3f} times\n", ours, bareTime, ours / bareTime);
    // Printed before microsecondsOffAndOn, which advances only our world and would let its hits
    // run ahead of the bare ones.
    fmt::print("hits {} hits\nbare_hits {} hits\n", Shot::hits, bare.hits);
    fmt::print("allocations_per_step {:.3f} allocations\n",
               static_cast<double>(warmAllocations) / measuredSteps);
    fmt::print("find_nearest {:.2f} us\n", microsecondsOfNearest());
    fmt::print("off_and_on {:.2f} us\n", microsecondsOffAndOn());
}
