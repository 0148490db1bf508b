#pragma once
#include <string>

class Object;

// Wren, Kettle and the pets are made of limbs: see prefabs/figures/Limb.
namespace limbs {
// The rim around the figure, which tells in the crowd of a battle that it is one of ours.
void showRims(Object& figure, bool isShown = true);
// Gives a limb another drawing, with the outline and rim that belong to it.
void redraw(Object& limb, const std::string& drawing);
}  // namespace limbs
