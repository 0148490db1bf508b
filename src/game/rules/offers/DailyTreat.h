#pragma once

// Free once a day, and then a few times for an advert each, with a pause between them.
class DailyTreat {
public:
    // The settings that count what was taken today and tell when the next advert may come.
    constexpr DailyTreat(int takenToday, int nextAdvert, int adverts)
        : takenToday(takenToday), nextAdvert(nextAdvert), adverts(adverts) {}

    bool isFree() const;
    int advertsLeft() const;
    int opensAt() const;  // Unix seconds, for the next advert

    // Each books one, and answers whether it was due.
    bool takeFree() const;
    bool takeForAdvert() const;

private:
    int takenToday, nextAdvert, adverts;
};
