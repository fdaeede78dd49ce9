#pragma once

#include "platform/graphics/Sprite.h"
#include "platform/input/Button.h"
#include "viewer/controls/SpaceMark.h"

// The mark of a building component: a box with its name and actions, and a badge with the number of its open
// repair reports. It is above the component, or below it near the top of the screen.
class InfoDialogCtrlMark2 : public SpaceMark {
    Q_OBJECT
    Q_PROPERTY(Node *info MEMBER InfoGO)
    Q_PROPERTY(Node *pointer MEMBER m_pointer)
    Q_PROPERTY(Node *infoText MEMBER InfoTXT)
    Q_PROPERTY(Button *infoButton MEMBER InfoBTN)
    Q_PROPERTY(Button *close MEMBER CloseBTN)
    Q_PROPERTY(Node *buttons MEMBER m_buttons)
    Q_PROPERTY(Button *repair MEMBER RepairBTN)
    Q_PROPERTY(Node *repairNumber MEMBER RepairNum)
    Q_PROPERTY(double zoom MEMBER Zoom)

public:
    using Action = std::function<void()>;
    struct Repair {
        int Count = 0;
        Action OnClick = {};
    };
    static InfoDialogCtrlMark2 *Load(Node *Parent, const QString &Info, const Repair &repair,
                                     QVector3D Target, const Action &OnClick_Info, const Action &OnClose);

    void AddButton(const QString &name, const Sprite &sprite, const Action &OnClick);
    void RemoveButton(const QString &name);
    void SetInfo(const QString &Info);
    void SetRepair(bool Visible, int Count);
    bool InfoVisible() const;
    void SetInfoVisible(bool visible);
    bool DotVisible() const;
    void SetDotVisible(bool visible);

    void Place(const ViewCamera &camera, float LoadDistance); // call it after the camera moved

private:
    void arrange(); // places box and badge inside the view

    Node *InfoGO = nullptr, *m_pointer = nullptr, *InfoTXT = nullptr, *m_buttons = nullptr,
         *RepairNum = nullptr;
    Button *InfoBTN = nullptr, *CloseBTN = nullptr, *RepairBTN = nullptr;
    double Zoom = 1;
};
