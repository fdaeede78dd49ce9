#pragma once

#include "ui/viewerkit/bars/UIGroupBTN.h"

class UISearchGroup;
class UISegmentedControl;

// The bar at the top of a scroll page. It slides away while the user scrolls down.
class UIControllBar : public Welmar::UI::UIBase {
    Q_OBJECT

public:
    enum class FadeEnum { FadeIn, FadeOut };
    enum class RowEnum { Row0, Row1 }; // the upper and the lower one, in a bar of two rows

    int Row = 0; // how many rows it has, if its page asked for another number than one

    void AddChild(UIGroupBTN *Group, RowEnum Row = RowEnum::Row0);
    void AddChild(UISearchGroup *Group, RowEnum Row = RowEnum::Row0);
    void AddChild(UISegmentedControl *Group, RowEnum Row = RowEnum::Row1);

    FadeEnum Fade() const { return m_fade; }
    void SetFade(FadeEnum fade);

private:
    void _AddChild(Node *group, RowEnum row);

    FadeEnum m_fade = FadeEnum::FadeIn;
};
