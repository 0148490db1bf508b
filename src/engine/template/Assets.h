#pragma once
#include <string_view>

#include "engine/object/OwnedCall.h"

class Template;
struct Picture;

// The one gate to what the package holds, by content path: "Assets/x/y.prefab" is the file assets/x/y.prefab,
// and "x/y" is short for it. There are Assets::get<Template> and <Picture>, and the same two for load.
namespace Assets {
// Now. A template is read if need be; a picture shows as soon as its page is there. What is missing is logged
// once; there is no such template then, but a stand-in for the picture.
template <class T>
const T* get(std::string_view path);

// What is already loaded answers inside the call, anything new in a later frame, in the order of the
// requests. What can't be loaded answers with none. Nothing answers once the owner is gone.
template <class T>
void load(std::string_view path, OwnedCall<const T*> done);

// Between two scenes: who asks for a template from now on waits for a later frame again.
void releaseAll();

template <>
const Template* get(std::string_view path);
template <>
const Picture* get(std::string_view path);
template <>
void load(std::string_view path, OwnedCall<const Template*> done);
template <>
void load(std::string_view path, OwnedCall<const Picture*> done);
}  // namespace Assets
