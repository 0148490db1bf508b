/*
 * Tests how text is laid out and drawn: which letters the fonts have, where lines break, and how
 * tags, links and right-to-left text are treated. The layouts come from TextLayout::make() and are
 * judged by size, line count and the places of links; one test draws into an offscreen window and
 * looks at pixels. Positions count from the middle of the layout, with y going up. The language is
 * a setting shared through Fonts, so the fixture sets it back to English after each test.
 */
#include "engine/text/TextLayout.h"

#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "engine/render/Renderer.h"
#include "engine/text/Font.h"
#include "engine/text/Fonts.h"

namespace {
// A size of zero sets no limit, so a text keeps its natural width and breaks at its own line ends
// alone.
constexpr Vec2 anyPlace{0.0f, 0.0f};

struct Sentence {
    const char* language;
    const char* text;
};
// Many of these carry letters that a plain Latin font may lack, such as the German ẞ, the Serbian
// љ or the Hebrew vowel points, since a simple phrase would hide a gap.
constexpr Sentence sentences[]{
    {"en", "The brave hero defends 3 towers – “quickly”, for €5!"},
    {"zh-Hans", "勇敢的英雄守护着三座塔，击退敌人……“快！”"},
    {"zh-Hant", "勇敢的英雄守護著三座塔，擊退敵人……「快！」"},
    {"ja", "勇敢な英雄が3つの塔を守り、ドラゴンと戦う。"},
    {"ko", "용감한 영웅이 탑 3개를 지키고 적을 물리칩니다."},
    {"pt", "O herói não abandona três torres à noite; avança já!"},
    {"ru", "Храбрый герой защищает три башни, ёж ждёт объявления."},
    {"ar", "البطل الشجاع يدافع عن ٣ أبراج، ثم يهاجم التنين؟"},
    {"be", "Адважны герой абараняе тры вежы, ў небе дракон і цмок."},
    {"bg", "Смелият герой защитава три кули, ѝ още щит."},
    {"cs", "Příšerně žluťoučký kůň úpěl ďábelské ódy, ťuk."},
    {"da", "Den modige helt værner tårnene, så øen er tryg på åen."},
    {"nl", "De dappere held beschermt drie torens, één draak én ĳs."},
    {"et", "Vapper kangelane kaitseb kolme torni, õhtu jõuab, šokk, žest."},
    {"fi", "Urhea sankari puolustaa kolmea tornia yöllä, älä pelkää."},
    {"fr", "Le héros à l’œil vif protège çà et là « trois » forêts où naît l’été."},
    {"de", "Der kühne Held schützt drei Türme, größer als „ÄÖÜ“ ẞ."},
    {"el", "Ο γενναίος ήρωας υπερασπίζεται τρεις πύργους· ΐ ΰ ώ;"},
    {"he", "עִבְרִית: הַגִּבּוֹר הָאַמִּיץ מֵגֵן עַל 3 מִגְדָּלִים!"},
    {"hu", "A bátor hős három tornyot véd: árvíztűrő tükörfúrógép."},
    {"is", "Hetjan ver þrjá turna, æðir áfram og sækir öxi í ýmsu."},
    {"id", "Pahlawan pemberani menjaga tiga menara dari naga."},
    {"it", "L’eroe coraggioso difende tre torri: perché è così, può già!"},
    {"lt", "Drąsus didvyris gina tris bokštus: įžūlūs šešėliai, ūkas, ėjo, ačiū."},
    {"no", "Den modige helten verner tre tårn på øya, ærlig talt."},
    {"pl", "Dzielny bohater broni trzech wież: zażółć gęślą jaźń, ćma, ńś."},
    {"ro", "Eroul viteaz apără trei turnuri și țara în zări, mâine."},
    {"sr", "Храбри јунак брани три куле, љубав, њива, ђак, ћуп, џак."},
    {"sk", "Statočný hrdina bráni tri veže: ľahký vŕšok, mĺkvy kôň, ďateľ."},
    {"sl", "Pogumni junak brani tri stolpe: češnja, žaba, škorec."},
    {"es", "¿El héroe defendió tres torres? ¡Sí, señor, aún más rápido!"},
    {"sv", "Den modiga hjälten försvarar tre torn på ön, så är det."},
    {"th", "วีรบุรุษผู้กล้าหาญปกป้องหอคอย 3 แห่งและต่อสู้เคียงข้างมังกร ที่นี่ น้ำ"},
    {"tr", "Cesur kahraman üç kuleyi korur: ığdır, İstanbul, şöyle, çağ."},
    {"uk", "Хоробрий герой захищає три вежі, її ґанок, об’єкт, є."},
    {"vi", "Người anh hùng dũng cảm bảo vệ ba ngọn tháp, đẩy lùi kẻ địch ở phía trước."},
};

class Texts : public testing::Test {
protected:
    ~Texts() override { Fonts::setLanguage("en"); }
};
}  // namespace

