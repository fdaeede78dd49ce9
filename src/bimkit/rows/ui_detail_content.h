#pragma once

#include "bimkit/kit/ui_nest.h"
#include "bimkit/rows/ui_detail_full_content.h"
#include "platform/graphics/Label.h"
#include "platform/input/PressHandler.h"
#include "platform/time/Event.h"

namespace ui_corvane {

// A name and its value, with at most two lines each. If one of them is cut, a tap shows the complete texts,
// and another one hides them.
class ui_detail_content : public ui_nest, public PressHandler {
    Q_OBJECT
    Q_PROPERTY(Label *left MEMBER LeftTxt)
    Q_PROPERTY(Label *right MEMBER RightTxt)
    Q_PROPERTY(QQuickItem *line MEMBER LineIMG)

public:
    Event<bool> OnValueChanged_Left, OnValueChanged_Right; // raised when the row opens or closes
    void RemoveAllListeners() override;
    void _SwitchLanguage() override;

    QString LeftContent() const;
    void SetLeftContent(const Caption &caption);
    QString RightContent() const;
    void SetRightContent(const Caption &caption);
    void SetColorLine(const QColor &color);
    void SetColorOff(const QColor &color) { RightTxt->setColor(color); }

    ui_detail_full_content *FullContent() const { return m_full.get(); }
    void Check();           // opens the row
    void DropFullContent(); // closes the row

    struct Attribute : ui_nest::Attribute {
        using Content = ui_detail_content;
        using Listener = std::function<void(bool)>;
        static AttributeOption ColorLine(const QColor &color) { return {150, &Content::SetColorLine, color}; }
        static AttributeOption ColorOff(const QColor &color) { return {151, &Content::SetColorOff, color}; }
        static AttributeOption ColorOn(const QColor &color) { return {152, &Content::m_colorOn, color}; }
        static AttributeOption LeftContent(const QString &text, FOCUS = FOCUS::none)
        {
            return {153, &Content::SetLeftContent, Caption(text)};
        }
        static AttributeOption RightContent(const QString &text, FOCUS = FOCUS::none)
        {
            return {154, &Content::SetRightContent, Caption(text)};
        }
        static AttributeOption LeftContent(Words word, FOCUS = FOCUS::none)
        {
            return {155, &Content::SetLeftContent, Caption(word)};
        }
        static AttributeOption RightContent(Words word, FOCUS = FOCUS::none)
        {
            return {156, &Content::SetRightContent, Caption(word)};
        }
        static AttributeOption OnValueChanged_Left(const Listener &Action)
        {
            return {157, &Content::OnValueChanged_Left, Action};
        }
        static AttributeOption OnValueChanged_Right(const Listener &Action)
        {
            return {158, &Content::OnValueChanged_Right, Action};
        }
        static AttributeOption EnableComponent_FullContent(bool enable)
        {
            return {159, &Content::m_canOpen, enable};
        }
    };

protected:
    void onCreate() override;
    void onRectChange() override { makeRoom(); }
    void onPointerClick(const PointerEvent &) override;

private:
    void showOpen(bool open);
    void makeRoom(); // adapts the height to the number of lines

    Label *LeftTxt = nullptr, *RightTxt = nullptr;
    QQuickItem *LineIMG = nullptr;
    Ref<ui_detail_full_content> m_full;
    Words m_leftWord = Words::none, m_rightWord = Words::none;
    QColor m_colorOn{169, 255, 248}; // colour of the value while the row is open
    bool m_canOpen = false;
};

} // namespace ui_corvane
