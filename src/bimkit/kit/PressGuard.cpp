/*
 * Lets a widget claim the shared ui_bim::TouchID in down() and return it in up() or leave();
 * click() uses up the release that up() recorded, so one release allows one click.
 */
#include "bimkit/kit/PressGuard.h"

#include "bimkit/kit/ui_bim.h"
#include "bimkit/kit/ui_helper.h"

using namespace ui_corvane;

bool PressGuard::down(const ui_bim *widget)
{
    if (!ui_bim::MultiTouch && ui_bim::TouchID != ui_helper::DefaultTouchID)
        return false;
    ui_bim::TouchID = widget->ui_id;
    m_holds = true;
    m_released = false;
    return true;
}

bool PressGuard::up()
{
    m_released = leave();
    return m_released;
}

bool PressGuard::leave()
{
    const bool held = m_holds || ui_bim::MultiTouch;
    giveBack();
    return held;
}

bool PressGuard::click() { return std::exchange(m_released, false) || ui_bim::MultiTouch; }

void PressGuard::giveBack()
{
    // A widget that was refused holds nothing, so it can't end another's touch.
    if (std::exchange(m_holds, false))
        ui_bim::TouchID = ui_helper::DefaultTouchID;
}