TEST_F(Texts, HaveAllFontsOfAllLanguages) {
    // Fails when a language gets lost from the list; a new one has to be counted here too.
    EXPECT_EQ(std::size(sentences), 36u);
    for (const auto& [language, text] : sentences) {
        Fonts::setLanguage(language);
        for (const char* font : {"title", "body"}) {
            TextStyle style;
            style.font = font;
            const TextLayout layout = TextLayout::make(text, style, {300.0f, 0.0f});
            EXPECT_EQ(layout.missingLetters(), 0) << language << " " << font;
            EXPECT_TRUE(layout.fits()) << language << " " << font;
            // Shows that the text is long enough for the width of 300 to matter, or the check
            // below would say little.
            EXPECT_GT(layout.lineCount(), 1) << language << " " << font;
            EXPECT_LE(layout.size().x, 301.0f) << language << " " << font;
        }
    }
    // U+F1234 lies in a private area of Unicode, so the fonts are expected to have no letter for
    // it, while a and b are found.
    EXPECT_EQ(TextLayout::make("a\U000F1234b", {}, anyPlace).missingLetters(), 1);
}

TEST_F(Texts, KeepWhatIsNoTag) {
    // Tags are judged by width: a rich text must measure the same as what readers see of it, laid
    // out with tags turned off.
    const auto width = [](const char* text, bool isRich) {
        TextStyle style;
        style.isRich = isRich;
        return TextLayout::make(text, style, anyPlace).size().x;
    };
    // Colours may be quoted, named, or have six or eight digits, and a tag may stay open. With #12
    // as colour, an unknown tag or a missing bracket, the text is shown as it is, closing tag
    // included. The Arabic case has a tag inside a word, whose letters must keep their joined
    // forms, or the width would differ.
    const std::pair<const char*, const char*> cases[]{
        {"<color=#FF0000>1</color>2", "12"},
        {"<color=\"green\">1<color=#00FF0080>2</color><u>3</u></color>4", "1234"},
        {"<link=shop>1</link><link=\"city\">2</link>", "12"},
        {"<color=red>12", "12"},
        {"مر<color=red>حبا</color>", "مرحبا"},
        {"<color=#12>1</color>2", "<color=#12>1</color>2"},
        {"1 < 2 > 1 <b>", "1 < 2 > 1 <b>"},
        {"<<u>1</u>", "<1"},
        {"12<color=red", "12<color=red"},
        {"</u>12<", "</u>12<"},
    };
    for (const auto& [text, seen] : cases) EXPECT_EQ(width(text, true), width(seen, false)) << text;
}

