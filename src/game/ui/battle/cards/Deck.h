#pragma once
#include <string_view>
#include <vector>

// Where the cards of a choice come from, and who learns from them.
class Deck {
public:
    virtual std::vector<int> draw(int cards, int toTake) const = 0;
    virtual std::vector<int> open() const = 0;  // all that may be drawn
    virtual void learn(int card) const = 0;
    virtual std::vector<int> learned() const { return {}; }  // what is worth a look before one chooses
    virtual bool hasElement(int element) const = 0;          // on any card that may come
    virtual int freeRefreshes() const { return 0; }
    virtual void countRefresh() const {}

    bool isForTowers = false;
    std::string_view firstHint;  // a key: whether the hand has pointed at a card once
    int refreshSource = 0;       // of the payment
    std::string_view refreshAdvert;

protected:
    ~Deck() = default;
};

const Deck& heroDeck();
const Deck& towerDeck();
