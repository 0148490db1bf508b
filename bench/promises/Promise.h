#pragma once
#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "game/battle/trial/FieldTrial.h"
#include "game/growth/GemMng.h"

inline constexpr int quillTower = 1;

// What a text lets expect of something, and the two trials that show what comes of it.
struct Promise {
    static constexpr double noticeable = 0.05;  // where the text names no number
    std::string name, text;
    FieldTrial::Meter meter = FieldTrial::HeroDamage;
    double share = 0.0;             // by which the meter shall grow
    std::string without{}, with{};  // trials; none while nobody knows where to see it
    std::optional<double> came{};   // the share that it grew by, where that shows without a battle
};

// Whoever gives an attribute, or lacks it, and how she comes by that; see FieldTrial.
struct Gift {
    std::string name{};
    std::function<void()> own{};
    std::function<void(GameCtrl&)> prepare{};
};

// All that is promised to a player, and how to try it. Many promises share a trial.
struct Promises {
    std::vector<Promise> all;
    std::map<std::string, FieldTrial> trials;

    void addSkills();
    void addHabits();
    void addJewels();
    void addGear();
    void addCompanions();
    void addCoatSkills();
    void addCards();
    void addAntiques();
    void addKettle();
    void addIdeas();
    void addGarden();

    // To Wren, to Kettle or to a tower, as jewels name them.
    void addGift(const std::string& text, int attribute, double value, const Gift& gift,
                 const Gift& without = {}, int owner = gemTargets::hero);
};
