#pragma once
#include <string>
#include <vector>

#include "game/core/Question.h"
#include "game/growth/AttributeSet.h"
#include "game/growth/TimedAttack.h"

// Whom a gem helps, as GemTable says; other numbers are tower types.
namespace gemTargets {
inline constexpr int hero = 100;
inline constexpr int dragon = 101;
inline constexpr int all = 102;
}  // namespace gemTargets

// What gems do to whoever reads them.
struct GemEffects {
    AttributeSet attributes;
    std::vector<TimesAtk> timedAttack;
    std::vector<float> healthLosses;  // shares of the dragon's health at which they help him
};

// What the attributes are summed from. Each answers once it is there, and gives nothing until then.
namespace growthSources {
enum GemReader { TowerGems, HeroGems, DragonGems };

// ---- pets ----
inline Question<float(int petId, int attribute, int uid)> petAttribute{"petAttribute"};
inline Question<std::string(int uid)> heroTalents{"heroTalents",
                                                  isOptional};  // of the pasture: "attribute|value,..."
inline Question<int()> petPower{"petPower"};

// ---- equipment: writes its main attribute, returns the others ----
inline Question<AttributeSet(int equipId, int quality, AttributeSet& main, int uid)> equipAttributes{
    "equipAttributes"};

// ---- gems, by their row of GemTable ----
struct GemBase {
    int attribute = 0, value = 0;
};
inline Question<GemBase(int entry, int quality, int part)> gemBase{"gemBase"};
inline Question<std::string(int entry, int quality)> gemValue{"gemValue"};
inline Question<void(int entry, int quality, GemReader reader, GemEffects& effects)> addGemEffects{
    "addGemEffects"};
}  // namespace growthSources
