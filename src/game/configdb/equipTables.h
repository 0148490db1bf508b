#pragma once
#include "game/configdb/columns.h"

// Equipment and skins.

// Something to wear in slot Type, 1 weapon, 2 hat, 3 coat, 4 gloves, 5 boots, 6 ring.
struct EquipTable {
    // MinQuality: from 4 on it is special, and with Grade 2 the best of its slot. SkillId: what a weapon
    // does. Attr: 1 gives attack, 2 health. Weight: how often it is drawn. Value1 to Value6,
    // "attribute|value", are added from that grade on; Attr2 to Attr6 tell it.
    COLUMNS((int, Id), (LocalText, Name), (int, MinQuality), (int, Grade), (int, Type), (std::string, Icon),
            (LocalText, Des), (int, SkillId), (int, Attr), (int, Weight), (std::string, Attr1),
            (std::string, Value1), (LocalText, Attr2), (std::string, Value2), (LocalText, Attr3),
            (std::string, Value3), (LocalText, Attr4), (std::string, Value4), (LocalText, Attr5),
            (std::string, Value5), (LocalText, Attr6), (std::string, Value6))
};

// A quality of things to wear: UpQuality is its grade, SubIndex the steps above it.
struct EquipQualityTable {
    // MaxLevel: how far it lets its slot rise. Atk and Hp, with A for special things and S for the best;
    // LevelBaseAtk and LevelBaseHp: for each level of the slot. To fuse it into the next quality takes
    // NeedCount more of the same kind (CombineType 1) or slot (2); the columns with S are for special things.
    COLUMNS((int, Id), (int, UpQuality), (int, SubIndex), (int, MaxLevel), (int, Atk), (int, Hp), (int, AtkA),
            (int, HpA), (int, AtkS), (int, HpS), (int, LevelBaseAtk), (int, LevelBaseHp), (int, CombineType),
            (int, NeedCount), (int, CombineTypeS), (int, NeedCountS))
};

// What it costs to raise a slot to level Id, in gold and in patterns of that slot.
struct EquipLevelUpTable {
    COLUMNS((int, Id), (int, Gold), (int, Print))
};

// The hero's clothes Id with so many stars (Level).
struct SkinUpgradeTable {
    static constexpr int keyColumns = 2;
    // Consume: "1|item|count" for this star. Who wears them may use ReplaceSkill instead of Skill;
    // BulletCount to Duration are added to what that skill does. Attr: "attribute|value", rates in percent.
    // Battle: power.
    COLUMNS((int, Id), (int, Level), (LocalText, Name), (std::string, Consume), (int, Skill),
            (int, ReplaceSkill), (int, BulletCount), (float, MoveSpeed), (float, Cd), (float, Interval),
            (float, Damage), (float, Scale), (float, Range), (int, Penetrate), (float, Duration),
            (std::string, Attr), (int, Battle), (LocalText, Des))
};
