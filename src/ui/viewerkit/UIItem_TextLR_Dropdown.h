#pragma once

#include "ui/viewerkit/UIItem_TextLR.h"

// A row that shows whether what belongs to it is open. A tap changes that.
class UIItem_TextLR_Dropdown : public UIItem_TextLR {
    Q_OBJECT

public:
    static UIItem_TextLR_Dropdown *Load_TextLR_Dropdown(UIItem_TextLR::Arguments arguments);

    bool IsOn() const { return m_on; }
    void SetIsOn(bool on);

private:
    bool m_on = false;
};
