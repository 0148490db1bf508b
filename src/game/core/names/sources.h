#pragma once

// Why an item came or went: the first field of each line of the change log, which the server keeps. Those of
// presents, battles and growth stand in names/sources/.
namespace sources {

inline constexpr int spent = 0;  // in a panel without a source of its own

inline constexpr int debugPanel = 58;

}  // namespace sources
