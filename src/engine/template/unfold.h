#pragma once
#include <optional>
#include <string_view>

#include "engine/storage/Element.h"

// A template as plain elements: what it extends and uses, repeats and families, styles and {values} are
// worked in. None when there is no such file and no family with that name.
std::optional<Element> unfoldTemplate(std::string_view path);
// Files are read anew from now on.
void forgetTemplateFiles();
// One from elsewhere, for the rest of the run. The same path again replaces it, and so it does one of the
// package.
void addTemplateFile(const std::string& path, std::string_view content);

// The members of a family, each with its name and its row's values filled in.
std::vector<Element> unfoldFamily(const Element& family);
