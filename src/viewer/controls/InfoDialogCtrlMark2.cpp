/*
 * Shows a mark at a component in the 3D view: a box with information and buttons, a pointer, and a
 * badge with the number of repairs. Load builds it from a template and connects the callbacks.
 * Place has to be called again when the camera changes: it moves the mark to its target, scales it
 * by distance and calls arrange, which keeps the box and the badge inside the view. Positions in
 * arrange are in the mark's own units, relative to the component.
 */
#include "viewer/controls/InfoDialogCtrlMark2.h"

#include "platform/graphics/Picture.h"
#include "platform/tree/Graphics.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/Extensions.h"

InfoDialogCtrlMark2 *InfoDialogCtrlMark2::Load(Node *Parent, const QString &Info, const Repair &repair,
                                               QVector3D Target, const Action &OnClick_Info,
                                               const Action &OnClose)
{
    auto *mark = Templates::load<InfoDialogCtrlMark2>("viewer/InfoDialogMark2");
    mark->node()->setParentNode(Parent);
    mark->Target = Target;
    mark->SetInfo(Info);
    mark->SetRepair(repair.Count > 0, repair.Count);
    // With a count of 0 the badge is hidden and gets no handler, so repair.OnClick may be empty
    // then.
    if (repair.Count > 0)
        mark->RepairBTN->onClick.add(repair.OnClick);
    mark->InfoBTN->onClick.add(OnClick_Info);
    mark->CloseBTN->onClick.add([mark, OnClose] {
        // Hides only the box and its pointer. The mark stays, and the next arrange puts its badge
        // on the component.
        mark->SetInfoVisible(false);
        OnClose();
    });
    return mark;
}

void InfoDialogCtrlMark2::AddButton(const QString &name, const Sprite &sprite, const Action &OnClick)
{
    Node *button = Templates::load("viewer/InfoDialogMark2_Button");
    Graphics::picture(button->child("Icon"))->setSprite(sprite);
    // A button without an action is still shown, but can't be pressed.
    button->component<Button>()->setInteractable(bool(OnClick));
    if (OnClick)
        button->component<Button>()->onClick.add(OnClick);
    // RemoveButton finds the button by this name, so names should be unique within a mark.
    button->setObjectName(name);
    button->setParentNode(m_buttons);
}

void InfoDialogCtrlMark2::RemoveButton(const QString &name)
{
    if (Node *button = m_buttons->child(name))
        button->destroy();
}

void InfoDialogCtrlMark2::SetInfo(const QString &Info) { Graphics::setText(InfoTXT, Info); }

void InfoDialogCtrlMark2::SetRepair(bool Visible, int Count)
{
    SetDotVisible(Visible);
    Graphics::setText(RepairNum, QString::number(Count));
}

bool InfoDialogCtrlMark2::InfoVisible() const { return InfoGO->active(); }
void InfoDialogCtrlMark2::SetInfoVisible(bool visible)
{
    InfoGO->setActive(visible);
    m_pointer->setActive(visible);
}
bool InfoDialogCtrlMark2::DotVisible() const { return RepairBTN->node()->active(); }
void InfoDialogCtrlMark2::SetDotVisible(bool visible) { RepairBTN->node()->setActive(visible); }

void InfoDialogCtrlMark2::Place(const ViewCamera &camera, float LoadDistance)
{
    // Badges are hidden in the plan.
    const auto depth = follow(camera, camera.orthographic ? 0 : LoadDistance);
    if (!depth)
        return;
    // Nearer marks are larger. With a Zoom of 1 and a field of view of 58, depth 1 gives about
    // 2.36 and depth 2 about 1.39, while depth 3 gives 0.97 and is raised to 1.
    const double scale = Zoom * 58 / double(camera.fieldOfView) * 3 * std::atan2(1.0, double(*depth));
    const auto size = float(std::clamp(scale, 1.0, 3.0));
    node()->setLocalScale({size, size, 1});
    arrange();
}

void InfoDialogCtrlMark2::arrange()
{
    Node *badge = RepairBTN->node();
    // Without the box the badge sits on the component itself.
    if (!InfoVisible())
        return badge->setAnchoredPosition({});
    const auto points = [](double size) { return Extensions::ToPixel(size, false, {}, false); };
    // The mark's scale also enlarges its children, so lengths on the screen are divided by it: at
    // scale 2, 24 pixels are 12 units.
    const double scale = node()->localScale().x(), edge = points(8) / scale;
    const double tab = points(46) / scale; // the width of the menu's tab, which is drawn above
    const QSizeF view = node()->parentNode()->size() / scale, box = InfoGO->size();
    const QPointF at = node()->anchoredPosition() / scale;
    const auto keep = [edge](double place, double size, double room) {
        // With an edge of 10 and a room of 300, a box of 100 may start between 10 and 190. If it
        // is too large for the room, the inner max makes both limits 10, since std::clamp needs an
        // upper limit that isn't below the lower one.
        return std::clamp(place, edge, std::max(edge, room - size - edge));
    };
    const double top = view.height() - points(56) / scale; // leaves room for the buttons
    // Place the box below the component if it would cover it otherwise.
    const double apart = points(14), below = at.y() - apart - box.height();
    // Above is preferred. With the component at 500, a gap of 14, a height of 100 and a limit of
    // 600, the box would reach 614, so it goes below and starts at 386.
    const bool isBelow = at.y() + apart + box.height() > top - edge && below > edge;
    const double low = keep(isBelow ? below : at.y() + apart, box.height(), top);
    // Puts the pointer on the side of the box that faces the component: at 14 in the case above
    // the component, at 386 + 100 - 500 = -14 below it.
    m_pointer->setAnchoredPosition({0, isBelow ? low + box.height() - at.y() : apart});
    const bool isBesideMap = low + box.height() > view.height() - points(190) / scale;
    // Leaves room for the map and its zoom buttons.
    const double room = view.width() - (isBesideMap ? points(190) / scale : 0);
    // The tab is taken off before clamping and added again after it, so the box starts at least
    // tab + edge from the left and still ends an edge before room.
    const double left = keep(at.x() - box.width() / 2 - tab, box.width(), room - tab) + tab - at.x();
    const double bottom = low - at.y();
    // The horizontal position counts from the middle of the box, the vertical one from its bottom.
    InfoGO->setAnchoredPosition({left + box.width() / 2, bottom});
    // The badge goes to the right of the box if it fits there with an edge on both sides,
    // otherwise to the left.
    const bool fits = at.x() + left + box.width() + badge->width() + edge * 2 < room;
    const double beside = fits ? left + box.width() + edge : left - badge->width() - edge;
    // Leaves the top of the badge one edge below the top of the box.
    badge->setAnchoredPosition({beside + badge->width() / 2, bottom + box.height() - badge->height() - edge});
}
