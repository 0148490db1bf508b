#pragma once

// Debates against somebody who owns the same, for tours and measurements.
namespace sparring {
void choose();  // before the scene is loaded
}