TEST_F(Texts, BreakBetweenWordsAndShrinkBeforeTheyBreakOne) {
    TextStyle style;
    style.size = 20.0f;
    // The natural width of this one word is the measure for the cases below.
    const float wide = TextLayout::make("Quillmarch", style, anyPlace).size().x;
    const auto linesWithin = [&](const char* text, float share) {
        const TextLayout layout = TextLayout::make(text, style, {wide * share, 0.0f});
        EXPECT_LE(layout.size().x, wide * share + 0.5f) << text;
        return std::pair(layout.lineCount(), layout.fits());
    };
    EXPECT_EQ(linesWithin("Quillmarch", 1.0f), std::pair(1, true));
    // Two lines come from the width and the third from the line end in the text.
    EXPECT_EQ(linesWithin("Quillmarch Quillmarch\nQuillmarch", 1.0f), std::pair(3, true));
    // At 0.82 of its width the word is made smaller and stays whole. At 0.5 that is no longer
    // enough, so it is broken in two and fits() says no.
    EXPECT_EQ(linesWithin("Quillmarch", 0.82f), std::pair(1, true));
    EXPECT_EQ(linesWithin("Quillmarch", 0.5f), std::pair(2, false));
    EXPECT_EQ(linesWithin("", 0.5f), std::pair(1, true));
    // Here the height is limited too, which has to hold the text to two lines.
    EXPECT_EQ(TextLayout::make("one line too many", style, {wide, 45.0f}).lineCount(), 2);
    // Not even one letter fits, yet each line takes one, so the layout comes to an end after
    // three.
    EXPECT_EQ(TextLayout::make("WWW", style, {0.01f, 0.0f}).lineCount(), 3);
}

TEST_F(Texts, LeaveNoWordAloneInTheMiddle) {
    const auto sizeOf = [](Align align, float width) {
        TextStyle style;
        style.align = align;
        return TextLayout::make("A hero guards the old gate", style, {width, 0.0f}).size();
    };
    // One unit less than the natural width, so the text needs a second line by the smallest
    // margin.
    const float almost = sizeOf(Align::Left, 0.0f).x - 1.0f;
    // Text on the left fills its first line as far as it goes. Centred text is balanced instead:
    // its wider line stays below 65 percent, so no single word is left for the second.
    EXPECT_GT(sizeOf(Align::Left, almost).x, almost * 0.8f);
    EXPECT_LT(sizeOf(Align::Center, almost).x, almost * 0.65f);
    EXPECT_EQ(sizeOf(Align::Center, almost).y, sizeOf(Align::Left, almost).y) << "in as many lines";
}

TEST_F(Texts, BreakWhereReadersExpectIt) {
    // Korean breaks at the space and not within a word, while Japanese and Thai have no spaces
    // here to go by. 71% stays whole, and a Chinese full stop may not begin a line, so the letter
    // before it goes down with it.
    const std::tuple<const char*, const char*, const char*> cases[]{
        {"en", "Start the ", "battle now"}, {"ko", "전투 ", "시작하기"},
        {"ja", "敵の", "ドラゴンと"},       {"ja", "が", "71%に。"},
        {"th", "ต่อสู้", "เคียงข้าง"},           {"zh-Hans", "击退敌", "人。"},
    };
    for (const auto& [language, first, second] : cases) {
        Fonts::setLanguage(language);
        const auto widthOf = [](std::string_view text, float width) {
            return TextLayout::make(text, {}, {width, 0.0f}).size().x;
        };
        // With room for just the longer half, the wanted break gives a widest line of about that
        // width; the 8 units allow for small differences.
        const float longer = std::max(widthOf(first, 0.0f), widthOf(second, 0.0f));
        EXPECT_NEAR(widthOf(std::string(first) + second, longer), longer, 8.0f) << language;
    }
}

