#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "engine/object/Object.h"
#include "game/player/rewards.h"

class Button;
class Image;
class Text;
struct Picture;
struct SaveArtiTable;
struct SaveEquipTable;
struct SaveGemTable;

// The cell in which every list shows what the player gets, pays or has: its icon in the frame of its quality.
// A tap says what it is.
class AwardItemView : public Component {
public:
    FIELDS(frame, icon, grade, Count, pitchOn, lockIcon, img_part, deed, subQuality, title, btn)

    // ---- each of these shows something else from now on ----
    // One entry, see player/rewards.h. isSelfChoose: it is one of several to choose from.
    void InitWithString(std::string_view reward, bool isSelfChoose = false);
    void InitAwardItem(int id, int count, bool isPick = false, bool isLock = false);
    void InitEquipItem(int id, int quality, int uid = 0);  // with the level of that player's slot
    void InitEquip(const SaveEquipTable& equip, int uid = 0);
    void InitArtiItem(int id, int quality);
    void InitArtiItem(const SaveArtiTable& arti);
    void InitGemItem(int part, int quality, int entry);
    void InitGem(const SaveGemTable& gem);
    void InitPetItem(int id);
    void InitSkinItem(int id);
    void InitAttribute(int id, int value);  // of ChallengeAttrTable

    static const Picture* deedOf(
        int entry);  // of a gem: whom it helps, a tower or Kettle, or else what it gives

    int quality() const { return shownQuality; }  // 1 to 7

    // ---- how it is used ----
    void SetState(bool isPick, bool isLock);
    void SetNoTouch(bool noTouch);
    void SetCount(std::string_view words);                                // instead of how many there are
    void SetMissing();                                                    // the player does not have it yet
    void onTap(std::function<void()> call) { ownTap = std::move(call); }  // instead of saying what it is
    void CanUse(bool canUse) { m_CanUse = canUse; }                       // boxes open

private:
    void onStarted() override;
    void onDestroyed() override;
    void show(rewards::Kind kind, int id, const Picture* picture, int quality);
    std::string name() const;  // of what is shown; gems have none
    void showGrade(int number);
    void tapped();
    void describe();
    void describeArtifact() const;

    rewards::Kind itemType{};
    int itemId = 0;
    int shownQuality = 1;
    int itemCount = 0;  // the quality of equipment and gems, or how much of an attribute
    int itemArg = 0;    // the slot of a gem
    int m_OwnSeq = 0;   // of a gem that the player has
    bool m_CanUse = false;
    std::string selfChooseItem;  // empty: there is nothing to choose
    std::function<void()> ownTap;

    Image* frame = nullptr;
    Image* icon = nullptr;
    Image* grade = nullptr;
    Text* Count = nullptr;  // or the level of equipment
    Object* pitchOn = nullptr;
    Object* lockIcon = nullptr;
    Image* img_part = nullptr;   // of a gem: its slot, on a ground in the colour of the quality
    Image* deed = nullptr;       // of a gem: whom it helps, or with what
    Text* subQuality = nullptr;  // steps above the quality, on their badge
    Text* title = nullptr;       // its name, where that is told
    Button* btn = nullptr;
};
