#pragma once
#include <string>

#include "engine/text/TextLayout.h"
#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Handlers.h"

// Words in a rectangle. They are set anew only when something about them has changed.
class Text final : public Graphic {
public:
    Text() { isSolid = false; }

    const std::string& text() const { return words; }
    void setText(std::string_view text);
    // The theme's name for how it looks; what is set afterwards holds for this text alone.
    void setStyle(Name name);
    const TextStyle& style() const { return look; }
    void setStyle(const TextStyle& style);
    void setColor(const Color& color) override;
    void setSize(float size);
    void setAlign(Align align);

    Vec2 preferredSize(float width) override;  // no width: in one line
    int lineCount() { return layout().lineCount(); }
    const std::string* linkAt(Vec2 place);  // on the canvas
    const TextLayout& layout();             // as it is drawn

    void visitFields(FieldVisitor& visitor) override;

private:
    void onDraw(DrawList& list) override;
    template <class Value>
    void change(Value& value, const Value& next);
    void changed();
    bool isCutOff(const DrawList::State& state) const;

    std::string words;
    Name styleName;
    TextStyle look;
    TextLayout laidOut;
    Vec2 box;  // that it was laid out for
    float askedWidth = -1.0f;
    Vec2 answeredSize;  // for that width
    bool isStale = true;
    bool isMirrored = false;  // as it was drawn last
};

// Makes the links in the text on the same object react to taps.
class TextLinks final : public UiPart {
public:
    void onLink(std::function<void(const std::string& id)> call) { tapped.set(std::move(call)); }

private:
    void onCreated() override { object().findOrAdd<Text>().setCatchesTouches(true); }
    void onPointerClick(const Pointer& pointer) override;

    Handlers<const std::string&> tapped;
};
