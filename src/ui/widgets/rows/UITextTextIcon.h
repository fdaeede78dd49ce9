/*
 * Declares a row that is built from one set of arguments and whose texts, icons and interactable
 * state can be changed afterwards. Its child nodes come in through the properties, while the
 * interactable state is kept in the Button on the row's own node. The callbacks receive the row,
 * so that one function can serve several rows.
 */
#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/input/Button.h"
#include "ui/widgets/TessaroUIBase.h"
#include "ui/widgets/display/Marked.h"

#include <QColor>

// A label with its value, and up to two icon buttons at the right end.
class UITextTextIcon : public TessaroUI::UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *left MEMBER m_left)
    Q_PROPERTY(Node *right MEMBER m_right)
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)
    Q_PROPERTY(Node *icon MEMBER Icon)
    Q_PROPERTY(Node *button0 MEMBER m_button0)
    Q_PROPERTY(Node *button1 MEMBER m_button1)

public:
    struct Arguments {
        QString Left = {};
        Marked Right = {};
        Sprite Icon0 = {}, Icon1 = {};
        std::function<void(UITextTextIcon *)> OnClick = {}, OnClick_Icon0 = {}, OnClick_Icon1 = {};
        bool ShowInnerLines = false;
        Sprite Icon = {}; // at the beginning of the row
        bool SupportRichTextL = false, SupportRichTextR = true;
        // An optional without a value means that no colour was given, which differs from a default
        // QColor, because that is a value too.
        std::optional<QColor> Icon0Color = {}, Icon1Color = {};
        bool Interactable = true;
    };
    static UITextTextIcon *Load(const Arguments &arguments);

    // Looks the component up at each call. The two methods for Interactable use the result without
    // a check, so the node must have a Button.
    Button *BTN() const { return node()->component<Button>(); }
    QString Left() const;
    void SetLeft(const QString &text);
    QString Right() const;
    void SetRight(const QString &text);

    enum class SVGIMG { Icon0, Icon1 };             // the icon buttons
    void SetIcon(SVGIMG image, const Sprite &Icon); // an empty sprite removes the icon

    bool Interactable() const override { return BTN()->interactable(); }
    void SetInteractable(bool interactable) override { BTN()->setInteractable(interactable); }

private:
    using Click = std::function<void(UITextTextIcon *)>;
    void setButton(Node *button, const Sprite &sprite, std::optional<QColor> color, const Click &click);

    // Null until the properties are set, so the nodes can't be used before that.
    Node *m_left = nullptr;
    Node *m_right = nullptr;
    Node *QR = nullptr;
    Node *DEL = nullptr;
    Node *Icon = nullptr;
    Node *m_button0 = nullptr;
    Node *m_button1 = nullptr;
};
