/*
 * Forwards presses and releases to the static callbacks, if they are set. The node removes itself
 * at the start if no ClickEventHandler has started before it or it has no graphics.
 */
#include "ui/widgets/pointer/ClickEventHandler_Hellper.h"

#include "platform/tree/Node.h"
#include "ui/widgets/pointer/ClickEventHandler.h"

void ClickEventHandler_Hellper::onStart()
{
    if (!ClickEventHandler::Support || node()->graphics().isEmpty())
        node()->destroy();
}

void ClickEventHandler_Hellper::onPointerDown(const PointerEvent &event)
{
    if (OnPointerDown)
        OnPointerDown(event);
}

void ClickEventHandler_Hellper::onPointerUp(const PointerEvent &)
{
    if (OnPointerUp)
        OnPointerUp();
}
