#pragma once

// When a red dot is on. Each rule stands beside the one that knows:
//     RED_DOT(redDots::mail) { return MailMng::Instance().CanGetRewards(); }
//     RED_DOT(redDots::towerTech, int tech) { return tech > 0 ? canRise(tech) : canAnyRise(); }
// The key, if it has one, says which tower, stage and so on is meant, and 0 any of them. RedDotManager sums
// the rules up, RedDotReceiver shows them. They are asked often: they only read, and fast.
class RedDot {
public:
    static bool add(int id, bool (*rule)());
    static bool add(int id, bool (*rule)(int key));
    static bool isOn(int id, int key);  // false without a rule
};

#define RED_DOT(...) RED_DOT_AT(__COUNTER__, __VA_ARGS__)
#define RED_DOT_AT(place, ...) RED_DOT_NAMED(place, __VA_ARGS__)
#define RED_DOT_NAMED(place, id, ...)                                      \
    static bool isRedDot##place(__VA_ARGS__);                              \
    static const bool hasRedDot##place = RedDot::add(id, isRedDot##place); \
    static bool isRedDot##place(__VA_ARGS__)
