#pragma once
#include <functional>
#include <memory>
#include <utility>

// Many requests that end as one: each tells whether it has worked, and once the last has ended the caller
// hears how many have.
class Outcomes {
public:
    Outcomes(std::size_t count, std::function<void(int worked)> done)
        : sum(std::make_shared<Sum>(Sum{count, 0, std::move(done)})) {}

    void add(bool hasWorked) const {
        sum->worked += hasWorked;
        if (--sum->open == 0) sum->done(sum->worked);
    }

private:
    struct Sum {
        std::size_t open;
        int worked;
        std::function<void(int)> done;
    };
    std::shared_ptr<Sum> sum;
};
