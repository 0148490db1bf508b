#pragma once
#include <functional>
#include <string>
#include <utility>

#include "engine/base/Log.h"

// For questions that may stay without an answer.
struct IsOptional {};
inline constexpr IsOptional isOptional;
// For those that give the player something: without an answer he loses it, which is an error.
struct IsGiving {};
inline constexpr IsGiving isGiving;

// What a room must ask of one above it, which it can't know. That one answers when the game starts:
//     static inline Question<int(int stage)> starsOf{"starsOf"};       // in the lower room
//     StageMap::starsOf = [](int stage) { return Stars::of(stage); };  // in the upper one
// As long as nobody answers, it is 0, empty or nothing, and the log says so once.
template <class Signature>
class Question;

template <class Answer, class... Facts>
class Question<Answer(Facts...)> {
public:
    explicit Question(const char* name) : name(name) {}
    Question(const char* name, IsOptional) : name(name), isSilent(true) {}
    Question(const char* name, IsGiving) : name(name), gives(true) {}
    Question& operator=(std::function<Answer(Facts...)> call) {
        answer = std::move(call);
        return *this;
    }
    Answer operator()(Facts... facts) const {
        if (answer) return answer(std::forward<Facts>(facts)...);
        if (gives) Log::errorOnce(trouble());
        if (!gives && !std::exchange(isSilent, true)) Log::info(trouble());
        return Answer();
    }
    bool isAnswered() const { return answer != nullptr; }

private:
    std::string trouble() const { return std::string("nobody answers ") + name; }

    const char* name;
    mutable bool isSilent = false;
    bool gives = false;
    std::function<Answer(Facts...)> answer;
};