TEST_F(Texts, TellWhichLinkIsTouched) {
    TextStyle style;
    style.size = 20.0f;
    const TextLayout layout = TextLayout::make("first\n<link=shop>second</link> third", style, anyPlace);
    ASSERT_EQ(layout.links().size(), 1u);
    const Vec2 middle = layout.links()[0].place.centre();
    // The link stands in the second line and before "third", so its middle is below and left of
    // the middle of the layout.
    EXPECT_LT(middle.y, 0.0f);
    EXPECT_LT(middle.x, 0.0f);
    ASSERT_NE(layout.linkAt(middle), nullptr);
    EXPECT_EQ(*layout.linkAt(middle), "shop");
    // Mirrored to the right the point meets "third", and mirrored upwards the first line; neither
    // is a link.
    EXPECT_EQ(layout.linkAt({-middle.x, middle.y}), nullptr);
    EXPECT_EQ(layout.linkAt({middle.x, -middle.y}), nullptr);

    const TextLayout hebrew = TextLayout::make("שלום <link=city>עולם</link>", style, anyPlace);
    ASSERT_EQ(hebrew.links().size(), 1u);
    EXPECT_LT(hebrew.links()[0].place.centre().x, 0.0f) << "the second word stands on the left";
}

TEST_F(Texts, KeepNumbersWholeFromRightToLeft) {
    // Sign and digit are links of their own, so that their places can be compared.
    for (const char* const number :
         {"<link=a>-</link><link=b>2</link>%", "<link=a>$</link><link=b>2</link>.99"}) {
        for (const char* const text : {"שלום: ", "مرحبا: "}) {
            const TextLayout layout = TextLayout::make(std::string(text) + number, {}, anyPlace);
            // Inside text that runs from right to left a number still runs from left to right,
            // with the sign on the left of its digit.
            EXPECT_LT(layout.links()[0].place.centre().x, layout.links()[1].place.centre().x)
                << text << number;
        }
    }
}

TEST_F(Texts, AreDrawnUprightWithTheirOutline) {
    // Has to come before the window is opened, because SDL chooses its video driver when video
    // starts; this one needs no display.
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    const Screen small{375, 667};
    const std::unique_ptr<Window> window = Window::open("test", &small);
    ASSERT_TRUE(window);
    Renderer renderer(*window);
    DrawList list;
    list.clear(small.canvas());
    TextStyle style;
    style.font = "title";
    style.size = 200.0f;
    style.outline = 0.1f;
    style.outlineColor = Color::rgb(0xFF0000);
    style.align = Align::Right;
    // An L is not the same upside down: its foot lies at the lower right, so a flipped picture
    // would show green at the wrong end.
    TextLayout::make("HEF<color=#00FF00>L", style, {700.0f, 0.0f}).draw(list, {});
    renderer.show(list);

    const Pixels image = renderer.capture();
    const Color black = Color::rgb(0), red = Color::rgb(0xFF0000), green = Color::rgb(0x00FF00);
    const auto colorAt = [&](float x, float y) {
        // Turns layout units into pixels: two units make one pixel, the origin is the middle of
        // 375 by 667, and y is turned over, as rows count downwards. The point (330, -53) gives
        // column 352 and row 360.
        return image.at(static_cast<int>(x / 2.0f + 187.5f), static_cast<int>(333.5f - y / 2.0f));
    };
    // At size 200 this is -68, which the checks below take as the lower edge of the L.
    const float foot = -0.34f * style.size;
    EXPECT_EQ(colorAt(330.0f, foot + 15.0f), green) << "the end of the foot";
    // The outline has to reach at least 10 units beyond the letter, while 110 units above the
    // edge, to the right of the stem, neither letter nor outline may be seen.
    EXPECT_EQ(colorAt(330.0f, foot - 10.0f), red) << "below it";
    EXPECT_EQ(colorAt(330.0f, foot + 110.0f), black) << "above it";
}

TEST_F(Texts, NameThePackageOfAMissingFont) {
    const Log::Catcher log;
    // Asking a font without a file for a letter has to give no instead of failing, and the third
    // value is the package that the message names.
    const Font lost({"truetype/lost.ttf", 0, "fonts-lost", 0.0f}, 99);
    EXPECT_FALSE(lost.has('A'));
    EXPECT_EQ(log.count("install the package fonts-lost"), 1);
}
