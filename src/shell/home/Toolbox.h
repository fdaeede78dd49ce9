#pragma once

#include "ui/widgets/toolbar/UIToolbarItemLabel.h"

// The toolbar with the tabs of the regions: at the bottom or, in landscape orientation, at the right with the
// first tab at the bottom. Its last child contains the tabs, ordered by the names of their nodes.
class Toolbox : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *shadow MEMBER ShadowIMG)
    Q_PROPERTY(bool landscape READ landscape NOTIFY orientationChanged)

public:
    TessaroUI::UIToolbarItemLabel *
    AddChild(TessaroUI::UIToolbarItemLabel *Item); // selecting the tab deselects the others

signals:
    void orientationChanged();

protected:
    void onCreate() override;

private:
    static bool landscape();
    Node *ToggleGroupRT() const { return node()->children().last(); }
    void OnOrientationChanged();
    void layOutBelow();
    void layOutBeside();
    template<class Group, class Other> void lineUp() const;

    Node *ShadowIMG = nullptr;
};
