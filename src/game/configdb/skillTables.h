#pragma once
#include "game/configdb/columns.h"

// Skills of the hero, effects and attributes.

// One level of a skill of the hero. The hero has one skill of each Type. Damage: a factor on the attack. Cd,
// Interval, Duration: seconds; a Cd of 0 is for what stays. DamageType: elements 1 to 6 with commas. NoRand:
// never offered as new. NeedAttr, NeedSkill: the passive and the skill that this level asks for.
// Worth: what it deals a second against a usual crowd, in attacks of the hero.
struct SkillTable {
    COLUMNS((int, Id), (LocalText, Name), (std::string, DamageType), (LocalText, Des), (std::string, Icon),
            (int, Type), (int, Level), (int, UnlockLevel), (int, NoRand), (int, BulletCount),
            (float, MoveSpeed), (float, Cd), (float, Interval), (float, Damage), (float, Scale),
            (float, Range), (int, Penetrate), (float, Duration), (int, NextSkillId), (int, PreSkillId),
            (int, NeedAttr), (int, NeedSkill), (int, MainPrefab), (int, HitPrefab), (float, Worth),
            (int, GoodFor))
};

// One level of a passive skill, which raises one attribute: ids up to 1015 by a share of it, the others by
// Value itself.
struct PassiveSkillTable {
    COLUMNS((int, Id), (int, Level), (LocalText, Name), (LocalText, Des), (std::string, Icon),
            (int, UnlockLevel), (int, AttrId), (float, Value), (int, UpgradeSkill), (int, PreSkillId))
};

// Something that flies, bursts or glows: its template below Assets/Skill/prefabs and the sound heard with it.
struct SkillPrefabTable {
    COLUMNS((int, Id), (std::string, Effect), (int, EffectLow), (std::string, Sound))
};

// An attribute of hero, dragon, towers or pets. IsRate: it is a share, written as percent in other tables.
// SubAttr: the rate that scales it. Power: combat power of 1; of any amount with PowerType 2.
struct AttrTable {
    COLUMNS((int, Id), (float, InitValue), (int, IsRate), (int, SubAttr), (int, PowerType), (int, Power),
            (LocalText, Name))
};

// A gift for good for a stage won at a higher difficulty. Type: the badge behind its icon.
struct ChallengeAttrTable {
    COLUMNS((int, Id), (int, Type), (int, AttrId), (std::string, Icon), (std::string, Name),
            (std::string, Describe))
};

// A rule of the daily challenge: two of Type 1 make it harder, one of another type makes it easier.
struct ChallengeEffectTable {
    COLUMNS((int, Id), (LocalText, Name), (LocalText, Des), (int, Value1), (int, Value2), (int, Type),
            (std::string, Icon))
};
