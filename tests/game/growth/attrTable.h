#pragma once

// For all tests alike, since the game reads this table once.
inline constexpr const char* attrTable = R"(
    create table AttrTable (Id integer primary key, InitValue, IsRate, SubAttr, PowerType, Power);
    insert into AttrTable values (1, 40, 0, 17, 0, 20), (2, 1600, 0, 0, 0, 1), (4, 0, 1, 0, 0, 0),
        (17, 0, 1, 0, 0, 0), (18, 0, 1, 0, 0, 0), (162, 0, 1, 0, 0, 0), (119, 0, 0, 0, 2, 1000),
        (166, 0, 1, 0, 0, 0), (168, 0, 0, 0, 0, 0), (201, 1, 0, 202, 0, 0), (202, 1, 0, 201, 0, 0);)";
