#pragma once

// Canvases for one thing each, see orders.h.
namespace orders {

inline constexpr int menu = 10;    // of the city; it stays like its pages
inline constexpr int arena = 300;  // also the battle's tutorial; stays when all panels are removed
inline constexpr int speech = 800;
inline constexpr int finger = 1010;
inline constexpr int advertPrompt = 1019;
inline constexpr int loading = 9999;
inline constexpr int phoneSheet = 10009;  // what the phone itself asks

}  // namespace orders
