#pragma once

struct WayToGrow;

// Leads to what makes the player stronger, with a hand on the button that does it.
void follow(const WayToGrow& way);  // in the city
// As soon as it is there. Once he has grown, he is led back to where his next try begins.
void followInCity(const WayToGrow& way);
bool isLedInCity();  // and has not arrived yet
bool isHandOut();    // it points, or looks for where to point
