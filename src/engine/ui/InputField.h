#pragma once
#include <string>

#include "engine/ui/UiPart.h"
#include "engine/ui/touch/Handlers.h"

class Text;
struct TextStyle;
enum class Key;

// One line that the player writes, in any script. Its part "text" shows it, "placeholder" is seen while it is
// empty.
class InputField final : public UiPart {
public:
    const std::string& text() const { return written; }
    void setText(std::string_view text);  // cut to the limit; tells onChange, as typing does
    void setLimit(int characters) { limit = characters; }
    int mostCharacters() const { return limit; }  // 0: as many as he likes
    void setPassword(bool isPassword);            // shows dots
    void setInteractable(bool isInteractable);

    bool isEditing() const { return editing; }
    void beginEditing();
    void endEditing();
    void onChange(std::function<void(const std::string&)> call) { changed.set(std::move(call)); }
    void onEditingEnded(std::function<void(const std::string&)> call) { ended.set(std::move(call)); }

    void visitFields(FieldVisitor& visitor) override;

private:
    void onCreated() override;
    void onDisabled() override { endEditing(); }
    void onPointerClick(const Pointer& pointer) override;
    Object& window();
    void addCaret(const TextStyle& style);
    Routine edit();
    void takeEvents();
    void takeKey(Key key);
    void insert(std::string_view text);
    void erase(std::size_t from, std::size_t to);
    void change(std::string text, std::size_t nextCaret);
    void show();
    void placeCaret();
    std::string shownText(std::size_t bytes) const;
    float widthOf(std::size_t bytes) const;

    Text* label = nullptr;
    Text* placeholder = nullptr;
    Object* caretMark = nullptr;
    Handlers<const std::string&> changed, ended;
    std::string written;
    std::size_t caret = 0;  // in bytes, between two characters
    int limit = 0;          // none
    bool isPassword = false;
    bool isUsable = true;
    bool editing = false;
};
