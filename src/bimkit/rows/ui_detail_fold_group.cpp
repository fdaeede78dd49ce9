/*
 * Shows or hides the body of a group when its head is tapped or when code calls SetIsOpen(); both
 * take the same path, so flag, body, arrow and event stay in step. The colour setters pass
 * straight through to the nodes.
 */
#include "bimkit/rows/ui_detail_fold_group.h"

#include "platform/input/Button.h"
#include "platform/tree/Graphics.h"

using namespace ui_corvane;

void ui_detail_fold_group::onCreate()
{
    HeadBTN->component<Button>()->onClick.add([this] { SetIsOpen(!m_isOpen); });
}

void ui_detail_fold_group::SetIsOpen(bool open)
{
    m_isOpen = open;
    BodyGO->setActive(open);
    ArrowRT->setAngle(open ? 90 : -90);
    // Raised last, so a listener that fills the group already finds the body active and IsOpen()
    // up to date.
    OnValueChanged.raise(open);
}

QList<ui_bim *> ui_detail_fold_group::L_Childs() const
{
    QList<ui_bim *> childs;
    for (const Node *child : ViewPortTransform->children())
        childs << child->component<ui_bim>();
    return childs;
}

bool ui_detail_fold_group::AddChild(ui_bim *child)
{
    // Only a nested group gets its head line switched on; for other rows the cast gives null.
    if (auto *group = dynamic_cast<ui_detail_fold_group *>(child))
        group->SetActiveHeadLine(true);
    return ui_insert_point::AddChild(child);
}

bool ui_detail_fold_group::ActiveHeadLine() const { return HeadBTN->child("Line")->active(); }
void ui_detail_fold_group::SetActiveHeadLine(bool active) { HeadBTN->child("Line")->setActive(active); }
void ui_detail_fold_group::SetColorHead(const QColor &color) { Graphics::setColor(HeadBTN, color); }
void ui_detail_fold_group::SetColorBody(const QColor &color) { Graphics::setColor(BodyGO, color); }
void ui_detail_fold_group::SetColorLine(const QColor &color)
{
    Graphics::setColor(BodyGO->child("Line"), color);
}
