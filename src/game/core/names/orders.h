#pragma once

// Which canvas something is shown on; the higher one lies in front.
namespace orders {

inline constexpr int page = 0;        // the city's pages
inline constexpr int menu = 10;       // of the city; it stays like its pages
inline constexpr int overPage = 200;  // opened from the role page
inline constexpr int arena = 300;     // also the battle's tutorial; stays when all panels are removed
inline constexpr int speech = 800;
inline constexpr int panel = 999;   // unless another one fits better
inline constexpr int popUp = 1009;  // rewards, hints, details
inline constexpr int finger = 1010;
inline constexpr int advertPrompt = 1019;
inline constexpr int messageBox = 1029;
inline constexpr int loading = 9999;
inline constexpr int phoneSheet = 10009;  // what the phone itself asks

}  // namespace orders
