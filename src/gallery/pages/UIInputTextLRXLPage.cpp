/*
 * Shows an input of height 30 between a left and a right text, and reports the text and the reason
 * when editing ends.
 */
#include "gallery/frame/Exhibit.h"
#include "ui/widgets/fields/UIInputTextLRXL.h"

EXHIBIT(UIInputTextLRXL)
{
    page.add("a number between two texts",
             UIInputTextLRXL::Load({.Label = "第",
                                    .Right = "屆管理委員會決議",
                                    .Input = "12",
                                    .Height = 30,
                                    .OnEndEdit = [](const QString &text, InputField::EndReason reason) {
                                        Exhibit::told("OnEndEdit", text, reason);
                                    }}));
}
