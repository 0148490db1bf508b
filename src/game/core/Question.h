#pragma once
#include <functional>
#include <utility>

// What a room must ask of one above it, which it can't know. That one answers when the game starts:
//     static inline Question<int(int stage)> starsOf;              // in the lower room
//     StageMap::starsOf = [](int stage) { return Stars::of(stage); };  // in the upper one
// As long as nobody answers, it is 0, empty or nothing.
template <class Signature>
class Question;

template <class Answer, class... Facts>
class Question<Answer(Facts...)> {
public:
    Question& operator=(std::function<Answer(Facts...)> call) {
        answer = std::move(call);
        return *this;
    }
    Answer operator()(Facts... facts) const {
        return answer ? answer(std::forward<Facts>(facts)...) : Answer();
    }

private:
    std::function<Answer(Facts...)> answer;
};
