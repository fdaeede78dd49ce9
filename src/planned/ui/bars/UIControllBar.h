#pragma once

#include "planned/ui/bars/UIGroupBTN.h"

class UISearchGroup;
class UISegmentedControl;

// The bar at the top of a scroll page. It slides away while the user scrolls down.
class UIControllBar : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    enum class FadeEnum { FadeIn, FadeOut };
    enum class RowEnum { Row0, Row1 }; // the upper and the lower row of a bar with two rows

    int Row = 0; // number of rows; 0 means one row

    void AddChild(UIGroupBTN *Group, RowEnum Row = RowEnum::Row0);
    void AddChild(UISearchGroup *Group, RowEnum Row = RowEnum::Row0);
    void AddChild(UISegmentedControl *Group, RowEnum Row = RowEnum::Row1);

    FadeEnum Fade() const { return m_fade; }
    void SetFade(FadeEnum fade);

private:
    void _AddChild(Node *group, RowEnum row);

    FadeEnum m_fade = FadeEnum::FadeIn;
};
