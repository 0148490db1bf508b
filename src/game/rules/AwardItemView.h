#pragma once
#include <string>
#include <string_view>

#include "engine/object/Object.h"

class Image;
class Text;

// The cell in which every list shows what the player gets, pays or has: its icon in the frame of its quality.
class AwardItemView : public Component {
public:
    FIELDS(frame, icon, Count)
    void InitWithString(std::string_view reward);  // one entry, see player/rewards.h
    void InitAwardItem(int id, int count);
    void InitEquipItem(int id, int quality);
    void InitArtiItem(int id, int quality);
    void InitGemItem(int part, int quality, int entry);
    void InitPetItem(int id);

private:
    void show(std::string_view family, std::string_view iconName, int quality, std::string_view label = "");

    Image* frame = nullptr;
    Image* icon = nullptr;
    Text* Count = nullptr;
};
