/*
 * Translates between two toggles and one answer: both off means none, and if both were on, check
 * would win.
 */
#include "planned/bimkit/rows/ui_select_truefalse.h"

using namespace ui_corvane;

ui_select_truefalse::SELECT ui_select_truefalse::text() const
{
    return CheckTgg->isOn() ? SELECT::check : UncheckTgg->isOn() ? SELECT::uncheck : SELECT::none;
}

void ui_select_truefalse::SetText(SELECT answer)
{
    CheckTgg->setOn(answer == SELECT::check);
    UncheckTgg->setOn(answer == SELECT::uncheck);
}
