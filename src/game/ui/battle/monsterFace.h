#pragma once
class Image;
struct EnemyTable;

// In the middle of the picture, also that of somebody who flies above his feet.
void showFace(Image& place, const EnemyTable& monster);
