#pragma once

#include "shell/lists/UIPageLoopFacilities.h"
#include "ui/widgets/selectors/TickBox.h"

// The card of a facility, asset or consumable, with photo, number, marks and four lines.
class UIFacilityCell : public ILoopCell {
    Q_OBJECT
    Q_PROPERTY(TickBox *check MEMBER Check)
    Q_PROPERTY(Node *title MEMBER TitleTXT)
    Q_PROPERTY(Node *qr MEMBER QR)
    Q_PROPERTY(Node *del MEMBER DEL)
    Q_PROPERTY(Node *photo MEMBER Avatar)
    Q_PROPERTY(QQmlListProperty<Node> rows READ rows)

public:
    static UIFacilityCell *Load() { return UIBase::Load<UIFacilityCell>(); }

    void UpdateData(const std::any &Data) override;

    bool IsOn() const { return Check->isOn(); }
    void SetIsOn(bool on); // updates the item and calls its callback

    bool Interactable() const override { return BlocksRaycasts(); }
    void SetInteractable(bool interactable) override; // a disabled card is dimmed and ignores touches

protected:
    void onCreate() override;

private:
    QQmlListProperty<Node> rows() { return {this, &m_rows}; }

    std::shared_ptr<FacilityCell::Metadata> m_item;
    TickBox *Check = nullptr;
    Node *TitleTXT = nullptr;
    Node *QR = nullptr;
    Node *DEL = nullptr;
    Node *Avatar = nullptr;
    QList<Node *> m_rows; // each has a label and a value
};
