#pragma once
#include "game/configdb/columns.h"

// Skills of the hero, effects and attributes.

struct SkillTable {
    COLUMNS((int, Id), (LocalText, Name), (std::string, DamageType), (LocalText, Des), (std::string, Icon),
            (int, Type), (int, Level), (int, UnlockLevel), (int, NoRand), (int, BulletCount),
            (float, MoveSpeed), (float, Cd), (float, Interval), (float, Damage), (float, Scale),
            (float, Range), (int, Penetrate), (float, Duration), (int, NextSkillId), (int, PreSkillId),
            (int, NeedAttr), (int, NeedSkill), (int, MainPrefab), (int, HitPrefab))
};

struct PassiveSkillTable {
    COLUMNS((int, Id), (int, Level), (LocalText, Name), (LocalText, Des), (std::string, Icon),
            (int, UnlockLevel), (int, AttrId), (float, Value), (int, UpgradeSkill), (int, PreSkillId))
};

struct SkillPrefabTable {
    COLUMNS((int, Id), (std::string, Effect), (int, EffectLow), (std::string, Sound))
};

struct AttrTable {
    COLUMNS((int, Id), (float, InitValue), (int, IsRate), (int, SubAttr), (int, PowerType), (int, Power),
            (LocalText, Name))
};

struct ChallengeAttrTable {
    COLUMNS((int, Id), (int, Type), (int, AttrId), (std::string, Icon), (std::string, Name),
            (std::string, Describe))
};

struct ChallengeEffectTable {
    COLUMNS((int, Id), (LocalText, Name), (LocalText, Des), (int, Value1), (int, Value2), (int, Type),
            (std::string, Icon))
};
