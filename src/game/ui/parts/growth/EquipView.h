#pragma once
#include <string>

#include "engine/object/Component.h"

class EquipItemCtrl;
class Image;
class Template;
class Text;
struct Picture;
struct EquipTable;
struct SaveEquipTable;

// All that there is to know about a piece of equipment, and how it does against what we wear. See
// prefabs/layouts/EquipDialog.
class EquipView : public Component {
public:
    FIELDS(ribbon, equipName, item, rank, rankText, slotText, damageTypeImage, damageTypeText, des, worn,
           attrText, now, arrow, next, swords, power, peculs, pecul)
    // One that somebody has, or with Id 0 any of its kind.
    void show(const SaveEquipTable& piece, int uid = 0);
    // What a grade from 2 to 6 adds, in words; empty for others.
    static std::string extraText(const EquipTable& kind, int grade);
    static const Picture* signOf(const EquipTable& kind);  // for what it gives: attack or health

private:
    void showKind(const EquipTable& kind, const SaveEquipTable& piece);
    void showDamageType(int skill);
    void showPower(int more);
    void showValue(const EquipTable& kind, const SaveEquipTable& piece, int uid);

    Image* ribbon = nullptr;
    Text* equipName = nullptr;
    EquipItemCtrl* item = nullptr;
    Image* rank = nullptr;
    Text* rankText = nullptr;
    Text* slotText = nullptr;
    Image* damageTypeImage = nullptr;
    Text* damageTypeText = nullptr;
    Text* des = nullptr;

    // ---- its main value, and that of the worn piece ----
    EquipItemCtrl* worn = nullptr;
    Text* attrText = nullptr;
    Text* now = nullptr;
    Object* arrow = nullptr;
    Text* next = nullptr;
    Object* swords = nullptr;
    Text* power = nullptr;  // of all that it does, more or less than with the worn one

    Object* peculs = nullptr;  // what each grade adds
    const Template* pecul = nullptr;
};
