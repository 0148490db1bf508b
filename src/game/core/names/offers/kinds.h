#pragma once

namespace offers {

// IapTable::Type: what happens when it is bought, beside giving what it holds.
enum Type {
    Plain = 0,
    Purse = 1,  // of diamonds, twice as many the first time
    LevelPass = 2,
    StagePack = 3,
    Card = 4,  // pays each day
    PiggyBank = 5,
    ArtifactPoints = 8,
    Triggered = 9,
    Relay = 10,
    ArtifactRunPass = 11,
    Gold = 12,
    SevenDayCard = 13,
    Discount = 14,
    ChapterPass = 15,
    PetRunPass = 16,
    Newcomer = 17,
    FirstRecharge = 18
};

}  // namespace offers
