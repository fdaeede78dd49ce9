#pragma once

#include "ui/widgets/toolbar/UIToolbarItemLabel.h"

// The bar of the regions' tabs: along the lower edge or, in landscape, along the right one with the first tab
// at the bottom. Its last child holds the tabs, which stand in the order of their nodes' names.
class Toolbox : public Component {
    Q_OBJECT
    Q_PROPERTY(Node *shadow MEMBER ShadowIMG)
    Q_PROPERTY(bool landscape READ landscape NOTIFY orientationChanged)

public:
    TessaroUI::UIToolbarItemLabel *AddChild(TessaroUI::UIToolbarItemLabel *Item); // chosen in place of others

signals:
    void orientationChanged();

protected:
    void onCreate() override;
    void onDestroy() override;

private:
    static bool landscape();
    Node *ToggleGroupRT() const { return node()->children().last(); }
    void OnOrientationChanged();
    void layOutBelow();
    void layOutBeside();
    template<class Group, class Other> void lineUp() const;

    Node *ShadowIMG = nullptr;
    int m_listener = 0;
};
