#pragma once
#include <string>
#include <vector>

#include "game/growth/AttributeSet.h"

// A pet, or one of Wren's clothes; 0 is the coat that she came in. Both come for their own things, and rise
// star by star.
//     if (Companion::pet(3).raise()) ...
class Companion {
public:
    enum Kind { Pet, Skin };  // as panels are told
    static constexpr int highestStar = 5;

    constexpr Companion(int id, Kind kind) : id(id), kind(kind) {}
    static constexpr Companion pet(int id) { return {id, Pet}; }
    static constexpr Companion skin(int id) { return {id, Skin}; }
    static std::vector<Companion> all(Kind kind);  // that can be had
    constexpr bool operator==(const Companion&) const = default;

    std::string name() const;
    std::string figure() const;  // in Juese/
    std::string icon() const;    // of icons::pet or icons::skin
    int star() const;            // 0: not ours
    // What it gives the hero at a star, "attribute|value,...": for those that are not ours, what it would.
    std::string gifts(int star) const;
    AttributeSet changeByStar() const;  // what the next one adds
    // What clothes lend in battle: a row of SkillTable; 0: nothing. For pets see PetMng::GetPetSkill.
    static int GetDressUpSkill(int skin, int star);

    std::string price() const;  // of its next star, see player/rewards.h; empty: it has them all
    // Pays and gives the next star; the first one brings it. If not, the player has been told what is
    // missing.
    bool raise() const;

    // One pet comes along, and one coat is worn.
    bool isChosen() const;
    void choose(bool comesAlong) const;

    int id;
    Kind kind;

private:
    template <class Column>
    auto read(int star, Column column) const;
    int starSetting() const;
    int choiceSetting() const;
    void takeSkillAlong() const;
};
