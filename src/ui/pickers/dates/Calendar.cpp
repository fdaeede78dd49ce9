/*
 * Connects the buttons shared by the calendars to the virtual turn(), choose() and cancel(), and
 * scales the plate to the screen.
 */
#include "ui/pickers/dates/Calendar.h"

#include "platform/input/Button.h"
#include "platform/tree/Templates.h"
#include "ui/scaling/IOSDevices.h"

void Calendar::onCreate()
{
    m_head->component<Button>()->onClick.add([this] { turn(0); });
    m_left->component<Button>()->onClick.add([this] { turn(-1); });
    m_right->component<Button>()->onClick.add([this] { turn(1); });
    m_cancel->component<Button>()->onClick.add([this] { cancel(); });
    listen(IOSDevices::OnOrientationChanged, [this] { fit(); });
}

// Shrinks the calendar if it doesn't fit on the screen.
void Calendar::fit()
{
    constexpr double room = 0.96;
    // A plate of 1200 x 1500 in 1000 x 2000 gives 0.96 * 0.833 = 0.8; the cap below keeps small
    // plates at 1.
    const double fits =
        room * std::min(node()->width() / m_plate->width(), node()->height() / m_plate->height());
    const float scale = float(std::min(fits, 1.0));
    m_plate->setLocalScale({scale, scale, 1});
}

void Calendar::addCells(int count, const QString &look)
{
    for (int i = 0; i < count; ++i) {
        Node *cell = Templates::load(look);
        cell->setParentNode(m_cells);
        // choose() gets the same index that cell() uses, so m_cells must be empty before the cells
        // are added.
        cell->component<Button>()->onClick.add([this, i] { choose(i); });
    }
}

CellCtrl *Calendar::cell(int index) const { return m_cells->children()[index]->component<CellCtrl>(); }
