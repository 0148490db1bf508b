#pragma once

// What something is to be had for.
struct Price {
    enum Kind { Free, Things, Advert, Money };

    static Price free() { return {}; }
    static Price things(int item, int count) { return {Things, item, count}; }  // see names/items.h
    static Price advert() { return {Advert}; }
    static Price money(int offer) { return {Money, offer}; }  // a row of IapTable

    // Money, diamonds and what they buy, and sweets, of which a day brings three: nobody shall give them by a
    // tap that was meant for something else. Levels for gold may be raised quickly, and an advert costs
    // nothing.
    bool isDear() const;

    Kind kind = Free;
    int id = 0;
    int count = 0;
};
