#pragma once

#include "planned/ui/items/UIItem_TextLR.h"

// A row with an arrow that shows whether its section is expanded. A tap toggles the arrow; the callback must
// show or hide the section.
class UIItem_TextLR_Dropdown : public UIItem_TextLR {
    Q_OBJECT

public:
    static UIItem_TextLR_Dropdown *Load_TextLR_Dropdown(UIItem_TextLR::Arguments arguments);

    bool IsOn() const { return m_on; }
    void SetIsOn(bool on);

private:
    bool m_on = false;
};
