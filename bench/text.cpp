// Times of setting texts, each warm, and of drawing the field of a letter that was never shown.
#include <chrono>
#include <cstdio>

#include "engine/text/TextLayout.h"
#include "engine/text/distanceField.h"

namespace {
// Work is handed the number of its run. Run 0 is done twice, once untimed and once timed, and the
// result is the mean of the timed runs, so times must be above 0.
template <class Work>
void report(const char* name, int times, Work work) {
    using Clock = std::chrono::steady_clock;
    work(0);  // fonts are opened and letters drawn when they are needed first
    const auto start = Clock::now();
    for (int i = 0; i < times; ++i) work(i);
    const std::chrono::duration<double, std::micro> passed = Clock::now() - start;
    std::printf("%s %.2f us\n", name, passed.count() / times);
}

void reportText(const char* name, const char* text, const TextStyle& style, Vec2 box) {
    report(name, 5000, [&](int) { TextLayout::make(text, style, box); });
}

// The runs go through neighbouring code points: from U'A' with 26, run 25 draws U'Z'. Finding the
// font and the glyph is timed along with the drawing. The untimed run has already drawn the first
// letter once.
void reportLetters(const char* name, Name font, char32_t first, int count) {
    DistanceField field;
    report(name, count, [&](int i) {
        const char32_t letter = first + static_cast<char32_t>(i);
        const Font& from = fontsFor(font).fontFor(letter, nullptr);
        drawField(from, from.glyph(letter), field);
    });
}
}  // namespace

int main() {
    const TextStyle body;
    TextStyle title;
    title.font = "title";
    title.outline = 0.1f;
    reportText("latin-label", "Start battle", title, {200.0f, 60.0f});
    reportText("damage-number", "1234", title, {});
    // Run 75 writes "01:15", and the 5000 runs end at "23:19" in their second hour. The first 3600
    // texts all differ; from run 3600 on they begin again at "00:00". Five letters and the closing
    // zero fit into the eight bytes.
    report("changing-clock", 5000, [&](int i) {
        char clock[8];
        std::snprintf(clock, sizeof clock, "%02d:%02d", i / 60 % 60, i % 60);
        TextLayout::make(clock, title, {200.0f, 60.0f});
    });
    reportText("latin-paragraph",
               "Heroes learn <color=#FFC42E>three skills</color> at most. Towers stand until the last wave "
               "has been beaten back, and the dragon rests when nobody needs it.",
               body, {300.0f, 0.0f});
    reportText("chinese-paragraph",
               "勇敢的英雄守护着三座塔，击退一波又一波的敌人。巨龙从天而降，与大家一起战斗到最后一刻，胜利之"
               "后城市将再次繁荣。",
               body, {300.0f, 0.0f});
    reportText("arabic-paragraph",
               "البطل الشجاع يدافع عن 3 أبراج (Lv. 5)، ثم يهاجم التنين ويحصل على 1,250 قطعة ذهبية.", body,
               {300.0f, 0.0f});
    reportLetters("new-latin-letter", "title", U'A', 26);
    reportLetters("new-arabic-letter", "body", U'\u0627', 20);
    reportLetters("new-chinese-letter", "body", U'\u4E00', 500);
}
