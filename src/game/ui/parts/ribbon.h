#pragma once

class Text;

// Gives the ribbon on which this title stands the colour of a quality, 1 to 7.
void colourRibbon(Text& title, int quality);
