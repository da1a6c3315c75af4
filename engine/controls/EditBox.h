#pragma once

#include "draw/ColorLayer.h"
#include "draw/Sprite.h"
#include "text/Label.h"

#include <functional>
#include <string>

namespace engine {

// A field that a player types into. A touch elsewhere ends the editing before that touch is handed out.
class EditBox : public Node {
public:
    enum class Input { OneLine, SeveralLines, EmailAddress };
    enum class Event { Began, Changed, Return, Ended };

    EditBox();
    static RefPtr<EditBox> create(Size size, RefPtr<NineSlice> background = {});

    const std::string& text() const { return m_text; }
    void setText(std::string_view text); // reports nothing
    void setPlaceholder(std::string_view text);
    void setFont(std::string_view font, float size);
    void setPlaceholderFont(std::string_view font, float size);
    void setTextColor(Color3 color);
    void setPlaceholderColor(Color3 color);
    void setAlign(Align align);
    void setInput(Input input);
    void setMaxLength(int characters) { setMaxLength(characters, characters); } // 0 = none
    void setMaxLength(int characters, int letters); // which people count with their vowel signs
    bool isEnabled() const { return m_enabled; }
    void setEnabled(bool enabled);

    std::function<void(EditBox*, Event)> onEvent;

    bool isEditing() const;
    void beginEditing();
    void endEditing();
    static EditBox* editing(); // the one that has the keyboard, or none

    // From the program's keyboard, to the one that is being edited.
    void type(std::string_view text);
    void compose(std::string_view text); // what an input method is still at: seen, but no part of the text
    void eraseLast();
    void pressReturn();
    Rect caretOnStage() const;

    void onExit() override;
    void setSize(Size size) override;
    void visit(Renderer&, const Transform& parentTransform, float opacity) override;

private:
    bool init(Size size, RefPtr<NineSlice> background);
    template <class T, class... Args> friend RefPtr<T> createObject(Args&&... args);
    bool contains(Vec2 pointOnStage) const;
    void send(Event event);
    void change(std::string text);
    void showText();
    void place(Label& label);

    std::string m_text;
    std::string m_composed;
    RefPtr<NineSlice> m_background;
    RefPtr<Label> m_label;
    RefPtr<Label> m_placeholder;
    RefPtr<ColorLayer> m_caret;
    Align m_align = Align::Left;
    Input m_input = Input::OneLine;
    int m_maxLength = 0, m_maxLetters = 0;
    bool m_enabled = true;
};

} // namespace engine
