#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "pack/tables/checks.h"
#include "pack/tables/translations.h"

namespace {
// All that the game asks for by number.
const NumberList tips{
    {1, 2},       {4, 5},       {8, 10},      12,           14,           {19, 20},     {22, 23},
    {27, 32},     {34, 44},     {48, 49},     51,           {58, 63},     {72, 75},     {77, 82},
    87,           91,           {95, 96},     {104, 116},   {118, 123},   {125, 129},   {130, 140},
    {144, 146},   {150, 152},   155,          161,          {176, 178},   {184, 186},   190,
    192,          {198, 207},   {210, 211},   {215, 216},   {223, 231},   {233, 238},   240,
    {245, 249},   253,          {255, 256},   1001,         {1004, 1008}, 1013,         {1021, 1022},
    {1039, 1042}, 1044,         1047,         1049,         1053,         1073,         {1076, 1077},
    {1079, 1080}, 1082,         {1085, 1090}, 1092,         1096,         {1098, 1101}, {1106, 1108},
    1111,         {1114, 1115}, 1120,         1122,         1124,         {1127, 1136}, {1138, 1142},
    {1144, 1145}, 1148,         1150,         1155,         {1157, 1158}, 1162,         1166,
    {1168, 1178}, {1180, 1181}, 1184,         {1187, 1188}, 1190,         {1196, 1201}, {1204, 1206},
    1216,         {1219, 1221}, {1223, 1225}, 1233,         1236,         1238,         1241,
    {1244, 1246}, 1249,         {1251, 1252}, 1259,         {1261, 1262}, {1264, 1266}, {1270, 1272},
    1278,         {1283, 1284}, {1286, 1287}, {1292, 1293}, 1304,         1308,         {1313, 1314},
    {1328, 1330}, {1336, 1338}, {1341, 1342}, 1345,         {1348, 1349}, {1353, 1354}, 1359,
    1363,         1365,         1368,         {1375, 1377}, 1379,         {1383, 1384}, {1391, 1392},
    1398,         1401,         1403,         {1405, 1406}, {1408, 1410}, 1416,         {1422, 1423},
    {1426, 1427}, 1430,         {1432, 1434}, {1438, 1445}, {1447, 1452}, 1454,         1461,
    1467,         {1469, 1470}, 1475,         {1477, 1479}, 1488,         {1490, 1497}, 1500,
    1504,         {1506, 1513}, {1516, 1522}, 1524,         {1527, 1530}, {1538, 1543}, {1545, 1546},
    1554,         {1558, 1564}, 1566,         {1568, 1569}, {1577, 1578}, 1583,         1587,
    1595,         {1600, 1601}, {1605, 1606}, {1608, 1609}, {1611, 1613}, {1616, 1633}, {1635, 1636},
    {1650, 1653}, 1700};

void checkRedDots(const Rows& dots, const WrittenTable& written) {
    const auto hasEnd = [&](const Rows::Row& row) {
        const Rows::Row* parent = &row;
        for (std::size_t steps = 0; parent; parent = written.find(dots.cell(*parent, "ParentId").text))
            if (++steps > written.rows.size()) return false;
        return true;
    };
    dots.countsUp("Id").number(95, many).column("ParentId", noneOr(idIn("RedDotTable")));
    dots.column("ParentId", noneOr(idIn("UnlockFuncTable")));  // it shows nothing while that row is closed
    dots.each("is its own parent in the end", hasEnd);
}

// Every translated column of every row has an English text, and all texts belong to a row.
void checkLanguages(Rules& rules) {
    const Texts& texts = rules.content.texts;
    std::set<std::string> shown;
    for (const auto& [name, table] : rules.content.all()) {
        for (std::size_t place = 0; place < table.columns.size(); ++place) {
            if (!table.columns[place].isTranslated()) continue;
            std::vector<std::string> lacking;
            for (const Rows::Row& row : table.rows) {
                const std::string text = Texts::nameIn(row[place].text);
                shown.insert(text);
                if (!text.empty() && texts.find("zh", text).empty()) lacking.push_back(text);
            }
            if (!lacking.empty())
                rules.report(
                    fmt::format("texts/en.tsv: {} texts are missing from {} on", lacking.size(), lacking[0]));
        }
    }
    for (const auto& [name, text] : texts.in("en"))
        if (!shown.contains(name)) rules.report(fmt::format("texts/en.tsv: no row shows {}", name));
}

void checkTranslations(Rules& rules) {
    const Texts& texts = rules.content.texts;
    for (const std::string_view language : languages) {
        if (language == "en") continue;
        Problems problems;
        checkTranslation(texts, language, problems);
        for (std::string& problem : problems) rules.report(std::move(problem));
        const std::vector<std::string> lacking = textsToCome(texts, language);
        if (!lacking.empty() && !texts.isUnfinished(language))
            rules.report(fmt::format(
                "texts/{}.tsv: {} texts are missing, such as {}. Until they come, say at its top that "
                "\"English stands in for what is missing here\"",
                language, lacking.size(), lacking[0]));
    }
}
}  // namespace

void checkTexts(Rules& rules) {
    rules.table("TipsTable").has("Id", tips);
    checkRedDots(rules.table("RedDotTable"), rules.content.table("RedDotTable"));
    for (const char* unread : {"FunAstage1Table", "FunAweaponTable", "TriggerpackTable", "SoundTable"})
        rules.optional(unread).number(0);
    checkLanguages(rules);
    checkTranslations(rules);
}
