#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "game/growth/AttributeSet.h"

// What one pet has: the gifts of its star, and what it has learned.
class PetAttr {
public:
    explicit PetAttr(int petId, int uid = 0);
    float Attr(int attribute) const;

private:
    AttributeSet BaseAttr;
};

// The player's pets and what they learn.
namespace PetMng {
enum SortType { ById, BestFirst };
std::vector<int> GetPetList(int uid = 0, SortType sortType = ById);  // those that the player has
inline PetAttr GetPetAttr(int petId, int uid = 0) { return PetAttr(petId, uid); }
int GetPower();  // of all together
// What it lends in battle, or would with its next star: a row of PassiveSkillTable; 0: nothing.
int GetPetSkill(int petId, bool isRiseStar = false);

// ---- lessons, in two lines ----
inline constexpr int forPets = 1, forHero = 2;  // the types
// Of all levels so far, "attribute|value,...".
std::string GetPetTalentAllAttr(int type, int uid = 0);
// What a level costs; empty when there is none.
std::string_view GetCostItem(int level, int type);
bool canPayTalent(int type);  // the next level
// Pays the next level and gives it. If not, the player has been told what is missing.
bool UpgradeTalent(int type, bool isFree = false);
}  // namespace PetMng
