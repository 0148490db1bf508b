#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/object/Component.h"

// What a control calls when something happens to it, in the order in which it came. Who comes or goes
// meanwhile counts from the next time.
template <class... Values>
class Handlers {
public:
    using Call = std::function<void(Values...)>;

    // Answers with a number to remove it by. With an owner it ends with that one, else with the control.
    int add(Call call) { return add({nullptr, ++lastNumber, false, std::move(call)}); }
    int add(Component& owner, Call call) { return add({&owner, ++lastNumber, true, std::move(call)}); }
    void remove(int number) {
        std::erase_if(changeable(), [number](const Handler& handler) { return handler.number == number; });
    }
    void clear() { row.reset(); }
    bool empty() const { return !row || row->empty(); }

    void call(Values... values) const {
        const std::shared_ptr<Row> now = row;
        if (!now) return;
        for (const Handler& handler : *now) {
            if (!handler.isOwned || handler.owner) handler.call(values...);
        }
    }

private:
    struct Handler {
        Ref<Component> owner;
        int number;
        bool isOwned;
        Call call;
    };
    using Row = std::vector<Handler>;

    int add(Handler handler) {
        changeable().push_back(std::move(handler));
        return lastNumber;
    }
    Row& changeable() {
        if (!row) row = std::make_shared<Row>();
        if (row.use_count() > 1) row = std::make_shared<Row>(*row);  // somebody walks the old one
        return *row;
    }

    std::shared_ptr<Row> row;
    int lastNumber = 0;
};
