#pragma once
#include <string>

// Shows one page of assets/prefabs/gallery, for the tour.
void openGallery(const std::string& page);
