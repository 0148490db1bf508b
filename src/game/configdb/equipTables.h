#pragma once
#include "game/configdb/columns.h"

// Equipment and skins.

struct EquipTable {
    COLUMNS((int, Id), (LocalText, Name), (int, MinQuality), (int, Grade), (int, Type), (std::string, Icon),
            (LocalText, Des), (int, SkillId), (int, Attr), (int, Weight), (std::string, Attr1),
            (std::string, Value1), (LocalText, Attr2), (std::string, Value2), (LocalText, Attr3),
            (std::string, Value3), (LocalText, Attr4), (std::string, Value4), (LocalText, Attr5),
            (std::string, Value5), (LocalText, Attr6), (std::string, Value6))
};

struct EquipQualityTable {
    COLUMNS((int, Id), (int, UpQuality), (int, SubIndex), (int, MaxLevel), (int, Atk), (int, Hp), (int, AtkA),
            (int, HpA), (int, AtkS), (int, HpS), (int, LevelBaseAtk), (int, LevelBaseHp), (int, CombineType),
            (int, NeedCount), (int, CombineTypeS), (int, NeedCountS))
};

struct EquipLevelUpTable {
    COLUMNS((int, Id), (int, Gold), (int, Print))
};

// The hero's clothes Id with so many stars (Level).
struct SkinUpgradeTable {
    static constexpr int keyColumns = 2;
    // Consume: "1|item|count" for this star. Who wears them may use ReplaceSkill instead of Skill;
    // BulletCount to Duration are added to what that skill does. Attr: "attribute|value", rates in percent.
    // Battle: power.
    COLUMNS((int, Id), (int, Level), (ChineseText, Name), (std::string, Consume), (int, Skill),
            (int, ReplaceSkill), (int, BulletCount), (float, MoveSpeed), (float, Cd), (float, Interval),
            (float, Damage), (float, Scale), (float, Range), (int, Penetrate), (float, Duration),
            (std::string, Attr), (int, Battle), (NumberedText, Des))
};
