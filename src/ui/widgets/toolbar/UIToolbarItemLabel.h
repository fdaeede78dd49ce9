#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/time/Task.h"
#include "ui/widgets/buttons/MyToggle.h"
#include "ui/widgets/buttons/UIToolButton.h"

namespace TessaroUI {

// The tab of a region in the toolbar. It can have a box of tools, and shows the number of facilities that
// were collected for the region.
class UIToolbarItemLabel : public UIBase {
    Q_OBJECT
    Q_PROPERTY(Node *icon MEMBER Icon)
    Q_PROPERTY(Node *label MEMBER TXT)
    Q_PROPERTY(Node *bubble MEMBER m_bubble)
    Q_PROPERTY(Node *box MEMBER m_box)
    Q_PROPERTY(Node *pointer MEMBER m_pointer)
    Q_PROPERTY(Node *tools MEMBER m_tools)
    Q_PROPERTY(bool small READ small NOTIFY smallChanged)
    Q_PROPERTY(bool landscape READ landscape NOTIFY landscapeChanged)

public:
    struct ToolButton {
        ::Sprite Sprite = {};
        QString Text = {};
        std::function<void(UIToolbarItemLabel *)> OnClick = {};
    };
    struct Arguments {
        QString Text = {};
        ::Sprite Sprite = {};
        bool IsOn = false; // true calls OnSelected immediately
        std::function<void(Node *)> OnSelected = {};
        QList<ToolButton> ToolButtons = {};
        std::function<void()> OnLongclick = {};
        std::function<void(Node *)> OnClickAgain = {}; // called by a tap on the selected tab
    };
    static UIToolbarItemLabel *Load(const Arguments &arguments);

    bool IsOn() const { return TGG()->isOn(); }
    void SetIsOn(bool on);               // true calls OnSelected and deselects the other tabs
    void SetGroup(MyToggleGroup *group); // adds it to the group

    QString Text() const;
    void SetText(const QString &text);
    ::Sprite Sprite() const;
    void SetSprite(const ::Sprite &sprite);
    QRectF GetIconPos() const; // on the screen, y up
    void SetSmall(bool small); // for many tabs on a small screen

    // The box of tools.
    bool IsVisible() const override;
    void ShowBox(bool Visible);
    std::function<void(bool)> OnShowBox; // called when the box should open or close
    UIToolButton *GetButton(int Index) const;

    // The collected facilities.
    void AddFacility(const QString &ID);
    void RemoveFacitity(const QString &ID);
    QStringList GetIDs() const { return m_ids; }

signals:
    void landscapeChanged();
    void smallChanged();

protected:
    void onCreate() override;

private:
    MyToggle *TGG() const { return node()->component<MyToggle>(); }
    static bool landscape();
    bool small() const { return m_small; }
    double boxOverhang() const;
    QPointF boxPlace(bool shown) const;
    void aimBox() const;
    Task placeBox();
    void showCount();
    void ShowRedBubble(bool Visible);
    void pop(double delay);

    std::function<void(Node *)> m_onSelected;
    Node *Icon = nullptr;
    Node *TXT = nullptr;
    Node *m_bubble = nullptr;
    Node *m_box = nullptr;
    Node *m_pointer = nullptr; // the arrow from the box to the tab
    Node *m_tools = nullptr;
    QStringList m_ids;
    bool m_boxShown = false;
    bool m_small = false;
};

} // namespace TessaroUI
