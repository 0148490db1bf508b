#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/object/Event.h"

// Scenes are templates: "MainCityScene" is assets/Scenes/MainCityScene.prefab. The attribute pictures="city
// icons" of its top element names the groups of pictures that have to be there before it begins; others come
// when somebody asks for one of their pictures. Before a scene is loaded, all go that neither it names nor
// the active one has asked for.
namespace Scenes {
// Told with its name once a scene has taken the place of the one before.
inline constexpr Event<std::string> loaded{"SceneLoaded"};

// Loads it and changes to it as soon as it is ready. False when there is no such scene, which is logged: the
// old one stays.
bool load(std::string_view name);
// Loads it, but nothing in it starts before activate(). It may need more pictures than its template names.
bool prepare(std::string_view name, const std::vector<std::string>& moreGroups = {});
float progress();  // of that, from 0 to 1; 1 when nothing is being loaded
void activate();   // at the end of the first frame in which it is ready

const std::string& active();
}  // namespace Scenes
