/*
 * Refits a label whenever its rectangle changes, beginning at full size so that a wider rectangle
 * can undo earlier shrinking.
 */
#include "ui/notifications/SmallIfLong.h"

#include "platform/graphics/Label.h"
#include "platform/tree/Graphics.h"
#include "ui/scaling/IOSDevices.h"

void SmallIfLong::onRectChange()
{
    Label *text = Graphics::label(node());
    text->settle();
    text->shrink(1);
    // A TextScale() of 200 gives a factor of 0.5.
    if (text->lineCount() > 1)
        text->shrink(100.0 / int(IOSDevices::TextScale()));
    if (text->lineCount() > 2)
        text->shrink(0);
}
